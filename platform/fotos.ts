import { launchImageLibraryAsync, requestMediaLibraryPermissionsAsync } from 'expo-image-picker';
import { calar } from './calar';
import type { FotoEscolhida, PedidoDeFoto } from './fotos.tipos';
import { arrumarSeletor } from './seletor';

/** Asks the person for one of the phone's pictures. */
export async function escolherFoto({ qualidade, quadrada }: PedidoDeFoto): Promise<FotoEscolhida> {
  const { granted } = await requestMediaLibraryPermissionsAsync();
  if (!granted) return { tipo: 'semPermissao' };
  const { assets } = await calar(
    launchImageLibraryAsync({
      mediaTypes: ['images'],
      quality: qualidade,
      allowsEditing: quadrada,
      aspect: [1, 1],
    }),
  );
  return assets?.[0] ? { tipo: 'escolhida', uri: assets[0].uri } : { tipo: 'cancelada' };
}

/** Each step of the picker has left a copy beside this one: they go too. */
export const largarFoto = (_uri: string): void => arrumarSeletor();
