import type { ExercicioDeCampo } from './exerciciosDeCampo';

export type Regra = 'forma' | 'textos' | 'desenhos' | 'material' | 'movimento' | 'seguranca';

/** What a rule has against one entry, or against two. */
export interface Falha {
  regra: Regra;
  ids: readonly string[];
  oQue: string;
}

export const falhas = (regra: Regra, { id }: Pick<ExercicioDeCampo, 'id'>, ditas: (string | false)[]): Falha[] =>
  ditas.filter((oQue) => oQue !== false).map((oQue) => ({ regra, ids: [id], oQue }));

/** Without case and accents. */
export const simples = (texto: string) => texto.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
