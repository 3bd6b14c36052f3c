/**
 * First name and initial: what everybody may read gives away no more of a child. Only words count: a name could carry a
 * link into a letter, and that of an account which is named after its address the year of birth.
 */
export function nomePublico(nome: string): string {
  const [primeiro = 'Alguém', ...outros] = nome.match(/[\p{L}\p{M}]+(?:['’-][\p{L}\p{M}]+)*/gu) ?? [];
  const ultimo = outros.at(-1);
  return ultimo ? `${primeiro} ${ultimo[0]?.toUpperCase()}.` : primeiro;
}
