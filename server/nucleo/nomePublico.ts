/** First name and initial: what everybody may read gives away no more of a child. */
export function nomePublico(nome: string): string {
  const [primeiro = '', ...outros] = nome.trim().split(/\s+/);
  const ultimo = outros.at(-1);
  return ultimo ? `${primeiro} ${ultimo[0]?.toUpperCase()}.` : primeiro;
}

/**
 * The public name in a letter to an address that somebody typed. A name could carry a link there, so only its letters
 * count.
 */
export const nomeNaCarta = (nome: string): string =>
  nomePublico(nome.replace(/[^\p{L}\p{M}]+/gu, ' ').trim()) || 'Alguém';
