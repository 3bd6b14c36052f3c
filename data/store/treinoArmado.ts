import type { Db } from '@/data/db';
import type { Assignment } from '@/data/tipos';
import { alterar } from './alterar';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { getSetting, setSetting } from './definicoes';

/** The training that the next saved result serves; empty when none is armed. */
const ACTIVE_ASSIGNMENT_KEY = 'activeAssignmentId';
/** With a result's id, the setting that holds the operation id of a training that the server doesn't list yet. */
const POR_LIGAR = 'treinoDoResultado:';
const COPIA = 'ble:';

/** What arms a training: the server's id, or the operation id of a copy received phone to phone. */
export const referenciaDoTreino = ({ id, client_op_id }: Assignment): string =>
  id < 0 ? COPIA + client_op_id : String(id);

export const armActiveAssignment = (referencia: string): Promise<void> => setSetting(ACTIVE_ASSIGNMENT_KEY, referencia);
export const getActiveAssignment = async (): Promise<string> => (await getSetting(ACTIVE_ASSIGNMENT_KEY)) ?? '';
export const clearActiveAssignment = (): Promise<void> => setSetting(ACTIVE_ASSIGNMENT_KEY, '');

/** The id of the athlete's cached server training that has this operation id. */
export async function idNoServidor(db: Db, opId: string | null): Promise<string | null> {
  const linha = await db.first<{ id: number }>(
    `SELECT data->>'id' AS id FROM assignments_cache
     WHERE role = 'athlete' AND source = 'server' AND json_valid(data) AND data->>'client_op_id' = ?`,
    [opId],
  );
  return linha && String(linha.id);
}

/**
 * Disarms the training, and gives the `assignment_id` for a new result: only ever a server's id. The result of a copy
 * that came phone to phone gets it once the server lists that training.
 */
export async function gastarTreinoArmado(tx: Db, resultado: string, armado?: string): Promise<string | null> {
  const atual = await lerDefinicao(tx, ACTIVE_ASSIGNMENT_KEY);
  const referencia = armado ?? atual;
  if (!referencia) return null;
  if (referencia === atual) await gravarDefinicao(tx, ACTIVE_ASSIGNMENT_KEY, '');
  if (!referencia.startsWith(COPIA)) return referencia;
  const opId = referencia.slice(COPIA.length);
  const id = await idNoServidor(tx, opId);
  if (!id) await gravarDefinicao(tx, POR_LIGAR + resultado, opId);
  return id;
}

/** Writes into the waiting results the trainings that the cache now has. True when any is to be sent again. */
export async function ligarResultados(tx: Db): Promise<boolean> {
  const aEspera = await tx.all<{ key: string; value: string }>('SELECT key, value FROM settings WHERE key GLOB ?', [
    `${POR_LIGAR}*`,
  ]);
  let ligou = false;
  for (const { key, value } of aEspera) {
    const assignment_id = await idNoServidor(tx, value);
    if (!assignment_id) continue;
    if (await alterar(tx, 'resultados', key.slice(POR_LIGAR.length), { assignment_id })) ligou = true;
    await tx.run('DELETE FROM settings WHERE key = ?', [key]);
  }
  return ligou;
}
