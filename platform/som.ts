import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Som } from './som.tipos';

/** Sounds are heard on a silenced phone too, and other apps' audio is lowered under them. */
export const prepararSom = (): Promise<void> =>
  setAudioModeAsync({ playsInSilentMode: true, interruptionMode: 'duckOthers' });

/** `ficheiro` is what `require` gives for a sound among the assets. */
export async function carregarSom(ficheiro: number): Promise<Som> {
  const leitor = createAudioPlayer(ficheiro);
  return {
    async tocar() {
      await leitor.seekTo(0);
      leitor.play();
    },
    async largar() {
      // `remove` only takes the sound off the library's list; `release` frees the phone's player.
      leitor.remove();
      leitor.release();
    },
  };
}
