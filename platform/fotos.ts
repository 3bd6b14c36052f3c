import { Directory, File, Paths } from 'expo-file-system';
import { launchImageLibraryAsync, requestMediaLibraryPermissionsAsync } from 'expo-image-picker';
import type { FotoEscolhida, PedidoDeFoto } from './fotos.tipos';

/** The picker leaves a copy of each of its steps here. */
const doSeletor = () => new Directory(Paths.cache, 'ImagePicker');

/** Asks the person for one of the phone's pictures. */
export async function escolherFoto({ qualidade, quadrada }: PedidoDeFoto): Promise<FotoEscolhida> {
  const { granted } = await requestMediaLibraryPermissionsAsync();
  if (!granted) return { tipo: 'semPermissao' };
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    quality: qualidade,
    allowsEditing: quadrada,
    aspect: [1, 1],
  });
  if (!assets?.[0]) return { tipo: 'cancelada' };
  const pasta = new Directory(Paths.cache, 'fotos');
  pasta.create({ idempotent: true });
  const foto = new File(assets[0].uri);
  await foto.move(pasta);
  if (doSeletor().exists) doSeletor().delete();
  return { tipo: 'escolhida', uri: foto.uri };
}

export function largarFoto(uri: string): void {
  const foto = new File(uri);
  if (foto.exists) foto.delete();
}
