import { porData } from '@/data/dias';
import { cmPorAno, daoVelocidade } from '../maturacao';

export const LIMIAR_ESTIRAO_CM_ANO = 7;
/** For so long after its last measurement a spurt is taken to go on. */
const RECENTE_MS = 270 * 86_400_000;

export interface PontoAltura {
  valor: number;
  medido_em: string;
}

export interface JanelaCrescimento {
  de: string;
  ate: string;
}

export interface IntervaloCrescimento extends JanelaCrescimento {
  cmAno: number;
}

export interface SinalCrescimento {
  ativo: boolean;
  /** When the athlete grew fast, also if that is long over. */
  janela: JanelaCrescimento | null;
}

export interface JanelaIndices {
  from: number;
  to: number;
}

/**
 * The growth up to each height, oldest first, since the last one that lies far enough before it.
 * `velocidadeCrescimento` is the rate over all of them.
 */
export function velocidadesPorIntervalo(alturas: readonly PontoAltura[]): IntervaloCrescimento[] {
  const validas = alturas.filter(({ valor, medido_em }) => valor > 0 && !Number.isNaN(Date.parse(medido_em)));
  const serie = porData(validas, 'medido_em');
  return serie.flatMap((depois) => {
    const antes = serie.findLast((altura) => daoVelocidade(altura, depois));
    return antes ? { de: antes.medido_em, ate: depois.medido_em, cmAno: cmPorAno(antes, depois) } : [];
  });
}

/** One window from the first fast interval to the last, with any slow ones between them. */
export function sinalCrescimento(alturas: readonly PontoAltura[], agora = new Date()): SinalCrescimento {
  const rapidos = velocidadesPorIntervalo(alturas).filter(({ cmAno }) => cmAno >= LIMIAR_ESTIRAO_CM_ANO);
  const de = rapidos[0]?.de;
  const ate = rapidos.at(-1)?.ate;
  if (!de || !ate) return { ativo: false, janela: null };
  return { ativo: agora.getTime() - Date.parse(ate) <= RECENTE_MS, janela: { de, ate } };
}

/** Which of a chart's points, in time order, fall inside the window, both ends included. */
export function janelaParaIndices(datas: readonly string[], janela: JanelaCrescimento | null): JanelaIndices | null {
  if (!janela) return null;
  const inicio = Date.parse(janela.de);
  const fim = Date.parse(janela.ate);
  const dentro = datas.map(Date.parse).map((instante) => inicio <= instante && instante <= fim);
  return dentro.includes(true) ? { from: dentro.indexOf(true), to: dentro.lastIndexOf(true) } : null;
}
