/*
 * Supplies the tests with one fixed plan and turns it into a delivery through
 * `construirAtribuicaoBle`, so they work with what that function really builds. `perdido` is
 * missing from `lib` on purpose: it gives the item of a removed exercise.
 */
import type { TreinoAEntregar } from './atribuicaoBle';
import { construirAtribuicaoBle } from './atribuicaoBle';
import type { Entrega } from './mensagens';

const item = (exerciseId: string, autonomo: boolean, notes: string | null = null) =>
  ({ exerciseId, autonomo, sets: 3, restSec: null, durationSec: 300, notes }) as const;

/** A plan of which the second, the third and the fourth item are done alone. */
export const TREINO = {
  title: 'Força em casa',
  scheduledFor: '2027-03-05',
  itens: [item('base', false), item('base', true), item('proprio', true, 'Devagar'), item('perdido', true)],
  lib: new Map([
    ['base', { nome: 'Prancha', origem: 'base', descricao: 'De todos', material: 'tapete' }],
    ['proprio', { nome: 'Escada da Ana', origem: 'custom', descricao: 'Só dela', material: 'escada' }],
  ] as const),
} satisfies Partial<TreinoAEntregar>;

/**
 * The ids follow from the account: 7 gives `op-7` and `self-7`. Two calls with the same account
 * are therefore copies of one delivery; a second training for it needs its own `opId`.
 */
export const entregaPara = (targetUserId: number, opId = `op-${targetUserId}`): Entrega => ({
  targetUserId,
  opId,
  coachNome: 'Ana',
  assignment: construirAtribuicaoBle({ ...TREINO, opId, atletaId: `self-${targetUserId}` }),
});
