import { Directory, File, Paths } from 'expo-file-system';
import {
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { calar } from './calar';
import { arrumarSeletor, esvaziarSeletor, ultimoClipe } from './seletor';
import { type OrigemDoVideo, VIDEO_SEM_DADOS, type Video, type VideoEscolhido } from './videos.tipos';

export { esvaziarSeletor };

/** The copies lie in a folder of their own, so that those left behind by an app that was killed are found again. */
const pasta = () => new Directory(Paths.cache, 'videos');

/** Clips that wait to be sent, a folder for each account: no cache, which Android empties when it needs the room. */
const aEspera = (conta: string) => new Directory(Paths.document, 'clipes', conta);

let arrumados = false;

/**
 * Deletes what the run before has left, apart from a clip that `recuperarVideo` may give back. It works once in a run:
 * later there may be a copy that is wanted.
 */
export function arrumarVideos(): void {
  if (arrumados) return;
  arrumados = true;
  if (pasta().exists) pasta().delete();
  arrumarSeletor();
}

async function guardar(copia: File): Promise<void> {
  arrumarVideos();
  pasta().create({ idempotent: true });
  await copia.move(pasta());
}

/**
 * Asks the person to record a clip, or for one of the phone's. Only the camera keeps to `maxSegundos`, and not every
 * camera does. The copy stays until `largarVideo`.
 */
export async function escolherVideo(origem: OrigemDoVideo, maxSegundos: number): Promise<VideoEscolhido> {
  const camara = origem === 'camara';
  if (camara && !(await requestCameraPermissionsAsync()).granted) return { tipo: 'semPermissao' };
  const opcoes: ImagePickerOptions = { mediaTypes: ['videos'], videoMaxDuration: maxSegundos, quality: 1 };
  const escolha = camara ? launchCameraAsync(opcoes) : launchImageLibraryAsync(opcoes);
  const { assets } = await calar(escolha).catch((erro) => {
    // Half a copy left here would later pass for a clip that somebody was filming.
    esvaziarSeletor();
    throw erro;
  });
  const item = assets?.[0];
  if (!item) return { tipo: 'cancelado' };
  const copia = new File(item.uri);
  await guardar(copia);
  const video = {
    uri: copia.uri,
    nome: item.fileName || VIDEO_SEM_DADOS.nome,
    tipo: item.mimeType || VIDEO_SEM_DADOS.tipo,
    duracaoMs: item.duration || null,
    bytes: item.fileSize || copia.size || null,
  };
  return { tipo: 'escolhido', video };
}

/** The clip that somebody was filming when Android ended the app behind the camera. It is told once, if there is one. */
export async function recuperarVideo(): Promise<Video | null> {
  const copia = ultimoClipe();
  if (!copia) return null;
  await guardar(copia);
  esvaziarSeletor();
  return { uri: copia.uri, ...VIDEO_SEM_DADOS, duracaoMs: null, bytes: copia.size };
}

/** Deletes the app's copy; the one in the phone's library stays. */
export function largarVideo(uri: string): void {
  const copia = new File(uri);
  if (copia.exists) copia.delete();
}

/** Moves the copy to where it outlasts the app's run. It stays until `largarVideo`. */
export async function reterVideo(video: Video, conta: string): Promise<Video> {
  const copia = new File(video.uri);
  aEspera(conta).create({ idempotent: true, intermediates: true });
  await copia.move(aEspera(conta));
  return { ...video, uri: copia.uri };
}

export const haVideo = (uri: string): boolean => new File(uri).exists;

/** Deletes the copies that the account has waiting, but for these. */
export function largarRetidos(conta: string, menos: readonly string[]): void {
  if (!aEspera(conta).exists) return;
  // The copies are compared by name, since an address may be written in two ways.
  const ficam = menos.map((uri) => new File(uri).name);
  for (const copia of aEspera(conta).list()) if (!ficam.includes(copia.name)) copia.delete();
}
