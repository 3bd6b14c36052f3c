import { readFileSync, writeFileSync } from 'node:fs';

export const ORIENTACAO_DA_CAMARA =
  'node_modules/react-native-vision-camera/android/src/main/java/com/mrousavy/camera/core/OrientationManager.kt';

const LUGAR = '    when (targetOrientation) {';
const REMENDO = '    displayListener.onDisplayChanged(android.view.Display.DEFAULT_DISPLAY)\n';

/**
 * The camera's library takes the screen for upright until the display next changes, so a camera that opens on a phone
 * already on its side would have the athlete lying down. This makes it read the display when it starts to listen.
 */
export function remendarCamara(ficheiro = ORIENTACAO_DA_CAMARA): void {
  const fonte = readFileSync(ficheiro, 'utf8');
  if (fonte.includes(REMENDO)) return;
  if (!fonte.includes(LUGAR) || !fonte.includes('val displayListener')) {
    throw new Error(`${ficheiro} mudou: vê se scripts/android/remendarCamara.ts ainda faz falta.`);
  }
  writeFileSync(ficheiro, fonte.replace(LUGAR, REMENDO + LUGAR));
}
