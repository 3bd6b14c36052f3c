/** About how wide one of the app's letters is, in ems: text can't be measured before it is drawn. */
function larguraDaLetra(letra: string) {
  if (' .,·iíjl'.includes(letra)) return 0.27;
  if ('ftrº1'.includes(letra)) return 0.42;
  return letra === 'm' ? 0.9 : 0.6;
}

export const larguraDoTexto = (texto: string, tamanho: number): number =>
  [...texto].reduce((soma, letra) => soma + larguraDaLetra(letra), 0) * tamanho;

/** How wide a line has to be to take each of its words whole. */
export const larguraSemPartir = (texto: string, tamanho: number): number =>
  Math.max(...texto.split(' ').map((palavra) => larguraDoTexto(palavra, tamanho)));

export const cabeSemPartir = (texto: string, tamanho: number, largura: number): boolean =>
  larguraSemPartir(texto, tamanho) <= largura;
