export interface Java {
  versao: string;
  /** The program itself. */
  caminho: string;
  /** The folder that Java takes for its own. */
  casa: string;
  /** Linux has packages that only run programs; with one of them Gradle starts, and then fails. */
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
  /** What may make it fail, or takes something of the person. */
  avisos: string[];
}

const PROCESSADORES = ['arm64-v8a', 'armeabi-v7a', 'x86', 'x86_64'];
/** What the longest paths that CMake makes below the project leave of the 260 characters that Windows takes. */
const MAX_PASTA = 35;

/** `1.8.0_402` is Java 8, as all were counted before 9. */
export const serve = ({ versao, compila }: Java) => {
  const maior = Number.parseInt(versao.replace(/^1\./, ''), 10);
  return compila && maior >= 17 && maior <= 21;
};

export const estaPronto = ({ estado }: Telemovel) => estado === 'device';

/** What a phone that isn't ready waits for. */
export function porqueEspera({ serie, estado }: Telemovel): string {
  if (estado === 'unauthorized') return `${serie} espera por ti: aceita no telemóvel a depuração USB.`;
  if (estado.startsWith('no permissions')) {
    return `${serie}: o Linux não deixa usá-lo sem uma regra udev. Em Debian ou Ubuntu: sudo apt-get install android-sdk-platform-tools-common.`;
  }
  return `${serie} não responde (${estado}): desliga o cabo e volta a ligá-lo.`;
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
      .map(({ versao, caminho, compila }) => `o ${versao} em ${caminho}${compila ? '' : ', sem compilador'}`)
      .join('; ');
    erros.push(
      `Falta um Java da versão 17 à 21: ${outros ? `há só ${outros}` : 'não há nenhum'}. Instala um JDK 17, como o de https://adoptium.net/temurin/releases/?version=17; ${
        javaHomeErrado
          ? `JAVA_HOME tem de indicar a pasta que contém a «bin» dele, e em «${javaHomeErrado}» não há nenhum.`
          : 'se ficar numa pasta fora do comum, indica-a em JAVA_HOME.'
      }`,
    );
  }
  if (!sdk) {
    erros.push(
      'Falta o Android SDK: instala o Android Studio e abre-o uma vez, porque só então o descarrega. Se já o tens noutra pasta, indica-a em ANDROID_HOME.',
    );
  } else {
    if (!licencaAceite)
      avisos.push('As licenças do Android SDK estão por aceitar: fá-lo no SDK Manager do Android Studio.');
    if (windows && sdk.includes(' ')) {
      avisos.push(`O caminho do Android SDK tem um espaço, que o NDK não aceita: muda «${sdk}» para outra pasta.`);
    }
  }
  if (windows && pasta.length > MAX_PASTA) {
    avisos.push(
      `O caminho do projeto tem ${pasta.length} caracteres. Acima de ${MAX_PASTA} o CMake costuma acabar em «Filename longer than 260 characters»: muda-o para uma pasta como C:\\app.`,
    );
  }
  avisos.push(...telemoveis.filter((telemovel) => !estaPronto(telemovel)).map(porqueEspera));
  if (!prontos.length) avisos.push('Sem um telemóvel pronto, a app fica construída e por instalar.');
  if (!jaConstruida) avisos.push('A primeira construção demora, e descarrega vários GB.');

  return {
    java,
    // What Java prints about options from the environment fails the step of CMake.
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
