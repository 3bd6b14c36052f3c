// The whole of the built-in content, whatever the edition: for the development server, the scripts and the tests. The
// app takes what it needs through `carregar.ts`.
import { montarCatalogo } from './catalogo';
import type { Diagrama } from './diagrama/diagrama';
import { comMovimento } from './diagrama/movimento';
import { EXERCICIOS_DE_CAMPO } from './field/exerciciosDeCampo';
import { DESENHOS_GR } from './gr/desenhosGr';

/** The built-in exercises, in the order in which the store seeds them. */
export const CATALOGO_BASE = montarCatalogo(EXERCICIOS_DE_CAMPO);

const desenhos = [...EXERCICIOS_DE_CAMPO.map((e) => [e.id, e.desenho] as const), ...Object.entries(DESENHOS_GR)];

/** The built-in drawings by exercise, ready to play. */
export const DESENHOS_DA_PLATAFORMA: ReadonlyMap<string, Diagrama> = new Map(
  desenhos.map(([id, desenho]) => [id, comMovimento(desenho)]),
);
