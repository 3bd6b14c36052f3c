// `npm run android`: builds and installs the app on a connected phone or emulator.

import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { binario, correr, instalar } from './comum.mjs';

const sdk = process.env.ANDROID_HOME ?? process.env.ANDROID_SDK_ROOT ?? join(process.env.HOME ?? '', 'Android', 'Sdk');
const falta = [];
if (!existsSync(join(sdk, 'platform-tools'))) {
  falta.push('o Android SDK (instala o Android Studio, ou indica a pasta do SDK em ANDROID_HOME)');
}
if (spawnSync('java', ['-version'], { stdio: 'ignore' }).status !== 0) falta.push('o Java 17 ou mais recente');
if (falta.length > 0) {
  console.error(`Para construir a app para um telemóvel falta ${falta.join(' e ')}.`);
  process.exit(1);
}
instalar();
correr(binario('expo'), ['run:android', ...process.argv.slice(2)], { ANDROID_HOME: sdk });
