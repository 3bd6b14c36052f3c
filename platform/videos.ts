import { Directory, File, Paths } from 'expo-file-system';
import {
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { type OrigemDoVideo, VIDEO_SEM_DADOS, type VideoEscolhido } from './videos.tipos';

let arrumada = false;

/** The copies lie in a folder of their own, so that those left behind by an app that was killed are found again. */
function pasta(): Directory {
  const videos = new Directory(Paths.cache, 'videos');
  if (!arrumada && videos.exists) videos.delete();
  arrumada = true;
  videos.create({ idempotent: true });
  return videos;
}

/**
 * Asks the person to record a clip, or for one of the phone's. Only the camera keeps to `maxSegundos`, and not every
 * camera does. The copy stays until `largarVideo`.
 */
export async function escolherVideo(origem: OrigemDoVideo, maxSegundos: number): Promise<VideoEscolhido> {
  const camara = origem === 'camara';
  if (camara && !(await requestCameraPermissionsAsync()).granted) return { tipo: 'semPermissao' };
  const opcoes: ImagePickerOptions = { mediaTypes: ['videos'], videoMaxDuration: maxSegundos, quality: 1 };
  const item = (await (camara ? launchCameraAsync(opcoes) : launchImageLibraryAsync(opcoes))).assets?.[0];
  if (!item) return { tipo: 'cancelado' };
  const copia = new File(item.uri);
  await copia.move(pasta());
  const video = {
    uri: copia.uri,
    nome: item.fileName || VIDEO_SEM_DADOS.nome,
    tipo: item.mimeType || VIDEO_SEM_DADOS.tipo,
    duracaoMs: item.duration || null,
    bytes: item.fileSize || copia.size || null,
  };
  return { tipo: 'escolhido', video };
}

/** Deletes the app's copy; the one in the phone's library stays. */
export function largarVideo(uri: string): void {
  const copia = new File(uri);
  if (copia.exists) copia.delete();
}
