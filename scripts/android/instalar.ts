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
const sdk = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  ...['Android/Sdk', 'Library/Android/sdk', 'AppData/Local/Android/Sdk'].map((p) => join(homedir(), p)),
].find((pasta) => pasta && existsSync(join(pasta, 'platform-tools', programa('adb'))));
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
  // A project made for other settings would keep what they put into it.
  const marca = 'android/.definicoes';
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
    parar('Não foi possível gerar o projeto para Android.');
  }
  writeFileSync(marca, digital);

  console.log(`\nA construir para ${processadores.join(', ')}…`);
  const gradle = ['-jar', 'gradle/wrapper/gradle-wrapper.jar', ':app:assembleRelease'];
  const { status } = executar(java?.caminho ?? '', [...gradle, `-PreactNativeArchitectures=${processadores}`], {
    cwd: 'android',
    ambiente: { ...definicoes, ...ambiente },
  });
  if (status !== 0) parar('O Gradle não conseguiu construir a app.', ...avisos);
  console.log(`\nConstruída: ${APK}`);
}

/** Tells whether all went well on this phone. */
function noTelemovel(serie: string, instalar: boolean): boolean {
  const passo = (feito: string, ...argumentos: string[]) => {
    const correu = executar(adb, ['-s', serie, ...argumentos]).status === 0;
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
  const maquina = procurarMaquina();
  if (!soLigar || !sdk) erros.push(...maquina.erros);
  if (erros.length) parar(...erros, 'Nada foi construído.');
  if (!soLigar) {
    for (const aviso of maquina.avisos) console.warn(aviso);
    try {
      await garantirModelo(PASTA_DOS_MODELOS);
      remendarPacotes();
    } catch (erro) {
      parar((erro as Error).message, 'Nada foi construído.');
    }
    construir(maquina);
  }

  const telemoveis = procurarTelemoveis();
  const prontos = telemoveis.filter(estaPronto);
  for (const telemovel of telemoveis) if (!estaPronto(telemovel)) console.warn(porqueEspera(telemovel));
  if (!prontos.length) {
    console.warn('Falta um telemóvel: liga-o por cabo, com a depuração USB ativa, e repete.');
    if (soLigar) process.exitCode = 1;
    return;
  }
  if (prontos.map(({ serie }) => noTelemovel(serie, !soLigar)).includes(false)) process.exitCode = 1;

  for (const porta of portas) {
    await fetch(`http://127.0.0.1:${porta}/`, { signal: AbortSignal.timeout(3000) }).catch(() =>
      console.log(`Falta o servidor: nada responde na porta ${porta}. Corre npm start noutro terminal.`),
    );
  }
  if (portas.length) console.log('Sem o cabo a app trabalha sem rede. Ao voltar a ligá-lo: npm run android -- --ligar');
}

void principal(process.argv.slice(2));
