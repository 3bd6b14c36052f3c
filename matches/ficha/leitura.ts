import type { ContaDoAtleta, DadosDaFicha, DadosDoEvento, LinhaDeAssiduidade, LinhaDeConvocatoria } from '@/data/api';
import { escreverMomento } from '@/shell/escreverMomento';
import { t } from '@/shell/traducao';
import { diaMes } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { percentagemDeAssiduidade } from '../registos/convocatoria';
import { DURACAO } from '../registos/jogo';
import { ordemDaCamisola, SEM_NOME } from '../registos/nomes';

export interface Membro {
  atleta_id: string;
  nome: string;
}

export type Nomes = (atleta: string | null) => string;

export const nomesDe =
  (linhas: readonly LinhaDeConvocatoria[], membros: readonly Membro[] = []): Nomes =>
  (atleta) =>
    linhas.find(({ atleta_id }) => atleta_id === atleta)?.atleta?.nome ||
    membros.find(({ atleta_id }) => atleta_id === atleta)?.nome ||
    SEM_NOME;

export const duracaoValida = (texto: string): boolean => Number(texto) >= DURACAO.min && Number(texto) <= DURACAO.max;

export function resumoDoJogo({ jogo, duracao }: Pick<DadosDaFicha, 'jogo' | 'duracao'>): string {
  const quando = diaMes(jogo.data) + (jogo.hora ? `, ${jogo.hora.slice(0, 5)}` : '');
  return porPontos(jogo.escalao, jogo.competicao, quando, !!duracao && `2 × ${Math.floor(duracao / 2)} min`);
}

export const prazoPorExtenso = (momento: string): string =>
  escreverMomento(new Date(momento), {
    weekday: 'long',
    day: '2-digit',
    month: 'short',
    hour: '2-digit',
    minute: '2-digit',
  });

/** Who misses most comes first; whoever has nothing marked is left out. */
export const porAssiduidade = (linhas: readonly LinhaDeAssiduidade[]) =>
  linhas
    .flatMap((linha) => {
      const percentagem = percentagemDeAssiduidade(linha);
      return percentagem === null ? [] : [{ ...linha, percentagem }];
    })
    .sort((a, b) => a.percentagem - b.percentagem);

export function textoDoEvento(evento: DadosDoEvento, nomes: Nomes, adversario: string): string {
  const { tipo, atleta_id, atleta2_id, de_penalti } = evento;
  const nome = nomes(atleta_id);
  switch (tipo) {
    case 'golo': {
      const golo = atleta_id
        ? t(de_penalti ? 'ficha.txtGoloPenalti' : 'ficha.txtGolo', { nome })
        : t('ficha.txtAutogoloDeles');
      return atleta2_id ? `${golo} ${t('ficha.txtAssist', { nome: nomes(atleta2_id) })}` : golo;
    }
    case 'autogolo':
      return t('ficha.txtAutogolo', { nome });
    case 'golo_sofrido':
      return t('ficha.txtSofrido', { adv: adversario });
    case 'substituicao':
      return t('ficha.txtSub', { entra: nomes(atleta2_id), sai: nome });
    default:
      return nome;
  }
}

/** Whoever is called up: the starters first, then by who played longer. */
export function porMinutosJogados({ convocatoria, contas }: Pick<DadosDaFicha, 'convocatoria' | 'contas'>) {
  const minutos = ({ atleta_id }: LinhaDeConvocatoria) => contas?.[atleta_id]?.minutos ?? 0;
  return convocatoria
    .filter(({ estado }) => estado === 'convocado')
    .sort(
      (a, b) =>
        Number(!a.titular) - Number(!b.titular) || minutos(b) - minutos(a) || ordemDaCamisola(a) - ordemDaCamisola(b),
    );
}

/** Whoever was on the pitch was there, whatever was answered or marked before. */
export function papelNoJogo({ titular, presente, resposta }: LinhaDeConvocatoria, conta: ContaDoAtleta | undefined) {
  if (titular) return 'ficha.titular';
  if (conta?.intervalos.length) return 'ficha.suplente';
  return presente === false || resposta === 'nao_pode' ? 'ficha.faltou' : 'ficha.suplente';
}

/** The minutes that a whole bar stands for. */
export const escalaDe = ({ duracao, eventos }: Pick<DadosDaFicha, 'duracao' | 'eventos'>): number =>
  Math.max(duracao ?? 90, ...eventos.map(({ minuto }) => minuto));

/** A player's spells, in percent of the bar. */
export function trocosDaBarra(intervalos: ContaDoAtleta['intervalos'], escala: number) {
  const cento = (minuto: number) => (escala ? (Math.min(Math.max(minuto, 0), escala) * 100) / escala : 0);
  return intervalos
    .map(([de, ate]) => ({ inicio: cento(de), largura: cento(ate ?? escala) - cento(de) }))
    .filter(({ largura }) => largura > 0);
}

/** The figures of one athlete; without `sofridos` for whoever didn't keep goal, and while the sheet is open. */
export function textoDaConta(conta: ContaDoAtleta, sofridos?: number | null): string {
  const { golos, assistencias, defesas, amarelos, vermelho } = conta;
  const remates = conta.remates_baliza + conta.remates_fora;
  return porPontos(
    golos > 0 && t('ficha.nGolos', { n: golos }),
    assistencias > 0 && t('ficha.nAssist', { n: assistencias }),
    remates > 0 && t('ficha.nRemates', { n: remates }),
    defesas > 0 && t('ficha.nDefesas', { n: defesas }),
    sofridos != null && t('ficha.nSofridos', { n: sofridos }),
    '🟨'.repeat(Math.min(amarelos, 2)),
    vermelho && '🟥',
  );
}
