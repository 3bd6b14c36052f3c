// After `expo prebuild`: fails unless the app asks for exactly the permissions of this list. It reads the generated
// manifest and those of the native packages, which Gradle merges into it; not those of what Gradle itself downloads.
import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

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

/** The Android folders of the packages that get linked into the app. */
function pastasNativas(): string[] {
  const perguntar = (comando: string) =>
    JSON.parse(
      execFileSync(
        process.execPath,
        ['node_modules/expo/bin/autolinking', comando, '--platform', 'android', '--json'],
        {
          encoding: 'utf8',
        },
      ),
    );
  const doExpo: { projects: { sourceDir: string }[] }[] = perguntar('resolve').modules;
  const outros: { platforms: { android: { sourceDir: string } } }[] = Object.values(
    perguntar('react-native-config').dependencies,
  );
  return [...doExpo.flatMap((m) => m.projects), ...outros.map((m) => m.platforms.android)].map((p) => p.sourceDir);
}

const GERADO = 'android/app/src/main/AndroidManifest.xml';
const dosPacotes = pastasNativas().flatMap(
  (pasta) =>
    // A package with both builds with the newer one.
    ['AndroidManifestNew.xml', 'AndroidManifest.xml'].map((nome) => join(pasta, 'src/main', nome)).find(existsSync) ??
    [],
);
const pedidas = new Map(
  [...dosPacotes, GERADO].flatMap((onde) => permissoesDe(onde).map(({ nome }) => [nome, onde] as const)),
);
for (const { nome, retirada } of permissoesDe(GERADO)) if (retirada) pedidas.delete(nome);

const faltas = [
  ...[...pedidas]
    .filter(([nome]) => !(nome in PRECISAS))
    .map(([nome, onde]) => `A mais: ${nome}, em ${onde}. Junta-a a esta lista, ou às DISPENSADAS de app.config.ts.`),
  ...Object.entries(PRECISAS)
    .filter(([nome]) => !pedidas.has(nome))
    .map(([nome, razao]) => `Em falta: ${nome} (${razao}).`),
];
console.log(faltas.join('\n') || `A app pede as ${pedidas.size} permissões da lista, e mais nenhuma.`);
process.exitCode = faltas.length ? 1 : 0;
