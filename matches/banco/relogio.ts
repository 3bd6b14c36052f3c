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
  /** The second half's lowest minute: what it brings comes after all that the first half, with its added time, did. */
  minimo?: number;
  /** The minute at which the second half began: extra time makes the match longer, not this later. */
  inicio?: number;
}

export const RELOGIO_PARADO: RelogioDeJogo = { parte: 1, desde: null, acumulado: 0 };

// A phone whose own clock is set back must not give a negative minute: the server would refuse the record.
const decorrido = ({ desde, acumulado }: RelogioDeJogo, agora: number) =>
  acumulado + (desde === null ? 0 : Math.max(0, agora - desde));

export const andar = (relogio: RelogioDeJogo, agora: number): RelogioDeJogo =>
  relogio.desde === null ? { ...relogio, desde: agora } : relogio;

export const pausar = (relogio: RelogioDeJogo, agora: number): RelogioDeJogo =>
  relogio.desde === null ? relogio : { ...relogio, desde: null, acumulado: decorrido(relogio, agora), parouEm: agora };

export const segundaParte = (agora: number, minimo = 0, inicio?: number): RelogioDeJogo => ({
  ...RELOGIO_PARADO,
  parte: 2,
  parouEm: agora,
  minimo,
  inicio,
});

export const MINUTO = 60_000;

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
  Math.max(relogio.minimo ?? 0, Math.ceil(segundosDeJogo(relogio, agora, duracao) / 60));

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
  ultimo <= minutoDoRelogio(inicioDaSegunda(relogio), 0, duracao);

/** The longest break between the halves. */
const INTERVALO = 30 * MINUTO;

/**
 * Whether a stopped clock, while nothing is recorded, may be left over from a try before the match. In the second half
 * that is only one that has stood for longer than a break.
 */
export const podeTerSidoEnsaio = ({ parte, parouEm }: RelogioDeJogo, agora: number): boolean =>
  parouEm !== undefined && (parte === 1 || agora - parouEm > INTERVALO);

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
 * The minute that a record gets, after the coach's own correction. Whoever hasn't started the clock, since another
 * phone keeps the time, is at least as far as the latest record (`ultimo`). A goal whose scorer is put right keeps its
 * own (`doGolo`).
 */
export function minutoDoRegisto(
  relogio: RelogioDeJogo,
  agora: number,
  duracao: number,
  { acerto, ultimo, doGolo }: { acerto: number; ultimo: number; doGolo?: number },
): number {
  const minuto = doGolo ?? Math.max(minutoDoRelogio(relogio, agora, duracao), porComecar(relogio) ? ultimo : 0);
  return Math.min(Math.max(0, minuto + acerto), DURACAO.max);
}

export const mostrador = (segundos: number): string =>
  [Math.floor(segundos / 60), segundos % 60].map((n) => String(n).padStart(2, '0')).join(':');
