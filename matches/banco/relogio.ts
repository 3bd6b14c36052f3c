import type { DadosDoEvento } from '@/data/api';
import { ultimoMinuto } from '../registos/eventos';
import { DURACAO } from '../registos/jogo';

/** Timestamps only, so that it keeps time while the screen is closed or the app is dead. */
export interface RelogioDeJogo {
  parte: 1 | 2;
  /** When it was last started; null while it is stopped. */
  desde: number | null;
  /** The milliseconds run in this half before `desde`. */
  acumulado: number;
  /** When it was last stopped. */
  parouEm?: number;
  /** How far the records went before the second half ran. */
  minimo?: number;
  /** The minute at which the second half began: extra time makes the match longer, not this later. */
  inicio?: number;
  /** The first half was too short to have been one. */
  ensaio?: boolean;
}

export const RELOGIO_PARADO: RelogioDeJogo = { parte: 1, desde: null, acumulado: 0 };

// A phone whose own clock is set back must not give a negative minute: the server would refuse the record.
const decorrido = ({ desde, acumulado }: RelogioDeJogo, agora: number) =>
  acumulado + (desde === null ? 0 : Math.max(0, agora - desde));

export const andar = (relogio: RelogioDeJogo, agora: number): RelogioDeJogo =>
  relogio.desde === null ? { ...relogio, desde: agora } : relogio;

export const pausar = (relogio: RelogioDeJogo, agora: number): RelogioDeJogo =>
  relogio.desde === null ? relogio : { ...relogio, desde: null, acumulado: decorrido(relogio, agora), parouEm: agora };

export const MINUTO = 60_000;

/** The longest that either half runs in a try before the match. */
const ENSAIO = 10 * MINUTO;

export const segundaParte = (primeira: RelogioDeJogo, agora: number, minimo = 0, inicio?: number): RelogioDeJogo => ({
  ...RELOGIO_PARADO,
  parte: 2,
  parouEm: agora,
  minimo,
  inicio,
  ensaio: decorrido(primeira, agora) < ENSAIO,
});

/** Whether the clock is left over from a try before the match: no half lasts so long. */
export const eDeOutroDia = (relogio: RelogioDeJogo, agora: number): boolean =>
  decorrido(relogio, agora) > DURACAO.max * MINUTO;

export const meioDoJogo = (duracao: number): number => Math.floor(duracao / 2);

export function segundosDeJogo(relogio: RelogioDeJogo, agora: number, duracao: number): number {
  const inicio = relogio.parte === 2 ? (relogio.inicio ?? meioDoJogo(duracao)) : 0;
  return inicio * 60 + Math.floor(decorrido(relogio, agora) / 1000);
}

/** As football counts: the first second is already minute 1. */
export const minutoDoRelogio = (relogio: RelogioDeJogo, agora: number, duracao: number): number =>
  Math.ceil(segundosDeJogo(relogio, agora, duracao) / 60);

/** The second half's clock as it was before it first ran. */
export const inicioDaSegunda = (relogio: RelogioDeJogo): RelogioDeJogo => ({ ...relogio, desde: null, acumulado: 0 });

/**
 * Whether a stopped clock may have run before the second half did: nothing is recorded since, and it hasn't gone as far
 * as the extra time. So may another phone's, where this one is by its records.
 */
export const comecouCedo = (relogio: RelogioDeJogo, ultimo: number, duracao: number): boolean =>
  relogio.parte === 2 &&
  relogio.acumulado > 0 &&
  relogio.acumulado < meioDoJogo(duracao) * MINUTO &&
  ultimo <= Math.max(relogio.minimo ?? 0, minutoDoRelogio(inicioDaSegunda(relogio), 0, duracao));

/** The longest break between the halves. */
const INTERVALO = 30 * MINUTO;

/**
 * Whether a stopped clock, while nothing is recorded, may be left over from a try before the match. In the second half
 * that is only one that has stood for longer than a break, or of which neither half was a real one.
 */
export const podeTerSidoEnsaio = ({ parte, parouEm, ensaio, acumulado }: RelogioDeJogo, agora: number): boolean =>
  parouEm !== undefined && (parte === 1 || (ensaio && acumulado < ENSAIO) || agora - parouEm > INTERVALO);

const porComecar = ({ desde, acumulado }: RelogioDeJogo) => desde === null && !acumulado;

/** The most added time that a half can have, in minutes. */
export const DESCONTOS = 10;

/**
 * A clock that has never run is where the latest record (`ultimo`) is: until now another phone has kept the time. Only
 * what lies beyond the first half's added time is surely of the second, and none that was there before this phone went
 * to it: the first half's clock may have run on through the break.
 */
export function pelosRegistos(relogio: RelogioDeJogo, ultimo: number, duracao: number): RelogioDeJogo {
  if (!porComecar(relogio)) return relogio;
  const inicio = relogio.inicio ?? meioDoJogo(duracao);
  const primeira = Math.max(inicio + DESCONTOS, relogio.minimo ?? 0);
  // A phone that has gone to the second half itself may still be in the break, and the other one's clock have run on.
  const minimo = relogio.parte === 2 ? ultimo : undefined;
  if (ultimo > primeira) return { ...relogio, parte: 2, inicio, minimo, acumulado: (ultimo - inicio) * MINUTO };
  return relogio.parte === 1 ? { ...relogio, acumulado: ultimo * MINUTO } : { ...relogio, minimo };
}

/**
 * The minute that a record gets, after the coach's own correction. The second half comes after what stands of the first,
 * with its added time. Later than that the clock had run on, and only a substitution still holds the second half back:
 * by its place the goals go to one goalkeeper or the other. A goal whose scorer is put right keeps its own minute
 * (`doGolo`).
 */
export function minutoDoRegisto(
  relogio: RelogioDeJogo,
  agora: number,
  duracao: number,
  { acerto, eventos, doGolo }: { acerto: number; eventos: readonly DadosDoEvento[]; doGolo?: number },
): number {
  const fim = (relogio.inicio ?? meioDoJogo(duracao)) + DESCONTOS;
  const daPrimeira = eventos.filter(
    ({ tipo, minuto }) => minuto <= (relogio.minimo ?? 0) && (minuto <= fim || tipo === 'substituicao'),
  );
  const minuto = doGolo ?? Math.max(minutoDoRelogio(relogio, agora, duracao), ultimoMinuto(daPrimeira));
  return Math.min(Math.max(0, minuto + acerto), DURACAO.max);
}

export const mostrador = (segundos: number): string =>
  [Math.floor(segundos / 60), segundos % 60].map((n) => String(n).padStart(2, '0')).join(':');
