import { Linking } from 'react-native';

/** Hands an address (`https:`, `mailto:`) to the phone's app for it. It fails when the phone has none. */
export async function abrirLigacao(endereco: string): Promise<void> {
  await Linking.openURL(endereco);
}
