const LIMITE_EM_BYTES = 1900;

/** Cuts a text into parts that each stay below what a secure store takes, never inside a character. */
export function partir(texto: string, limite = LIMITE_EM_BYTES): string[] {
  const partes: string[] = [];
  let parte = '';
  let bytes = 0;
  for (const letra of texto) {
    const codigo = letra.codePointAt(0) ?? 0;
    const tamanho = codigo < 0x80 ? 1 : codigo < 0x800 ? 2 : codigo < 0x10000 ? 3 : 4;
    if (bytes + tamanho > limite) {
      partes.push(parte);
      parte = '';
      bytes = 0;
    }
    parte += letra;
    bytes += tamanho;
  }
  return [...partes, parte];
}
