import type { CargaSemanal } from '@/data/api';
import { addDays, hoje, startOfWeek } from '@/data/dias';
import { escreverMomento } from '@/shell/escreverMomento';
import { t } from '@/shell/traducao';
import type { Cor } from '@/ui';
import { lerDia } from '@/ui/datas';
import { COR_DA_FISIO } from './regras';

export const COR_DOS_JOGOS = '#CC6B52';

export const GENEROS = [
  { genero: 'treino', cor: '#B08A3E' },
  { genero: 'fisio', cor: COR_DA_FISIO },
  { genero: 'jogos', cor: COR_DOS_JOGOS },
] as const;

/** The Monday, on the phone's calendar, of the week so many weeks from this one. */
export const segundaISO = (semanas: number, agora?: Date): string => addDays(startOfWeek(hoje(agora)), semanas * 7);

/** "3–9 mar.", or "29 dez. – 4 jan." across two months. */
export function fmtIntervalo(inicio: string, fim: string): string {
  const de = lerDia(inicio);
  const ate = lerDia(fim);
  const mes = (dia: typeof de) => escreverMomento(new Date(dia.ano, dia.mes - 1, 15), { month: 'short' });
  return de.mes === ate.mes ? `${de.dia}–${ate.dia} ${mes(ate)}` : `${de.dia} ${mes(de)} – ${ate.dia} ${mes(ate)}`;
}

/** "45 min", "1h", "1h05". */
export function fmtMin(minutos: number): string {
  if (minutos <= 0) return '0';
  if (minutos < 60) return `${minutos} min`;
  const resto = minutos % 60;
  return `${Math.floor(minutos / 60)}h${resto ? String(resto).padStart(2, '0') : ''}`;
}

/** How the week compares with the one before, or why it doesn't. */
export function comparacao(carga: Pick<CargaSemanal, 'variacao' | 'sem_comparacao' | 'pico'>): {
  texto: string;
  cor: Cor;
} {
  if (carga.variacao === null) {
    const porque = carga.sem_comparacao === 'inicio_dos_dados' ? 'inicioDados' : 'semBase';
    return { texto: t(`cargaSemanalCard.${porque}`), cor: 'textMuted' };
  }
  const porCento = Math.round(carga.variacao * 100);
  const texto = `${porCento >= 0 ? '+' : ''}${porCento}${t('cargaSemanalCard.vsPrevious')}`;
  if (carga.pico) return { texto: `⚠ ${texto}`, cor: COR_DOS_JOGOS };
  return { texto, cor: porCento < 0 ? COR_DA_FISIO : 'textMuted' };
}
