import { getDocumentAsync } from 'expo-document-picker';
import { Directory, File, Paths } from 'expo-file-system';
import {
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker';
import { calar } from './calar';
import { type DocumentoEscolhido, type OrigemDoDocumento, TIPOS_ACEITES } from './documentos.tipos';

const FOTO: ImagePickerOptions = { mediaTypes: ['images'], quality: 0.7 };

/** The copy lies in a folder of its own, so that one left behind by an app that was killed is found again. */
const pasta = () => new Directory(Paths.cache, 'documentos');

async function guardar(uri: string, nome: string | null, mime: string | null = null): Promise<DocumentoEscolhido> {
  largarDocumento();
  pasta().create();
  const copia = new File(uri);
  await copia.move(pasta());
  return { tipo: 'escolhido', uri: copia.uri, nome, mime };
}

async function fotografia(origem: 'camara' | 'galeria'): Promise<DocumentoEscolhido> {
  const camara = origem === 'camara';
  const { granted } = await (camara ? requestCameraPermissionsAsync() : requestMediaLibraryPermissionsAsync());
  if (!granted) return { tipo: 'semPermissao' };
  const { assets } = await calar(camara ? launchCameraAsync(FOTO) : launchImageLibraryAsync(FOTO));
  return assets?.[0] ? guardar(assets[0].uri, null) : { tipo: 'cancelado' };
}

/** Asks the person for a document: a photo taken now, one of the phone's, or a file. It replaces the one before. */
export async function escolherDocumento(origem: OrigemDoDocumento): Promise<DocumentoEscolhido> {
  if (origem === 'camara' || origem === 'galeria') return fotografia(origem);
  const { assets } = await calar(getDocumentAsync({ type: TIPOS_ACEITES[origem], copyToCacheDirectory: true }));
  return assets?.[0] ? guardar(assets[0].uri, assets[0].name, assets[0].mimeType) : { tipo: 'cancelado' };
}

/** Deletes the app's copy of the document, an identity paper. */
export function largarDocumento(): void {
  if (pasta().exists) pasta().delete();
}
