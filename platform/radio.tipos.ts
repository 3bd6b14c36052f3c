import type { Anuncio } from './bluetooth.tipos';

/** Where a browser phone finds the development server's radio. */
export const CAMINHO_DO_RADIO = '/_radio';

/** What a phone asks of the radio. Values are base64; `id` names a host. */
export type Ordem =
  | { faz: 'anunciar'; servico: string; codigo: string }
  | { faz: 'notificar'; base64: string }
  | { faz: 'procurar'; sim: boolean }
  | { faz: 'estado' }
  | { faz: 'ligar' | 'descobrir' | 'desligar'; id: string }
  | { faz: 'mtu'; id: string; mtu: number }
  | { faz: 'ouvir'; id: string; sim: boolean }
  | { faz: 'escrever'; id: string; base64: string };

/** `n` comes back in the answer. */
export type Pedido = Ordem & { n: number };

export interface Resposta {
  valor?: number;
  erro?: { message: string; errorCode?: number };
}

/** What the radio tells a phone. */
export type Sinal =
  | ({ tipo: 'resposta'; n: number } & Resposta)
  | { tipo: 'estado'; ligado: boolean }
  | { tipo: 'visto'; anuncio: Anuncio }
  | { tipo: 'notificado'; id: string; base64: string }
  | { tipo: 'caiu'; id: string }
  | { tipo: 'escrito'; base64: string; deviceId: string }
  | { tipo: 'mtu'; mtu: number };

/** A host's or a manager's own line to the radio. When it ends, so do its advertising, its scan and its links. */
export interface Fio {
  enviar(pedido: Pedido): void;
  fechar(): void;
}

/** `partiu` tells that the other end has closed the line. */
export type AbrirFio = (receber: (sinal: Sinal) => void, partiu: () => void) => Fio;
