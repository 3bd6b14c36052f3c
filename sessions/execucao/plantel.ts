import type { SessionInstance } from '@/data/tipos';
import { estadoDePresenca, estadoMarcado, haRegisto, type Registo } from '../presencas';

export interface DoPlantel {
  id: string;
  nome: string;
}

/** Those whom a session shows. */
export interface Plantel {
  atletas: DoPlantel[];
  /**
   * Every athlete on the phone, for want of the squad: the session has no team, or the phone doesn't know its members.
   * Who isn't marked then doesn't count.
   */
  substituto: boolean;
}

export const POR_MARCAR = 'porMarcar';

export const estadoNoPlantel = ({ substituto }: Plantel, sessao: Registo, atleta: string): string =>
  substituto ? (estadoMarcado(sessao, atleta) ?? POR_MARCAR) : estadoDePresenca(sessao, atleta);

/** The team whose members are the session's squad, if it has one. */
export const equipaDa = ({ targetType, targetRef }: SessionInstance): string | null =>
  (targetType === 'group' && targetRef) || null;

/** The new squad in the order of the one on screen, newcomers last: nobody moves from under a finger. */
export function manterLugares(antes: readonly DoPlantel[], agora: readonly DoPlantel[]): DoPlantel[] {
  const lugares = new Map(antes.map(({ id }, lugar) => [id, lugar]));
  const lugarDe = ({ id }: DoPlantel) => lugares.get(id) ?? antes.length;
  return [...agora].sort((a, b) => lugarDe(a) - lugarDe(b));
}

/**
 * The squad, and below it the guests whom the coach has marked: those of the phone's athletes who aren't in the team.
 */
export function comConvidados(plantel: Plantel, sessao: Registo, conhecidos: readonly DoPlantel[]): Plantel {
  const { atletas, substituto } = plantel;
  const eConvidado = ({ id }: DoPlantel) => !!estadoMarcado(sessao, id) && !atletas.some((um) => um.id === id);
  const convidados = substituto ? [] : conhecidos.filter(eConvidado);
  return convidados.length ? { ...plantel, atletas: [...atletas, ...convidados] } : plantel;
}

/** Tells athletes with the same name apart, so that a mark for one of two children doesn't go to the other. */
export const comNomes = ({ atletas, substituto }: Plantel, nomeDe: (quem: DoPlantel) => string): Plantel => ({
  atletas: atletas.map((atleta) => ({ id: atleta.id, nome: nomeDe(atleta) })),
  substituto,
});

/** Whose analysis an exercise may open: the session's one athlete, or those present, who without a register are all. */
export function atletasDaAnalise(sessao: SessionInstance, plantel: readonly DoPlantel[]): string[] {
  if (sessao.targetType !== 'group') return sessao.targetRef ? [sessao.targetRef] : [];
  return haRegisto(sessao) ? sessao.presencas : plantel.map(({ id }) => id);
}

/** Those of `ids` whose name is known, each once, in the order of `conhecidos`. */
export const comNome = (ids: readonly string[], conhecidos: readonly DoPlantel[]): DoPlantel[] =>
  conhecidos.filter(({ id }, n) => ids.includes(id) && conhecidos.findIndex((outro) => outro.id === id) === n);
