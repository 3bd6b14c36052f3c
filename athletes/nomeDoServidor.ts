import { getActiveLang, translate } from '@/shell/traducao';

/** The server names things in Portuguese; in English the words follow from what it is, where we know it. */
export function nomeDoServidor(chave: `${string}.${string}`, label: string): string {
  const texto = translate(getActiveLang(), chave, { label });
  return texto === chave ? label : texto;
}
