import { Share } from 'react-native';

/** Offers a text to the phone's other apps. Android doesn't tell whether it was sent. */
export async function partilharTexto(texto: string): Promise<void> {
  await Share.share({ message: texto });
}
