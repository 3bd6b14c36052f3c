import type { Assignment } from '@/data/tipos';

export const ASSIGN_HELLO = 'AssignHello';
export const ASSIGN_DELIVER = 'AssignDeliver';
export const ASSIGN_ACK = 'AssignAck';

/** A guest says whose phone it is. */
export interface Hello {
  deviceId: string;
  userId: number;
  /** Sent empty, since anybody may open a room with a coach's code. Older phones tell the name. */
  nome: string;
}

/** A training for one account. Every guest hears it. */
export interface Entrega {
  targetUserId: number;
  /** The id under which the same training is queued for the server. */
  opId: string;
  coachNome: string;
  assignment: Assignment;
}

/**
 * The phone has received the training. Only the coach's phone has heard its `deviceId`, in the greeting; whether the
 * athlete keeps it is another matter.
 */
export interface Ack {
  opId: string;
  deviceId: string;
  userId: number;
}

export const entregaParaMim = (entrega: Entrega, userId: number): boolean => entrega.targetUserId === userId;

export const entregasPorConfirmar = (entregas: readonly Entrega[], confirmadas: ReadonlySet<string>): Entrega[] =>
  entregas.filter(({ opId }) => !confirmadas.has(opId));
