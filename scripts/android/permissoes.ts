import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** The permissions that the app asks for, with what each is for. It may ask for no others. */
const PRECISAS: Record<string, string> = {
  INTERNET: 'the service',
  ACCESS_NETWORK_STATE: 'noticing that the network is back',
  POST_NOTIFICATIONS: 'notices',
  RECEIVE_BOOT_COMPLETED: 'reminders that outlast a restart',
  USE_BIOMETRIC: 'the lock',
  USE_FINGERPRINT: 'the lock, before Android 9',
  CAMERA: 'the photo of a document, and the drills in front of the camera',
  MODIFY_AUDIO_SETTINGS: 'the sound library sets the audio mode before it plays',
  READ_EXTERNAL_STORAGE: 'choosing a picture, before Android 13',
  WRITE_EXTERNAL_STORAGE: 'the same: the picker asks for both',
  DETECT_SCREEN_CAPTURE: 'the library that blocks screenshots registers for them as it starts',
  BLUETOOTH_SCAN: 'finding a room',
  BLUETOOTH_CONNECT: 'joining it',
  BLUETOOTH_ADVERTISE: 'hosting one',
  BLUETOOTH: 'rooms, before Android 12',
  BLUETOOTH_ADMIN: 'rooms, before Android 12',
  ACCESS_FINE_LOCATION: 'finding a room, before Android 12',
  ACCESS_COARSE_LOCATION: 'the same: the Bluetooth library declares both',
};

function permissoesDe(manifesto: string): { nome: string; retirada: boolean }[] {
  const xml = readFileSync(manifesto, 'utf8').replace(/<!--.*?-->/gs, '');
  return [...xml.matchAll(/<uses-permission[^>]*android:name="([^"]+)"[^>]*>/g)].map(([marca, nome = '']) => ({
    nome: nome.replace('android.permission.', ''),
    retirada: marca.includes('tools:node="remove"'),
  }));
}

/**
 * Where the app asks for more or less than the list. It reads the generated manifest and those of the native packages,
 * which Gradle merges into it; not those of what Gradle itself downloads.
 */
export function verPermissoes(gerado: string, pastasNativas: readonly string[]): string[] {
  const dosPacotes = pastasNativas.flatMap(
    (pasta) =>
      // A package with both manifests builds with the newer one.
      ['AndroidManifestNew.xml', 'AndroidManifest.xml'].map((nome) => join(pasta, 'src/main', nome)).find(existsSync) ??
      [],
  );
  const pedidas = new Map(
    [...dosPacotes, gerado].flatMap((onde) => permissoesDe(onde).map(({ nome }) => [nome, onde] as const)),
  );
  for (const { nome, retirada } of permissoesDe(gerado)) if (retirada) pedidas.delete(nome);
  return [
    ...[...pedidas]
      .filter(([nome]) => !(nome in PRECISAS))
      .map(
        ([nome, onde]) => `Permissão a mais: ${nome}, em ${onde}. Junta-a à lista, ou às DISPENSADAS de app.config.ts.`,
      ),
    ...Object.entries(PRECISAS)
      .filter(([nome]) => !pedidas.has(nome))
      .map(([nome, razao]) => `Permissão em falta: ${nome} (${razao}).`),
  ];
}
