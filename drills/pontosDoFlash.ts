const BASE = 100_000;
/** What stands for the average of a run that has none. */
export const PIOR_MEDIA_MS = BASE - 1;

const entre = (min: number, valor: number, max: number) => Math.max(min, Math.min(max, Math.round(valor)));

/** Two figures in one number, which ranks them: the success rate first, then the shorter average. */
export const flashRankPontos = (rate: number | null, avg: number | null): number =>
  entre(0, rate ?? 0, 100) * BASE + BASE - entre(1, avg ?? PIOR_MEDIA_MS, PIOR_MEDIA_MS);

export const decodeFlashPontos = (pontos: number) => ({ rate: Math.floor(pontos / BASE), avg: BASE - (pontos % BASE) });

export const media = (numeros: readonly number[]): number => numeros.reduce((a, b) => a + b, 0) / numeros.length;

/** The rates and the times are averaged apart: an average of the combined numbers would mix the two. */
export function mediaDosFlashPontos(pontos: readonly number[]): number {
  const runs = pontos.map(decodeFlashPontos);
  return flashRankPontos(media(runs.map(({ rate }) => rate)), media(runs.map(({ avg }) => avg)));
}
