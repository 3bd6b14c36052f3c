const MEIO_DEDO = 22;

/**
 * Where each keyframe stands on a bar, and the stretch that answers for it: a finger's width, but only up to half way
 * to a neighbour, or keyframes close in time would cover each other.
 */
export function alvosDasChaves(instantes: readonly number[], duracaoMs: number, largura: number) {
  const onde = (t: number) => Math.min(1, t / duracaoMs) * largura;
  return instantes.map((t, n) => {
    const x = onde(t);
    const ateAo = (vizinho?: number) =>
      vizinho === undefined ? MEIO_DEDO : Math.min(MEIO_DEDO, Math.abs(onde(vizinho) - x) / 2);
    return { t, x, antes: ateAo(instantes[n - 1]), depois: ateAo(instantes[n + 1]) };
  });
}
