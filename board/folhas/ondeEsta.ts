/*
 * Builds the sentence from metres: one point for an element without `x2`, otherwise both ends and
 * any height phrase.
 */
import { type Elemento, endOf, fmt, fraseDaAltura } from '@/catalogue/diagrama';

/** Where an element stands, in words. */
export function ondeEsta(e: Elemento): string {
  if (e.x2 === undefined) {
    const noChao = `${fmt(e.x)} m do eixo da baliza · ${fmt(e.y)} m da linha`;
    // A height of 0 or none is left out.
    return e.z ? `${noChao} · ${fmt(e.z)} m de altura` : noChao;
  }
  const [x2, y2] = endOf(e);
  const percurso = `de (${fmt(e.x)}, ${fmt(e.y)}) a (${fmt(x2)}, ${fmt(y2)}) m`;
  const altura = fraseDaAltura(e);
  return altura ? `${percurso} · ${altura}` : percurso;
}
