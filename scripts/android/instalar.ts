import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { join, resolve } from 'node:path';
import { configuracao, PASTA_DOS_MODELOS } from '@/app.config';
import { escolher, lerTelemoveis } from './escolhas';
import { garantirModelo } from './garantirModelo';
import { remendarCamara } from './remendarCamara';

const APK = 'android/app/build/outputs/apk/release/app-release.apk';
const WINDOWS = process.platform === 'win32';

const { definicoes, portas, resumo, erros } = escolher(process.env, existsSync);
const config = configuracao(definicoes);
const sdk =
  process.env.ANDROID_HOME ||
  process.env.ANDROID_SDK_ROOT ||
  ['Android/Sdk', 'Library/Android/sdk', 'AppData/Local/Android/Sdk'].map((p) => join(homedir(), p)).find(existsSync);
const adb = join(sdk ?? '', 'platform-tools', WINDOWS ? 'adb.exe' : 'adb');

function parar(...linhas: string[]): never {
  console.error(linhas.join('\n'));
  process.exit(1);
}

/** Tells whether the command went well. */
function correr(comando: string, argumentos: string[], cwd?: string): boolean {
  const env = { ...process.env, ...definicoes, ANDROID_HOME: sdk };
  const { status, error } = spawnSync(comando, argumentos, {
    cwd,
    env,
    stdio: 'inherit',
    shell: WINDOWS && comando !== adb,
  });
  if (error) console.error(error.message);
  return status === 0;
}

function temJava(): boolean {
  const java = process.env.JAVA_HOME ? join(process.env.JAVA_HOME, 'bin', 'java') : 'java';
  return Number(/version "(\d+)/.exec(spawnSync(java, ['-version'], { encoding: 'utf8' }).stderr ?? '')?.[1]) >= 17;
}

function construir(): void {
  // A project made for other settings would keep what they put into it.
  const marca = 'android/.definicoes';
  const pedido = createHash('sha256')
    .update(JSON.stringify(config) + readFileSync('app.config.ts') + readFileSync('package-lock.json'))
    .digest('hex');
  const limpar = existsSync(marca) && readFileSync(marca, 'utf8') === pedido ? [] : ['--clean'];
  if (!correr(resolve('node_modules/.bin/expo'), ['prebuild', '--platform', 'android', '--no-install', ...limpar])) {
    parar('Não foi possível gerar o projeto para Android.');
  }
  writeFileSync(marca, pedido);
  if (!correr(resolve('android', WINDOWS ? 'gradlew.bat' : 'gradlew'), [':app:assembleRelease'], 'android')) {
    parar('O Gradle não conseguiu construir a app.');
  }
  console.log(`\nConstruída: ${APK}`);
}

/** Tells whether all went well on this phone. */
function noTelemovel(serie: string, instalar: boolean): boolean {
  const passo = (feito: string, ...argumentos: string[]) => {
    const correu = correr(adb, ['-s', serie, ...argumentos]);
    console.log(`${serie}: ${correu ? feito : `falhou «adb ${argumentos.join(' ')}»`}`);
    return correu;
  };
  if (!portas.every((p) => passo(`chega à porta ${p} deste computador`, 'reverse', `tcp:${p}`, `tcp:${p}`)))
    return false;
  if (!instalar) return true;
  const atividade = `${config.android?.package}/.MainActivity`;
  return passo('app instalada', 'install', '-r', APK) && passo('app aberta', 'shell', 'am', 'start', '-n', atividade);
}

async function principal(argumentos: string[]): Promise<void> {
  if (argumentos.some((a) => a !== '--ligar')) parar('Usa npm run android, ou npm run android -- --ligar.');
  const soLigar = argumentos.length > 0;
  console.log(`${resumo.join('\n')}\n`);
  if (!sdk || !existsSync(adb))
    erros.push('Falta o Android SDK: instala o Android Studio, ou indica a pasta em ANDROID_HOME.');
  if (!soLigar && !temJava()) erros.push('Falta o Java 17 ou mais recente.');
  if (erros.length) parar(...erros, 'Nada foi construído.');
  if (!soLigar) {
    try {
      await garantirModelo(PASTA_DOS_MODELOS);
      remendarCamara();
    } catch (erro) {
      parar((erro as Error).message, 'Nada foi construído.');
    }
    construir();
  }

  const { prontos, outros } = lerTelemoveis(spawnSync(adb, ['devices'], { encoding: 'utf8' }).stdout ?? '');
  for (const outro of outros) console.error(`Não responde: ${outro}. Autoriza a depuração USB no telemóvel.`);
  if (!prontos.length) parar('Falta um telemóvel: liga-o por cabo, com a depuração USB ativa, e repete.');
  if (prontos.map((serie) => noTelemovel(serie, !soLigar)).includes(false)) process.exitCode = 1;

  for (const porta of portas) {
    await fetch(`http://127.0.0.1:${porta}/`, { signal: AbortSignal.timeout(3000) }).catch(() =>
      console.log(`Falta o servidor: nada responde na porta ${porta}. Corre npm start noutro terminal.`),
    );
  }
  if (portas.length) console.log('Sem o cabo a app trabalha sem rede. Ao voltar a ligá-lo: npm run android -- --ligar');
}

void principal(process.argv.slice(2));
