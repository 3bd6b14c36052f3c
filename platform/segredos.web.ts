import { telefone } from './telefone.web';

/** The browser phone's secure store: the origin's own storage, which can be told to fail. */
const PREFIXO = 'segredo:';

function guarda(): Storage {
  if (telefone.falhas.segredos) throw new Error('O armazenamento seguro não respondeu.');
  return localStorage;
}

export async function lerSegredo(chave: string): Promise<string | null> {
  return guarda().getItem(PREFIXO + chave);
}

export async function guardarSegredo(chave: string, texto: string): Promise<void> {
  guarda().setItem(PREFIXO + chave, texto);
}

export async function apagarSegredo(chave: string): Promise<void> {
  guarda().removeItem(PREFIXO + chave);
}
