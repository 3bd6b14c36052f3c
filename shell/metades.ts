import { DICIONARIOS } from './dicionario';
import type { Lang } from './textos';
import { textosNovos } from './textosNovos';

/** The texts of one language, by namespace and name. */
export type Metade = Record<string, Record<string, string>>;

const montar = (lang: Lang): Metade =>
  Object.fromEntries(
    Object.entries(DICIONARIOS).map(([nome, textos]) => [
      nome,
      Object.fromEntries(Object.entries(textos).map(([chave, par]) => [chave, par[lang]])),
    ]),
  );

const montadas: Partial<Record<Lang, Metade>> = {};

/**
 * The texts of a language. The browser's build has a file for each language in the place of this module
 * (`metro.config.js`): there English is undefined until `carregarMetade` has fetched it.
 */
export function metadeDe(lang: Lang): Metade | undefined {
  montadas[lang] ??= montar(lang);
  return montadas[lang];
}

/** Makes sure that the texts of a language are there. */
export async function carregarMetade(_lang: Lang): Promise<void> {}

/** What the bundler of `npm run dev` gives a module. */
interface Quente {
  hot?: { accept(depois: () => void): void };
}

// A changed text runs its dictionary and this module anew, and no further: else the whole page would start again.
if (typeof module !== 'undefined') (module as Quente).hot?.accept(textosNovos.avisar);
