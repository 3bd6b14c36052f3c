import { type Lang, translate } from '@/shell/traducao';
import type { Texto } from './paragem';

/** How a stop's text reads in a language. */
export function ler(texto: Texto, lang: Lang): string {
  if (typeof texto === 'string') return translate(lang, texto);
  return 'igual' in texto ? texto.igual : translate(lang, texto.chave, texto.valores);
}
