import { metadeDe } from './metades';
import { getActiveLang } from './traducao';

/**
 * A failure's text in the person's language, or nothing where it says nothing. An error is Portuguese, and so are the
 * texts that were kept of one; what `falhas` doesn't know stays as it comes.
 */
export function textoDaFalha(erro: unknown): string {
  const dito = erro instanceof Error ? erro.message : erro;
  if (typeof dito !== 'string') return '';
  if (getActiveLang() === 'pt') return dito;
  for (const [chave, pt] of Object.entries(metadeDe('pt')?.falhas ?? {})) {
    const en = metadeDe('en')?.falhas?.[chave] ?? pt;
    const [antes, depois] = pt.split('{x}') as [string, string?];
    if (dito === pt) return en;
    if (depois === undefined || !dito.startsWith(antes) || !dito.endsWith(depois)) continue;
    return en.replace('{x}', () => dito.slice(antes.length, dito.length - depois.length));
  }
  return dito;
}
