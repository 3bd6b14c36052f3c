/*
 * Builds the release APK and puts it on the phones connected by cable, or with `--ligar` only
 * forwards the ports to them again. The settings, the SDK folder and the path of adb are worked
 * out once, as the module loads, and the functions below share them. `principal` gathers the
 * errors of the settings and of the computer and stops before anything is changed; then come the
 * model, the patches, the native project and Gradle, and last the phones. Each step of the build
 * relies on the one before it, and `parar` ends the process at the first that fails.
 */
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { configuracao, PASTA_DOS_MODELOS } from '@/app.config';
import { executar, RAIZ } from '../comum.mjs';
import { escolher } from './escolhas';
import { garantirModelo } from './garantirModelo';
import { javaHomeErrado, procurarJavas, programa } from './javas';
import { estaPronto, lerTelemoveis, porqueEspera, type Telemovel, verMaquina } from './maquina';
import { remendarPacotes } from './remendos';

const APK = 'android/app/build/outputs/apk/release/app-release.apk';
const WINDOWS = process.platform === 'win32';

const { definicoes, portas, resumo, erros } = escolher(process.env, existsSync);
const config = configuracao(definicoes);
/**
 * The first folder that really holds adb wins, so a variable that names a wrong or deleted folder
 * is passed over for the next candidate.
 */
const sdk = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  ...['Android/Sdk', 'Library/Android/sdk', 'AppData/Local/Android/Sdk'].map((p) => join(homedir(), p)),
].find((pasta) => pasta && existsSync(join(pasta, 'platform-tools', programa('adb'))));
/**
 * Without an SDK this is only a relative path that leads nowhere, so `sdk` must be checked before
 * adb is run.
 */
const adb = join(sdk ?? '', 'platform-tools', programa('adb'));

function parar(...linhas: string[]): never {
  console.error(linhas.join('\n'));
  process.exit(1);
}

/** What a program says, on either of its outputs. */
function perguntar(comando: string, ...argumentos: string[]): string {
  const { stdout, stderr } = executar(comando, argumentos, { stdio: 'pipe' });
  return `${stdout}${stderr}`;
}

function procurarTelemoveis(): Telemovel[] {
  return lerTelemoveis(perguntar(adb, 'devices')).map((telemovel) => {
    // Only a phone in the state `device` is asked for its processor; the others keep that field
    // undefined and are still listed, so that their owner can be told what they wait for.
    if (!estaPronto(telemovel)) return telemovel;
    const processador = perguntar(adb, '-s', telemovel.serie, 'shell', 'getprop', 'ro.product.cpu.abi').trim();
    return { ...telemovel, processador };
  });
}

const procurarMaquina = () =>
  verMaquina({
    javas: procurarJavas(),
    javaHomeErrado: javaHomeErrado(),
    sdk,
    licencaAceite: existsSync(join(sdk ?? '', 'licenses/android-sdk-license')),
    telemoveis: sdk ? procurarTelemoveis() : [],
    windows: WINDOWS,
    pasta: RAIZ,
    jaConstruida: existsSync(APK),
  });

function construir({ java, ambiente, processadores, avisos }: ReturnType<typeof verMaquina>): void {
  // The native project is made anew when its settings change: it would keep what the former ones put into it.
  const marca = 'android/.definicoes';
  // The digest covers the resolved settings and the files that shape the native project. A changed
  // byte in any of these gives another digest, and the project is then generated with `--clean`.
  const pedido = createHash('sha256').update(JSON.stringify(config));
  for (const ficheiro of ['app.config.ts', 'scripts/android/projeto.ts', 'package.json', 'package-lock.json']) {
    pedido.update(readFileSync(ficheiro));
  }
  const digital = pedido.digest('hex');
  const mesmo = existsSync(marca) && readFileSync(marca, 'utf8') === digital;
  // Without its mark, a project that was left half made is made anew.
  rmSync(marca, { force: true });
  const preparar = ['prebuild', '--platform', 'android', '--no-install', mesmo ? '--no-clean' : '--clean'];
  if (executar('expo', preparar, { ambiente: { ...definicoes, ...ambiente } }).status !== 0) {
    parar('The project for Android could not be generated.');
  }
  // Reached only when the generation went well, as `parar` doesn't return.
  writeFileSync(marca, digital);

  console.log(`\nBuilding for ${processadores.join(', ')}…`);
  const gradle = ['-jar', 'gradle/wrapper/gradle-wrapper.jar', ':app:assembleRelease'];
  // An array in a template string is joined by commas without spaces, so two processors become
  // `arm64-v8a,x86_64`. `java` is set by now: without one `principal` has stopped on the errors of
  // `verMaquina`.
  const { status } = executar(java?.caminho ?? '', [...gradle, `-PreactNativeArchitectures=${processadores}`], {
    cwd: 'android',
    ambiente: { ...definicoes, ...ambiente },
  });
  if (status !== 0) parar('Gradle could not build the app.', ...avisos);
  console.log(`\nBuilt: ${APK}`);
}

/** Tells whether all went well on this phone. */
function noTelemovel(serie: string, instalar: boolean): boolean {
  const passo = (feito: string, ...argumentos: string[]) => {
    const correu = executar(adb, ['-s', serie, ...argumentos]).status === 0;
    console.log(`${serie}: ${correu ? feito : `“adb ${argumentos.join(' ')}” failed`}`);
    return correu;
  };
  // After this, `localhost:8080` on the phone leads to port 8080 of this computer. `every` stops
  // at the first port that fails, and the app is then not installed on this phone; with no ports
  // it passes at once.
  if (!portas.every((p) => passo(`reaches port ${p} of this computer`, 'reverse', `tcp:${p}`, `tcp:${p}`)))
    return false;
  if (!instalar) return true;
  const atividade = `${config.android?.package}/.MainActivity`;
  // `-r` replaces an installed app and keeps its data. The app is opened only if the installation
  // went well.
  return passo('app installed', 'install', '-r', APK) && passo('app opened', 'shell', 'am', 'start', '-n', atividade);
}

async function principal(argumentos: string[]): Promise<void> {
  if (argumentos.some((a) => a !== '--ligar')) parar('Use npm run android, or npm run android -- --ligar.');
  const soLigar = argumentos.length > 0;
  console.log(`${resumo.join('\n')}\n`);
  const maquina = procurarMaquina();
  // Forwarding ports needs adb but no Java, so with `--ligar` the computer's errors count only if
  // the SDK is missing. Errors in the settings stop both ways of running.
  if (!soLigar || !sdk) erros.push(...maquina.erros);
  if (erros.length) parar(...erros, 'Nothing was built.');
  if (!soLigar) {
    for (const aviso of maquina.avisos) console.warn(aviso);
    try {
      await garantirModelo(PASTA_DOS_MODELOS);
      remendarPacotes();
    } catch (erro) {
      parar((erro as Error).message, 'Nothing was built.');
    }
    construir(maquina);
  }

  // Looked up again, because phones may have been plugged in, unlocked or taken away during the
  // build.
  const telemoveis = procurarTelemoveis();
  const prontos = telemoveis.filter(estaPronto);
  for (const telemovel of telemoveis) if (!estaPronto(telemovel)) console.warn(porqueEspera(telemovel));
  // A build without a phone still counts as a success; with `--ligar` the phone was the whole
  // point, so the exit code is 1.
  if (!prontos.length) {
    console.warn('A phone is missing: connect it by cable, with USB debugging on, and try again.');
    if (soLigar) process.exitCode = 1;
    return;
  }
  // `map` goes through all the phones before the results are looked at, so one that fails doesn't
  // keep the next from its turn.
  if (prontos.map(({ serie }) => noTelemovel(serie, !soLigar)).includes(false)) process.exitCode = 1;

  for (const porta of portas) {
    // Any answer will do, even an error page, since `fetch` rejects only when nothing answers
    // properly within the 3 seconds. A missing server is reported and leaves the exit code as it
    // is.
    await fetch(`http://127.0.0.1:${porta}/`, { signal: AbortSignal.timeout(3000) }).catch(() =>
      console.log(`The server is missing: nothing answers on port ${porta}. Run npm start in another terminal.`),
    );
  }
  if (portas.length)
    console.log(
      'Without the cable the app works as without a network. After plugging it in again: npm run android -- --ligar',
    );
}

void principal(process.argv.slice(2));
