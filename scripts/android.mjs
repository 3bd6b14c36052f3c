// `npm run android`: builds and installs the app on a connected phone or emulator.

import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { binario, correr, instalar } from './comum.mjs';

const sdk = process.env.ANDROID_HOME ?? process.env.ANDROID_SDK_ROOT ?? join(process.env.HOME ?? '', 'Android', 'Sdk');
const java = spawnSync('java', ['-version'], { encoding: 'utf8' });
const falta = [];
if (!existsSync(join(sdk, 'platform-tools'))) {
  falta.push('o Android SDK (instala o Android Studio, ou indica a pasta do SDK em ANDROID_HOME)');
}
if (!(Number(/version "(\d+)/.exec(java.stderr ?? '')?.[1]) >= 17)) falta.push('o Java 17 ou mais recente');
if (falta.length > 0) {
  console.error(`Para construir a app para um telemóvel falta ${falta.join(' e ')}.`);
  process.exit(1);
}
instalar();

// Another edition is another app: its project is made anew.
const edicao = process.env.PRODUTO ?? 'orvel_quane';
const marca = 'android/.edicao';
const aMesma = existsSync(marca) && readFileSync(marca, 'utf8') === edicao;
correr(binario('expo'), ['prebuild', '--platform', 'android', '--no-install', ...(aMesma ? [] : ['--clean'])]);
writeFileSync(marca, edicao);
correr(binario('expo'), ['run:android', ...process.argv.slice(2)], { ANDROID_HOME: sdk });
