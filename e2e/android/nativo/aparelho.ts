import type { ExpoConfig } from 'expo/config';

interface Ficheiro {
  conteudo: Buffer;
  mudadoEm: number;
}

/** What outlasts the app. */
export interface Disco {
  segredos: Map<string, string>;
  /** The files of its cache and its own folder, by address. */
  cache: Map<string, Ficheiro>;
  /** Where its databases lie. */
  pasta: string;
}

/** What differs from phone to phone, and from person to person. */
export interface Feitio {
  /** Says no when asked about notices. */
  recusaAvisos: boolean;
  /** Has no app that shows a PDF. */
  semLeitor: boolean;
}

/** What a stand-in may use of the phone around it. */
export interface Aparelho {
  config: ExpoConfig;
  disco: Disco;
  feitio: Feitio;
  /** The link with which the app was started. */
  ligacaoInicial: string | null;
  /** Fails the test; a stack trace of the bundle tells where. */
  falta(texto: string, pilha?: string): void;
  /** Notes something that the app made the phone do, for a test to look at. */
  fez(oQue: string): void;
  /** Sends the app one of React Native's device events. */
  emitir(evento: string, dados: unknown): void;
  /** Work beside the app: the phone isn't at rest until it ends. An app that was ended never hears of its result. */
  trabalhar<T>(trabalho: () => T | Promise<T>): Promise<T>;
  aoTerminar(arrumar: () => void): void;
}

/** Stand-ins by the name under which the app asks for the native module. */
export type Modulos = Record<string, object>;

export const nada = (): void => {};

export const responde =
  <T>(valor?: T) =>
  async () =>
    valor;

/** A module whose functions do nothing. */
export const inerte = (...funcoes: string[]) => Object.fromEntries(funcoes.map((nome) => [nome, nada]));

/** The base of Expo's native modules and objects. */
export class Emissor {
  #ouvintes = new Map<string, Set<(dados: unknown) => void>>();

  addListener(evento: string, ouvir: (dados: unknown) => void) {
    this.#ouvintes.set(evento, (this.#ouvintes.get(evento) ?? new Set()).add(ouvir));
    return { remove: () => this.removeListener(evento, ouvir) };
  }

  removeListener(evento: string, ouvir: (dados: unknown) => void): void {
    this.#ouvintes.get(evento)?.delete(ouvir);
  }

  removeAllListeners(evento: string): void {
    this.#ouvintes.delete(evento);
  }

  emit(evento: string, dados: unknown): void {
    for (const ouvir of this.#ouvintes.get(evento) ?? []) ouvir(dados);
  }
}
