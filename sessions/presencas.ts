import type { SessionInstance } from '@/data/tipos';

/** What a session knows of who came, on the phone and on the server alike. */
export interface Registo {
  presencas: string[];
  ausencias?: Record<string, string> | null;
  status?: SessionInstance['status'];
}

export const NOMES_DE_AUSENCIA = { falta: 'Falta', justificada: 'Justificada', dispensado: 'Dispensado' } as const;

const CICLO: readonly string[] = ['presente', 'falta', 'justificada', 'dispensado'];

/** Until there is a register, everybody counts as present. */
export const haRegisto = ({ presencas, ausencias, status }: Registo): boolean =>
  presencas.length > 0 || Object.keys(ausencias ?? {}).length > 0 || status === 'realizada';

export const esteve = (sessao: Registo, atleta: string): boolean =>
  !haRegisto(sessao) || sessao.presencas.includes(atleta);

/** "presente" or the kind of absence, which another version of the app may have written. */
export const estadoDePresenca = (sessao: Registo, atleta: string): string =>
  esteve(sessao, atleta) ? 'presente' : (sessao.ausencias?.[atleta] ?? 'falta');

const outrosPresentes = (sessao: Registo, atleta: string, plantel: readonly string[]) =>
  (haRegisto(sessao) ? sessao.presencas : plantel).filter((id) => id !== atleta);

/** One tap on an athlete. The first of a session also writes the rest of the squad as present. */
export function proximoEstadoDePresenca<S extends Registo>(sessao: S, atleta: string, plantel: readonly string[]): S {
  const outros = outrosPresentes(sessao, atleta, plantel);
  const { [atleta]: _, ...ausencias } = sessao.ausencias ?? {};
  const seguinte = CICLO[(CICLO.indexOf(estadoDePresenca(sessao, atleta)) + 1) % CICLO.length];
  return seguinte === 'presente'
    ? { ...sessao, presencas: [...outros, atleta], ausencias }
    : { ...sessao, presencas: outros, ausencias: { ...ausencias, [atleta]: seguinte } };
}

/** One tap on an athlete where there are only two states: present or not. */
export function alternarPresenca<S extends Registo>(sessao: S, atleta: string, plantel: readonly string[]): S {
  const outros = outrosPresentes(sessao, atleta, plantel);
  return { ...sessao, presencas: esteve(sessao, atleta) ? outros : [...outros, atleta] };
}

/**
 * An athlete's state where the squad isn't known: whom nobody has marked is neither present nor absent, and has none.
 */
export const estadoMarcado = ({ presencas, ausencias }: Registo, atleta: string): string | undefined =>
  presencas.includes(atleta) ? 'presente' : ausencias?.[atleta];

/**
 * One tap on an athlete where the squad isn't known. The first marks that one as present, and nobody else; the one
 * after the last kind of absence takes the mark away.
 */
export function marcarSemPlantel<S extends Registo>(sessao: S, atleta: string): S {
  const estado = estadoMarcado(sessao, atleta);
  if (!estado) return { ...sessao, presencas: [...sessao.presencas, atleta] };
  if (estado !== CICLO.at(-1)) return proximoEstadoDePresenca(sessao, atleta, []);
  const { [atleta]: _, ...ausencias } = sessao.ausencias ?? {};
  return { ...sessao, ausencias };
}
