import type { Cena, DispositivoDeCamara, Processador, Visto } from './camara.tipos';
import type { EntradaNoGoogle } from './google.tipos';
import { EM_INGLES } from './painel.dados';

/**
 * The browser stands in for a phone. What a person would do to the phone (put a finger on the sensor, tap a notice)
 * happens in small panels outside the app; a test sets `telefone` and calls its functions instead.
 */
export interface Telefone {
  /** `perguntar` shows a panel; the others answer at once. */
  biometria: 'perguntar' | 'aceita' | 'recusa' | 'erro' | 'nenhuma';
  permissaoDeAvisos: 'undetermined' | 'granted' | 'denied';
  /** `undetermined` shows a panel. */
  permissaoDeBluetooth: 'undetermined' | 'granted' | 'denied';
  /** False is a build that can join a Bluetooth room, but not make one. */
  moduloDeAnfitriao: boolean;
  /** `perguntar` shows a panel; the others answer at once. A text is the address of the account that signs in. */
  google: 'perguntar' | 'erro' | (string & {}) | EntradaNoGoogle;
  /** What the live camera shows: the computer's own, a drawn figure, or the frames of `guiao`. `perguntar` shows a panel. */
  camara: 'perguntar' | 'real' | 'recusada' | 'figura' | 'guiao';
  /** Another list plays from its start. */
  guiao: readonly Cena[];
  /** The phone's cameras, in place of those that the browser reports. */
  camaras: DispositivoDeCamara[] | null;
  /** Null while the camera is off. `entregar` hands in one frame at once. */
  detetor: { processador: Processador; entregar(visto: Visto): void } | null;
  /** Capabilities that fail when used, as a broken library would. */
  falhas: { segredos?: boolean; biometria?: boolean };
  /** How often the app was asked to keep its content out of screenshots; 0 when captures are allowed. */
  capturaBloqueada: boolean;
  barraEscondida: boolean;
  /** True while the screen in front may turn with the phone. */
  podeRodar: boolean;
  /** The tags under which the display is kept on; empty when it may go off. */
  acordado: string[];
  /** The texts that were sent from the share panel since the app started. */
  partilhados: string[];
  /** The addresses of the downloaded files that the app has not deleted yet, by name. */
  descargas: Record<string, string>;
  /** The app's copies of chosen clips that it has not deleted yet. */
  videos: string[];
  /** The sounds that are loaded, and those played since the app started, by the names of their files. */
  sons: { carregados: string[]; tocados: string[] };
  /** How long the waits of the drills last, against a real phone's; a test or a benchmark shortens them. */
  ritmo: number;
  /** False starts the app without its splash. */
  splash: boolean;
  /** How many times their normal size its letters have. */
  letra: number;
  /** True until the start has opened the account's records, or has failed to. */
  aAbrirRegistos: boolean;
}

const CHAVE = 'telefone';

function lido(): Partial<Telefone> {
  try {
    return JSON.parse(localStorage.getItem(CHAVE) ?? '{}');
  } catch {
    return {};
  }
}

const inicial: Telefone = {
  biometria: 'perguntar',
  permissaoDeAvisos: 'undetermined',
  permissaoDeBluetooth: 'undetermined',
  moduloDeAnfitriao: true,
  google: 'perguntar',
  camara: 'perguntar',
  guiao: [],
  camaras: null,
  detetor: null,
  capturaBloqueada: false,
  barraEscondida: false,
  podeRodar: false,
  acordado: [],
  ritmo: 1,
  splash: true,
  letra: 1,
  aAbrirRegistos: true,
  ...lido(),
  falhas: {},
  partilhados: [],
  descargas: {},
  sons: { carregados: [], tocados: [] },
  videos: [],
};

const pagina = globalThis as { telefone?: Partial<Telefone> };

/** What a test sets before the page loads (`globalThis.telefone`) wins over what the phone remembers. */
export const telefone: Telefone = Object.assign(inicial, pagina.telefone);
pagina.telefone = telefone;

/** Keeps what a phone would keep when the app is closed. */
export function lembrar(): void {
  const { biometria, permissaoDeAvisos, permissaoDeBluetooth, letra } = telefone;
  localStorage.setItem(CHAVE, JSON.stringify({ biometria, permissaoDeAvisos, permissaoDeBluetooth, letra }));
}

/** A text of the phone's own in the app's language; the app's texts are in it already. */
export const naLingua = (texto: string): string =>
  (document.documentElement.lang === 'en' && EM_INGLES[texto]) || texto;

/** A panel of the phone's own, above the app: a text and its answers. */
export function painel<T>(titulo: string, texto: string, respostas: { rotulo: string; valor: T }[]): Promise<T> {
  return new Promise((resolve) => {
    const caixa = document.createElement('div');
    caixa.setAttribute('role', 'dialog');
    caixa.setAttribute('aria-label', naLingua(titulo));
    caixa.style.cssText =
      'position:fixed;left:12px;right:12px;bottom:12px;z-index:99999;max-width:420px;margin:0 auto;padding:18px;' +
      'border-radius:20px;background:#2b2d30;color:#fff;font:15px system-ui;box-shadow:0 12px 40px #0009';
    const cabeca = document.createElement('strong');
    cabeca.textContent = naLingua(titulo);
    const corpo = document.createElement('p');
    corpo.textContent = naLingua(texto);
    corpo.style.cssText = 'white-space:pre-wrap;max-height:60vh;overflow:auto';
    caixa.append(cabeca, corpo);
    for (const { rotulo, valor } of respostas) {
      const botao = document.createElement('button');
      botao.type = 'button';
      botao.textContent = naLingua(rotulo);
      botao.style.cssText =
        'margin:0 8px 8px 0;padding:10px 16px;border:0;border-radius:12px;background:#4b4f55;color:#fff;font:inherit';
      botao.onclick = () => {
        caixa.remove();
        resolve(valor);
      };
      caixa.append(botao);
    }
    document.body.append(caixa);
  });
}
