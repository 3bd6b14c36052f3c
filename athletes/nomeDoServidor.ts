import { getActiveLang, translate } from '@/shell/traducao';

/**
 * The name of something that the server names in Portuguese: the app's own text under `chave` where there is one, else
 * the server's `label`.
 */
export function nomeDoServidor(chave: `${string}.${string}`, label: string): string {
  const texto = translate(getActiveLang(), chave, { label });
  return texto === chave ? label : texto;
}
