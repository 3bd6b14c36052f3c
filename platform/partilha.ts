import { File } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import { calar } from './calar';

/** Offers a text to the phone's other apps. Android doesn't tell whether it was sent. */
export async function partilharTexto(texto: string): Promise<void> {
  await Share.share({ message: texto });
}

export const podePartilharFicheiros = (): Promise<boolean> => isAvailableAsync();

/** Android's flag that lets the app that is opened read the file. */
const PODE_LER = 1;

/**
 * Opens a file in an app that shows it, or offers it to the phone's other apps where none does. It returns when that
 * app or the sheet closes, or sooner: the file may still be read later.
 */
export async function partilharFicheiro(uri: string, mime: string, titulo: string): Promise<void> {
  const ficheiro = { data: new File(uri).contentUri, type: mime, flags: PODE_LER };
  await startActivityAsync('android.intent.action.VIEW', ficheiro).catch(() =>
    calar(shareAsync(uri, { mimeType: mime, dialogTitle: titulo })),
  );
}
