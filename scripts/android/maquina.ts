export interface Java {
  versao: string;
  /** The program itself. */
  caminho: string;
  /** The folder that Java takes for its own. */
  casa: string;
  /** Whether it has a compiler: on a Linux package that only runs programs Gradle starts, and then fails. */
  compila: boolean;
}

export interface Telemovel {
  serie: string;
  /** `device` when it is ready, in the words of `adb devices`. */
  estado: string;
  processador?: string;
}

interface Achado {
  /** In the order in which they are preferred. */
  javas: readonly Java[];
  javaHomeErrado?: string | undefined;
  sdk?: string | undefined;
  licencaAceite: boolean;
  telemoveis: readonly Telemovel[];
  windows: boolean;
  /** Where the project lies. */
  pasta: string;
  jaConstruida: boolean;
}

interface Maquina {
  /** The Java to build with; without one there is a reason in `erros`. */
  java: Java | undefined;
  /** What the build needs in its environment, and what must not be there. */
  ambiente: Record<string, string | undefined>;
  processadores: readonly string[];
  /** What stops the build. */
  erros: string[];
  /** What may make the build fail, or will cost the person something, like a long download. */
  avisos: string[];
}

const PROCESSADORES = ['arm64-v8a', 'armeabi-v7a', 'x86', 'x86_64'];
/** How long the project's own path may be on Windows, which takes 260 characters: CMake makes long ones below it. */
const MAX_PASTA = 35;

/** Whether the build can use this Java. `1.8.0_402` is a Java 8, as all were counted before 9. */
export const serve = ({ versao, compila }: Java) => {
  const maior = Number.parseInt(versao.replace(/^1\./, ''), 10);
  return compila && maior >= 17 && maior <= 21;
};

export const estaPronto = ({ estado }: Telemovel) => estado === 'device';

/** What a phone that isn't ready waits for. */
export function porqueEspera({ serie, estado }: Telemovel): string {
  if (estado === 'unauthorized') return `${serie} waits for you: allow USB debugging on the phone.`;
  if (estado.startsWith('no permissions')) {
    return `${serie}: Linux doesn't let you use it without a udev rule. On Debian or Ubuntu: sudo apt-get install android-sdk-platform-tools-common.`;
  }
  return `${serie} doesn't answer (${estado}): take the cable out and put it in again.`;
}

/** Decides from what was found on this computer whether the app can be built, and how. */
export function verMaquina({
  javas,
  javaHomeErrado,
  sdk,
  licencaAceite,
  telemoveis,
  windows,
  pasta,
  jaConstruida,
}: Achado): Maquina {
  const java = javas.find(serve);
  const prontos = telemoveis.filter(estaPronto);
  const dosProntos = PROCESSADORES.filter((nome) => prontos.some(({ processador }) => processador === nome));
  const erros: string[] = [];
  const avisos: string[] = [];

  if (!java) {
    const outros = javas
      .map(({ versao, caminho, compila }) => `${versao} in ${caminho}${compila ? '' : ', without a compiler'}`)
      .join('; ');
    erros.push(
      `A Java of version 17 to 21 is missing: ${outros ? `there is only ${outros}` : 'there is none'}. Install a JDK 17, like the one of https://adoptium.net/temurin/releases/?version=17; ${
        javaHomeErrado
          ? `JAVA_HOME must name the folder that holds its “bin”, and in “${javaHomeErrado}” there is none.`
          : 'if it lies in an unusual folder, name that in JAVA_HOME.'
      }`,
    );
  }
  if (!sdk) {
    erros.push(
      'The Android SDK is missing: install Android Studio and open it once, since only then it fetches the SDK. If you have it in another folder, name that in ANDROID_HOME.',
    );
  } else {
    if (!licencaAceite)
      avisos.push("The Android SDK's licences aren't accepted yet: do that in Android Studio's SDK Manager.");
    if (windows && sdk.includes(' ')) {
      avisos.push(
        `The path of the Android SDK has a space, which the NDK doesn't take: move “${sdk}” to another folder.`,
      );
    }
  }
  if (windows && pasta.length > MAX_PASTA) {
    avisos.push(
      `The project's path has ${pasta.length} characters. Above ${MAX_PASTA} CMake mostly ends in “Filename longer than 260 characters”: move it to a folder like C:\\app.`,
    );
  }
  avisos.push(...telemoveis.filter((telemovel) => !estaPronto(telemovel)).map(porqueEspera));
  if (!prontos.length) avisos.push('Without a phone that is ready the app will be built, not installed.');
  if (!jaConstruida) avisos.push('The first build is long, and downloads several GB.');

  return {
    java,
    // With options from the environment Java prints a line about them, over which the step of CMake fails.
    ambiente: {
      ANDROID_HOME: sdk,
      JAVA_HOME: java?.casa,
      _JAVA_OPTIONS: undefined,
      JAVA_TOOL_OPTIONS: undefined,
      JDK_JAVA_OPTIONS: undefined,
    },
    processadores: dosProntos.length ? dosProntos : PROCESSADORES,
    erros,
    avisos,
  };
}

/** Reads what `adb devices` prints. */
export const lerTelemoveis = (saida: string): Telemovel[] =>
  [...saida.matchAll(/^(\S+)\t(.+?)\r?$/gm)].map(([, serie = '', estado = '']) => ({ serie, estado }));
