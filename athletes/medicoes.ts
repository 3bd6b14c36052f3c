import { porData } from '@/data/dias';
import type { Medicao } from '@/data/tipos';

type Medida = Pick<Medicao, 'tipo' | 'valor' | 'medido_em'>;

/**
 * All measurements of one kind, oldest first, and those of one day as they were recorded. They come as `listMedicoes`
 * gives them: of one day, the one recorded last first.
 */
export const serieDe = <M extends Medida>(medicoes: readonly M[], tipo: Medicao['tipo']): M[] =>
  porData(medicoes.filter((m) => m.tipo === tipo).reverse(), 'medido_em');

/** All measurements of one kind, oldest first, but one a day: the one recorded last, since it corrects the others. */
export const medicoesQueContam = <M extends Medida>(medicoes: readonly M[], tipo: Medicao['tipo']): M[] =>
  serieDe(medicoes, tipo).filter((m, i, serie) => m.medido_em !== serie[i + 1]?.medido_em);
