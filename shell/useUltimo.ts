import { useState } from 'react';

/**
 * What a load last had. A record that another phone removes thus stays on the screen until what was typed over it has
 * found its place.
 */
export function useUltimo<T>(dados: T | null | undefined): T | null {
  const [ultimo, setUltimo] = useState<T | null>(null);
  if (dados === null || dados === undefined || dados === ultimo) return ultimo;
  setUltimo(dados);
  return dados;
}
