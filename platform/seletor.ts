import { Directory, File, Paths } from 'expo-file-system';

/** How long a clip stays for somebody who has just filmed it and may come back for it. */
const GUARDAR_MS = 15 * 60_000;

/** The picker and the phone's camera leave their copies here, and those of an app that was ended behind them stay. */
const pasta = () => new Directory(Paths.cache, 'ImagePicker');

const ehClipeRecente = (copia: File | Directory): copia is File =>
  copia instanceof File && copia.extension === '.mp4' && Date.now() - (copia.lastModified ?? 0) < GUARDAR_MS;

const copias = () => (pasta().exists ? pasta().list() : []);

/** The last clip that was filmed while the app was being ended. */
export function ultimoClipe(): File | undefined {
  const clipes = copias()
    .filter(ehClipeRecente)
    .filter(({ size }) => size > 0);
  return clipes.sort((a, b) => (b.lastModified ?? 0) - (a.lastModified ?? 0))[0];
}

/** Deletes all but the clips that somebody may still come back for. */
export function arrumarSeletor(): void {
  for (const copia of copias()) if (!ehClipeRecente(copia)) copia.delete();
}

export function esvaziarSeletor(): void {
  if (pasta().exists) pasta().delete();
}
