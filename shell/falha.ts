import { falhas } from './falhas.textos';
import { getActiveLang } from './traducao';

/**
 * A failure's text in the person's language, or nothing where it says nothing. The server's own messages stay as they
 * come; what the phone itself says is Portuguese in the error, and in the texts that were kept of one.
 */
export function textoDaFalha(erro: unknown): string {
  const dito = erro instanceof Error ? erro.message : erro;
  if (typeof dito !== 'string') return '';
  if (getActiveLang() === 'pt') return dito;
  for (const { pt, en } of Object.values(falhas)) {
    const [antes, depois] = pt.split('{x}') as [string, string?];
    if (dito === pt) return en;
    if (depois === undefined || !dito.startsWith(antes) || !dito.endsWith(depois)) continue;
    return en.replace('{x}', () => dito.slice(antes.length, dito.length - depois.length));
  }
  return dito;
}
