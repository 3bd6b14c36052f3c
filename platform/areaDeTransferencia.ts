import { setStringAsync } from 'expo-clipboard';

/** Puts a text on the clipboard; fails when the phone refuses. */
export async function copiarTexto(texto: string): Promise<void> {
  if (!(await setStringAsync(texto))) throw new Error('A cópia foi recusada.');
}
