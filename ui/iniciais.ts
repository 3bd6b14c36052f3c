/** What stands in for a missing photo: the first letters of the first and the last name. */
export function iniciais(nome: string): string {
  const nomes = nome.trim().split(/\s+/);
  const letra = (parte: string | undefined) => [...(parte ?? '')][0] ?? '';
  return (letra(nomes[0]) + (nomes.length > 1 ? letra(nomes.at(-1)) : '')).toUpperCase() || '?';
}

export const primeiroNome = (nome: string | null | undefined): string => (nome ?? '').trim().split(/\s+/)[0] ?? '';
