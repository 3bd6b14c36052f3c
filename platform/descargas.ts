import { Directory, File, Paths } from 'expo-file-system';
import { createDownloadResumable } from 'expo-file-system/legacy';

/** All downloads lie in one folder, so that those left behind by an app that was killed are found again. */
const pasta = () => new Directory(Paths.cache, 'descargas');

/** Keeps the reply under this name, whatever its status. What a failed download leaves is for the caller to delete. */
export async function descarregar(
  url: string,
  cabecalhos: Record<string, string>,
  nome: string,
  sinal: AbortSignal,
): Promise<{ status: number; uri: string }> {
  pasta().create({ idempotent: true });
  // Of the library's downloads only this one tells the status, can be stopped, and fails when the body is cut short.
  const descarga = createDownloadResumable(url, new File(pasta(), nome).uri, { headers: cabecalhos });
  // Cancelling also ends the download's listener, which the library would keep after a success.
  const parar = () => void descarga.cancelAsync().catch(() => {});
  sinal.addEventListener('abort', parar);
  const resposta = await descarga.downloadAsync().finally(parar);
  if (!resposta) throw new Error('Aborted');
  return resposta;
}

export function apagarDescarga(nome: string): void {
  const ficheiro = new File(pasta(), nome);
  if (ficheiro.exists) ficheiro.delete();
}

export function apagarDescargas(): void {
  if (pasta().exists) pasta().delete();
}
