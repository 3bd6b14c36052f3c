import * as SecureStore from 'expo-secure-store';
import { partir } from './partes';

/**
 * The phone's secure key-value store. It limits the size of a value, so a long text is kept in parts: the key itself
 * holds their number and a stamp, and the parts of an older text are removed only after the new one stands.
 */
const MARCA = 'partes:';

const chaveDaParte = (chave: string, marca: string, i: number) => `${chave}.${marca}.${i}`;

function partesDe(valor: string | null): { marca: string; quantas: number } | null {
  const lido = valor?.startsWith(MARCA) ? valor.slice(MARCA.length).split(':') : null;
  return lido?.[0] ? { marca: lido[0], quantas: Number(lido[1]) } : null;
}

async function apagarPartes(chave: string, valor: string | null): Promise<void> {
  const partes = partesDe(valor);
  for (let i = 0; partes && i < partes.quantas; i++) {
    await SecureStore.deleteItemAsync(chaveDaParte(chave, partes.marca, i));
  }
}

export async function lerSegredo(chave: string): Promise<string | null> {
  const valor = await SecureStore.getItemAsync(chave);
  const partes = partesDe(valor);
  if (!partes) return valor;
  let texto = '';
  for (let i = 0; i < partes.quantas; i++) {
    const parte = await SecureStore.getItemAsync(chaveDaParte(chave, partes.marca, i));
    if (parte === null) return null;
    texto += parte;
  }
  return texto;
}

export async function guardarSegredo(chave: string, texto: string): Promise<void> {
  const antigo = await SecureStore.getItemAsync(chave);
  const partes = partir(texto);
  if (partes.length <= 1 && !texto.startsWith(MARCA)) {
    await SecureStore.setItemAsync(chave, texto);
  } else {
    const marca = Date.now().toString(36);
    for (const [i, parte] of partes.entries()) await SecureStore.setItemAsync(chaveDaParte(chave, marca, i), parte);
    await SecureStore.setItemAsync(chave, `${MARCA}${marca}:${partes.length}`);
  }
  await apagarPartes(chave, antigo);
}

export async function apagarSegredo(chave: string): Promise<void> {
  const antigo = await SecureStore.getItemAsync(chave);
  await SecureStore.deleteItemAsync(chave);
  await apagarPartes(chave, antigo);
}
