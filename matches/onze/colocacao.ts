import type { LinhaDeConvocatoria, OnzeInicial } from '@/data/api';
import { formatoDoSistema } from '../registos/sistema';
import { formatoDoEscalao, lugaresDoSistema, SISTEMAS } from './sistemas';

/** The athlete on each slot that holds one. */
export type Colocacao = Readonly<Record<number, string>>;

export const so = (colocacao: Colocacao, fica: (slot: number) => boolean): Colocacao =>
  Object.fromEntries(Object.entries(colocacao).filter(([slot]) => fica(Number(slot))));

export const sistemaInicial = (guardado: string | null | undefined, escalao: string | null | undefined): string =>
  guardado || SISTEMAS[formatoDoEscalao(escalao)][0];

export const lugaresGuardados = (linhas: readonly LinhaDeConvocatoria[]): Colocacao =>
  Object.fromEntries(linhas.filter((l) => l.titular && l.slot != null).map((l) => [l.slot, l.atleta_id]));

export const paraOBanco = (colocacao: Colocacao, slot: number): Colocacao => so(colocacao, (outro) => outro !== slot);

/** Puts an athlete on a slot. Whoever stood there goes to where the athlete came from: another slot, or the bench. */
export function colocar(colocacao: Colocacao, atleta: string, slot: number): Colocacao {
  const antigo = Object.keys(colocacao)
    .map(Number)
    .find((outro) => colocacao[outro] === atleta);
  if (antigo === undefined) return { ...colocacao, [slot]: atleta };
  const ocupante = colocacao[slot];
  return { ...(ocupante ? { ...colocacao, [antigo]: ocupante } : paraOBanco(colocacao, antigo)), [slot]: atleta };
}

/** The placing under another system. Those who stay keep their slot's number, so they may change line. */
export const aoMudarSistema = (colocacao: Colocacao, sistema: string): Colocacao =>
  so(colocacao, (slot) => slot < formatoDoSistema(sistema));

export const titularesDe = (colocacao: Colocacao, sistema: string): OnzeInicial['titulares'] =>
  lugaresDoSistema(sistema).flatMap(({ slot }) => {
    const atleta_id = colocacao[slot];
    return atleta_id ? [{ atleta_id, slot }] : [];
  });
