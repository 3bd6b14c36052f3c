import type { OuvinteDoRato } from './rato.tipos';

/** A phone has no mouse. */
export function ouvirRato(_vista: unknown, _ouvinte: OuvinteDoRato): () => void {
  return () => {};
}
