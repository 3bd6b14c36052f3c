import type { Ficheiro } from './envio.tipos';

export type OrigemDoVideo = 'camara' | 'galeria';

/** The app's own copy of a clip, ready to be sent. Duration and size are null when the phone doesn't tell them. */
export interface Video extends Ficheiro {
  duracaoMs: number | null;
  bytes: number | null;
}

export type VideoEscolhido = { tipo: 'escolhido'; video: Video } | { tipo: 'cancelado' } | { tipo: 'semPermissao' };

/** What a clip is sent as when the phone gives it no name or no type. */
export const VIDEO_SEM_DADOS = { nome: 'clip.mp4', tipo: 'video/mp4' };
