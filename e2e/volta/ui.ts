/*
 * Holds one stop, the galeria route, opened with quem null.
 */
import type { Paragem } from './paragem';

export const UI: readonly Paragem[] = [
  { nome: 'galeria', rota: 'galeria', quem: null, edicao: 'orvel', mostra: { igual: 'Galeria' } },
];
