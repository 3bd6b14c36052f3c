import { isAvailableAsync, shareAsync } from 'expo-sharing';
import { Share } from 'react-native';

/** Offers a text to the phone's other apps. Android doesn't tell whether it was sent. */
export async function partilharTexto(texto: string): Promise<void> {
  await Share.share({ message: texto });
}

export const podePartilharFicheiros = (): Promise<boolean> => isAvailableAsync();

/** Offers a file to the phone's other apps. It returns when the sheet closes: the app chosen may read the file later. */
export async function partilharFicheiro(uri: string, mime: string, titulo: string): Promise<void> {
  await shareAsync(uri, { mimeType: mime, dialogTitle: titulo });
}
