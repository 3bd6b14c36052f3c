/** Of the app's letters, in ems; there is no measuring text before it is drawn. */
function larguraDaLetra(letra: string) {
  if (' .,·iíjl'.includes(letra)) return 0.27;
  if ('ftrº1'.includes(letra)) return 0.42;
  return letra === 'm' ? 0.9 : 0.6;
}

export const larguraDoTexto = (texto: string, tamanho: number): number =>
  [...texto].reduce((soma, letra) => soma + larguraDaLetra(letra), 0) * tamanho;

/** Whether a line this wide takes each of its words whole. */
export const cabeSemPartir = (texto: string, tamanho: number, largura: number): boolean =>
  texto.split(' ').every((palavra) => larguraDoTexto(palavra, tamanho) <= largura);
