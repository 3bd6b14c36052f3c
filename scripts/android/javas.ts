import { existsSync, readdirSync, realpathSync } from 'node:fs';
import { homedir } from 'node:os';
import { dirname, join } from 'node:path';
import { executar, noCaminho } from '../comum.mjs';
import { type Java, serve } from './maquina';

const WINDOWS = process.platform === 'win32';
/** The name of a program's file. */
export const programa = (nome: string) => (WINDOWS ? `${nome}.exe` : nome);
const emCasa = (...pastas: string[]) => pastas.map((pasta) => join(homedir(), pasta));
const emProgramas = (...pastas: string[]) =>
  pastas.map((pasta) => join(process.env.ProgramFiles ?? 'C:\\Program Files', pasta));

/** Where Android Studio and the usual installers put their Java. */
const INSTALADOS = [
  '/Applications/Android Studio.app/Contents/jbr',
  '/opt/android-studio/jbr',
  '/usr/local/android-studio/jbr',
  '/snap/android-studio/current/jbr',
  ...emCasa('Applications/Android Studio.app/Contents/jbr', 'AppData/Local/Programs/Android Studio/jbr'),
  ...emCasa('android-studio/jbr', '.local/share/JetBrains/Toolbox/apps/android-studio/jbr'),
  ...emProgramas('Android/Android Studio/jbr', 'Eclipse Adoptium', 'Microsoft', 'Java'),
  '/usr/lib/jvm',
  '/Library/Java/JavaVirtualMachines',
  '/opt/homebrew/opt/openjdk@17',
  '/usr/local/opt/openjdk@17',
  ...emCasa('.jdks', '.gradle/jdks', '.sdkman/candidates/java', 'Library/Java/JavaVirtualMachines'),
];

/** The `java` of this folder, or those of the folders in it: Gradle's lie as deep as `adoptium-17/jdk-17/Contents/Home`. */
function dentroDe(pasta: string, niveis = 4): string[] {
  const java = join(pasta, 'bin', programa('java'));
  if (existsSync(java)) return [java];
  if (!niveis) return [];
  try {
    return readdirSync(pasta).flatMap((nome) => dentroDe(join(pasta, nome), niveis - 1));
  } catch {
    // The folder isn't there, is a file, or is somebody else's.
    return [];
  }
}

function verJava(caminho: string): Java[] {
  const { stdout, stderr } = executar(caminho, ['-XshowSettings:properties', '-version'], { stdio: 'pipe' });
  const resposta = `${stdout}${stderr}`;
  const versao = /version "([^"]+)"/.exec(resposta)?.[1];
  const casa = /java\.home = (.+?)\s*$/m.exec(resposta)?.[1] ?? dirname(dirname(caminho));
  return versao ? [{ versao, caminho, casa, compila: existsSync(join(casa, 'bin', programa('javac'))) }] : [];
}

/** What `JAVA_HOME` names, if there is no Java in it. */
export function javaHomeErrado(): string | undefined {
  const { JAVA_HOME: pasta } = process.env;
  return pasta && !dentroDe(pasta).length ? pasta : undefined;
}

/** Looks at each Java of this computer, that of `JAVA_HOME` first, until one will do. */
export function procurarJavas(instalados: readonly string[] = INSTALADOS): Java[] {
  const daVariavel = process.env.JAVA_HOME ? dentroDe(process.env.JAVA_HOME) : [];
  const candidatos = [...daVariavel, ...noCaminho(programa('java')), ...instalados.flatMap((p) => dentroDe(p))];
  const vistos = new Set<string>();
  const javas: Java[] = [];
  for (const caminho of candidatos) {
    if (javas.some(serve)) break;
    // One Java often has several names.
    const verdadeiro = existsSync(caminho) && realpathSync(caminho);
    if (!verdadeiro || vistos.has(verdadeiro)) continue;
    vistos.add(verdadeiro);
    javas.push(...verJava(caminho));
  }
  return javas;
}
