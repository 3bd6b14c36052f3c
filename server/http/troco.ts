/**
 * The bytes that a `Range` header asks for, both ends included. Null when all is to be sent: a header that isn't one
 * plain range is ignored. `fora` when the range lies beyond the end.
 */
export function troco(range: string | undefined, tamanho: number): { de: number; ate: number } | 'fora' | null {
  const [, inicio, fim] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? [];
  if ((!inicio && !fim) || (inicio && fim && Number(fim) < Number(inicio))) return null;
  const de = inicio ? Number(inicio) : Math.max(0, tamanho - Number(fim));
  const ate = Math.min(inicio && fim ? Number(fim) : tamanho, tamanho - 1);
  return de > ate ? 'fora' : { de, ate };
}
