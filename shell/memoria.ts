// biome-ignore-all lint/correctness/useHookAtTopLevel: `c` is a hook, under the name that the compiler calls.
import { createContext, useContext } from 'react';
// @ts-expect-error React publishes no types for what only the compiler is meant to call.
import { c as useMemoriaDoReact } from 'react/compiler-runtime';
import { DEFAULT_LANG } from './traducao';

/** What the compiler's code finds in a slot that holds nothing yet. */
const VAZIO = Symbol.for('react.memo_cache_sentinel');

/** The language and, where a text has changed under `npm run dev`, how often one has. */
export const LinguaDaMemoria = createContext<string>(DEFAULT_LANG);

/**
 * The slots in which a compiled component or hook remembers its results; `metro.config.js` gives them this in place of
 * React's own. The compiler can't see that a getter, the module's `t` or `localeAtivo()` depend on the language, so
 * everything remembered is forgotten when it changes. Nothing is mounted anew: state, forms and scroll stay.
 * Under a hook's name it would be compiled too, and call itself.
 */
export function c(lugares: number): unknown[] {
  const lingua = useContext(LinguaDaMemoria);
  const memoria: unknown[] = useMemoriaDoReact(lugares + 1);
  if (memoria[lugares] !== lingua) memoria.fill(VAZIO)[lugares] = lingua;
  return memoria;
}
