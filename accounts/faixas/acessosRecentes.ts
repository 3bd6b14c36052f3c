import type { AcessoDeSuporte } from '@/data/api';

const DIA_MS = 86_400_000;

/** The support's accesses of the last 30 days, newest first. */
export function acessosRecentes(
  acessos: readonly AcessoDeSuporte[],
  agora: Date,
): (AcessoDeSuporte & { em: string })[] {
  const desde = agora.getTime() - 30 * DIA_MS;
  return acessos
    .flatMap(({ em, ...resto }) => (em && Date.parse(em) >= desde ? [{ ...resto, em }] : []))
    .sort((a, b) => (a.em < b.em ? 1 : a.em > b.em ? -1 : 0));
}
