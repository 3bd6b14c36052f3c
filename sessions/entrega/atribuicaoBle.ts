import { EXERCICIO_REMOVIDO } from '@/data/exercicioRemovido';
import type { Assignment, AssignmentItem, Exercicio, SessionPlanItem } from '@/data/tipos';
import type { Entrega } from './mensagens';

/** A negative id, since the server's are positive: the FNV-1a hash of the text's UTF-16 units. */
export function idSinteticoBle(texto: string): number {
  let hash = 0x811c9dc5 | 0;
  for (let i = 0; i < texto.length; i++) hash = Math.imul(hash ^ texto.charCodeAt(i), 0x01000193);
  return -(Math.abs(hash) || 1);
}

interface Treino {
  opId: string;
  title: string;
  scheduledFor: string;
  atletaId: string;
}
type Item = Omit<AssignmentItem, 'id' | 'ordem' | 'autonomo'>;

const copia = ({ opId, title, scheduledFor, atletaId }: Treino, itens: readonly Item[]): Assignment => ({
  id: idSinteticoBle(opId),
  team_id: 0,
  atleta_id: atletaId,
  session_id: null,
  title,
  notes: null,
  scheduled_for: scheduledFor,
  status: 'pending',
  completed_at: null,
  concluida_por: null,
  client_op_id: opId,
  // The athlete's name stays out: every phone in the room hears the training, and the one that it is for knows the
  // name.
  atleta: { id: atletaId, nome: '' },
  items: itens.map(({ exerciseId, exerciseNome, descricao, material, sets, restSec, durationSec, notes }, k) => ({
    id: -(k + 1),
    ordem: k,
    exerciseId,
    exerciseNome,
    descricao,
    material,
    sets,
    restSec,
    durationSec,
    notes,
    autonomo: true,
  })),
});

export interface TreinoAEntregar extends Treino {
  itens: readonly Pick<SessionPlanItem, 'exerciseId' | 'autonomo' | 'sets' | 'restSec' | 'durationSec' | 'notes'>[];
  lib: ReadonlyMap<string, Pick<Exercicio, 'nome' | 'origem' | 'descricao' | 'material'>>;
}

/** The training as it travels by radio: only what the athlete does alone, and no text that every phone has. */
export const construirAtribuicaoBle = ({ itens, lib, ...treino }: TreinoAEntregar): Assignment =>
  copia(
    treino,
    itens
      .filter(({ autonomo }) => autonomo)
      .map((item) => {
        const exercicio = lib.get(item.exerciseId);
        const proprio = exercicio?.origem === 'custom' ? exercicio : undefined;
        return {
          ...item,
          exerciseNome: exercicio?.nome ?? EXERCICIO_REMOVIDO,
          descricao: proprio?.descricao ?? null,
          material: proprio?.material ?? null,
        };
      }),
  );

const campos = (valor: unknown) => (valor ?? {}) as Record<string, unknown>;
const eTexto = (valor: unknown): valor is string => typeof valor === 'string';

function eItem(valor: unknown): valor is Item {
  const { exerciseId, exerciseNome, descricao, material, notes, sets, restSec, durationSec } = campos(valor);
  return (
    [exerciseId, exerciseNome].every(eTexto) &&
    [descricao, material, notes].every((texto) => texto === null || eTexto(texto)) &&
    [sets, restSec, durationSec].every((numero) => numero === null || Number.isFinite(numero))
  );
}

/**
 * A delivery as it came by radio, where anybody may write anything; null when it hasn't the form of one. The copy is
 * made anew, so that it can't pass for a training of the server's, nor take the place of another copy.
 */
export function lerEntrega(payload: unknown): Entrega | null {
  const { targetUserId, opId, coachNome, assignment } = campos(payload);
  const { title, scheduled_for: scheduledFor, atleta, items } = campos(assignment);
  const { id: atletaId } = campos(atleta);
  if (typeof targetUserId !== 'number' || !eTexto(opId) || !opId || !eTexto(coachNome)) return null;
  if (!eTexto(title) || !eTexto(scheduledFor) || !/^\d{4}-\d\d-\d\d$/.test(scheduledFor)) return null;
  if (!eTexto(atletaId) || !Array.isArray(items) || !items.every(eItem)) return null;
  const treino = { opId, title, scheduledFor, atletaId };
  return { targetUserId, opId, coachNome, assignment: copia(treino, items) };
}
