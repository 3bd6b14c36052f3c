import type { DICIONARIOS } from './dicionario';
import { metadeDe } from './metades';
import type { Lang } from './textos';

export type { Lang } from './textos';
export const LANGS = ['pt', 'en'] as const satisfies readonly Lang[];
export const DEFAULT_LANG: Lang = 'pt';

type D = typeof DICIONARIOS;
/** Every key: a namespace, a dot and a name of its dictionary. */
export type Chave = { [N in keyof D & string]: `${N}.${keyof D[N] & string}` }[keyof D & string];

type TextoDe<K extends Chave> = K extends `${infer N extends keyof D & string}.${infer C}`
  ? C extends keyof D[N]
    ? D[N][C] extends { pt: infer T }
      ? T
      : never
    : never
  : never;
type MarcasDe<T> = T extends `${string}{${infer M}}${infer Resto}` ? M | MarcasDe<Resto> : never;
export type Valores = Record<string, string | number>;
/** A text with placeholders asks for their values; one without takes none. */
export type Argumentos<K extends Chave> = [MarcasDe<TextoDe<K>>] extends [never]
  ? [valores?: Valores]
  : [valores: Record<MarcasDe<TextoDe<K>>, string | number>];

function lookup(lang: Lang, chave: string): string | undefined {
  const [nome = '', texto = '', ...resto] = chave.split('.');
  const metade = resto.length === 0 ? metadeDe(lang) : undefined;
  return metade && Object.hasOwn(metade, nome) && Object.hasOwn(metade[nome] ?? {}, texto)
    ? metade[nome]?.[texto]
    : undefined;
}

/** The text of a key that is only known at run time; an unknown key comes back as itself. */
export function translate(lang: Lang, chave: string, valores?: Valores): string {
  let texto = lookup(lang, chave) ?? lookup(DEFAULT_LANG, chave);
  if (texto === undefined) return chave;
  // Splitting instead of replacing: no character of a value, such as "$&", has a meaning of its own.
  for (const [nome, valor] of Object.entries(valores ?? {})) texto = texto.split(`{${nome}}`).join(String(valor));
  return texto;
}

let ativa: Lang = DEFAULT_LANG;

export const getActiveLang = (): Lang => ativa;

export function setActiveLang(lang: Lang): void {
  ativa = lang;
}

/** Translates into the active language, for code outside components and for labels that are read anew each time. */
export function t<K extends Chave>(chave: K, ...[valores]: Argumentos<K>): string {
  return translate(ativa, chave, valores as Valores | undefined);
}

/** The words for a stored value, by the key that ends in it; a value without words stays as it comes. */
export function emPalavras(prefixo: `${keyof D & string}.${string}`, valor: string): string {
  const chave = prefixo + valor;
  const texto = translate(ativa, chave);
  return texto === chave ? valor : texto;
}

/** The locale for dates and sorting. */
export const localeAtivo = (): 'en-GB' | 'pt-PT' => (ativa === 'en' ? 'en-GB' : 'pt-PT');
