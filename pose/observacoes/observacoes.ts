import type { Metrica, PoseAnalise } from '@/data/tipos';
import { CONTRATO, type FaltaAprovada } from '@/drills/contrato.dados';
import { lerAchado } from '../lerAchado';

export const FALTAS_APROVADAS = CONTRATO.poseFaltas;

export type Medidas = Pick<PoseAnalise, 'vista' | 'metricas'>;

/** A fault found in an analysis, before it is worded for anybody. */
export interface Observacao {
  faltaId: string;
  observacao: string;
  /** From 8 to 100. */
  confianca: number;
  margemTexto: string;
  dica: string;
  sensivel: boolean;
  exercicioIds: readonly string[];
}

/** An observation as somebody reads it. A referral has only its title and `encaminhamento`. */
export interface ObservacaoApresentada {
  faltaId: string;
  tom: 'tecnico' | 'desenvolvimento' | 'encaminhamento';
  titulo: string;
  sensivel: boolean;
  confiancaTexto?: string;
  confiancaOrd?: Banda;
  margemTexto?: string;
  dica?: string;
  exercicioIds?: readonly string[];
  encaminhamento?: string;
}

const CONFIANCA_MINIMA = 8;
const BANDAS = { 1: 'ténue', 2: 'percetível', 3: 'evidente' } as const;
type Banda = keyof typeof BANDAS;

const ENCAMINHAR = 'Vale a pena um treinador ver isto';
const ENCAMINHAMENTO =
  'Esta observação merece a atenção de um profissional (ex.: fisioterapeuta); o vídeo pode seguir para validação.';

function bandaDe(confianca: number): Banda {
  if (confianca < 40) return 1;
  return confianca <= 70 ? 2 : 3;
}

const arredondar = (n: number) => (Math.abs(n) >= 10 ? Math.round(n) : Math.round(n * 100) / 100);

/** The value by which a fault can be judged; null when there is none, or when it wavers too much. */
export function valorFirme({ limiar, refMau }: FaltaAprovada, metrica: Metrica | undefined): number | null {
  const amplitude = Math.abs(refMau - limiar) || 1;
  return (metrica?.std ?? 0) > amplitude / 2 ? null : (metrica?.valor ?? null);
}

function observar(falta: FaltaAprovada, medida: Metrica | undefined): Observacao | null {
  const { id, observacao, metrica, dispara, limiar, refMau, dica, sensivel = false, exercicios } = falta;
  const valor = valorFirme(falta, medida);
  if (valor === null || !(dispara === 'abaixo' ? valor < limiar : valor > limiar)) return null;
  const confianca = Math.round(100 * Math.min(1, (valor - limiar) / (refMau - limiar)));
  if (confianca < CONFIANCA_MINIMA) return null;
  const margem = arredondar(Math.abs(valor - limiar));
  const margemTexto = `${metrica} ${arredondar(valor)} · limiar ${arredondar(limiar)} · margem ${margem}`;
  return { faltaId: id, observacao, confianca, margemTexto, dica, sensivel, exercicioIds: exercicios };
}

/** The surest first; equal ones in the order of the fault table. */
export const gerarObservacoes = ({ vista, metricas }: Medidas): Observacao[] =>
  FALTAS_APROVADAS.filter((falta) => falta.vista === vista)
    .flatMap((falta) => observar(falta, metricas[falta.metrica]) ?? [])
    .sort((a, b) => b.confianca - a.confianca);

export const adaptarObservacoes = (observacoes: readonly Observacao[], tecnico: boolean): ObservacaoApresentada[] =>
  observacoes.map(({ faltaId, observacao, confianca, margemTexto, sensivel, exercicioIds, ...dita }) => {
    const confiancaOrd = bandaDe(confianca);
    const dica = lerAchado(dita.dica);
    const comum = { faltaId, sensivel, confiancaOrd, dica, exercicioIds };
    if (tecnico) {
      return { ...comum, tom: 'tecnico', titulo: lerAchado(observacao), confiancaTexto: `${confianca}%`, margemTexto };
    }
    if (sensivel) {
      const encaminhamento = lerAchado(ENCAMINHAMENTO);
      return { faltaId, sensivel, tom: 'encaminhamento', titulo: lerAchado(ENCAMINHAR), encaminhamento };
    }
    return { ...comum, tom: 'desenvolvimento', titulo: dica, confiancaTexto: BANDAS[confiancaOrd] };
  });

/** `tecnico` is `modoTecnico` of the reader; athletes and guardians always get the plain wording. */
export const observacoesApresentadas = (analise: Medidas, tecnico: boolean): ObservacaoApresentada[] =>
  adaptarObservacoes(gerarObservacoes(analise), tecnico);

/** A fault's short name. Who gets a referral in place of a sensitive one doesn't learn its name here either. */
export function nomeDaFalta(faltaId: string, tecnico: boolean): string {
  const falta: FaltaAprovada | undefined = FALTAS_APROVADAS.find(({ id }) => id === faltaId);
  return lerAchado(falta?.sensivel && !tecnico ? ENCAMINHAR : (falta?.observacao ?? faltaId));
}
