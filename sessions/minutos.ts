import type { Done } from '@/data/tipos';

export const MIN_EXERCICIO = 2;
export const MAX_EXERCICIO = 60;
export const MIN_DURACAO = 30;
export const MAX_DURACAO = 150;
export const PASSO_DURACAO = 5;

const entre = (n: number, min: number, max: number) => Math.min(max, Math.max(min, n));

/** A minute that has begun counts whole. */
export const paraMin = (segundos: number | null | undefined): number => Math.ceil((segundos ?? 0) / 60);
export const paraSec = (minutos: number): number => Math.round(minutos) * 60;
export const minutosDoItem = (minutos: number): number => entre(Math.round(minutos), MIN_EXERCICIO, MAX_EXERCICIO);
export const duracaoDaSessao = (minutos: number): number =>
  entre(Math.round(minutos / PASSO_DURACAO) * PASSO_DURACAO, MIN_DURACAO, MAX_DURACAO);

interface Cronometrado {
  durationSec?: number | null;
  /** Null when it took as long as planned. */
  realSec?: number | null;
  done?: Done;
}

export const minutosPlaneados = (itens: readonly Cronometrado[]): number =>
  itens.reduce((soma, item) => soma + paraMin(item.durationSec), 0);

/** The minutes planned, the minutes of what was done whole or in part, and how many exercises were cut. */
export const realizado = ({ itens }: { itens: readonly Cronometrado[] }) => ({
  plano: minutosPlaneados(itens),
  real: itens
    .filter(({ done }) => done === 'sim' || done === 'parcial')
    .reduce((soma, item) => soma + paraMin(item.realSec ?? item.durationSec), 0),
  cortados: itens.filter(({ done }) => done === 'cortado').length,
});

const MINUTOS_DO_DIA = 1440;

/** "HH:MM" so many minutes after a time, round midnight in both directions; null when that is no time. */
export function relogio(hora: string | null | undefined, minutos: number): string | null {
  const partes = /^(\d{1,2}):(\d{2})$/.exec(hora ?? '');
  if (!partes) return null;
  const soma = Number(partes[1]) * 60 + Number(partes[2]) + minutos;
  const doDia = ((soma % MINUTOS_DO_DIA) + MINUTOS_DO_DIA) % MINUTOS_DO_DIA;
  return [Math.floor(doDia / 60), doDia % 60].map((n) => String(n).padStart(2, '0')).join(':');
}
