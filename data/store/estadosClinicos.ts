/** What the server last said of each athlete's health, for the pitch, where it can't be asked. */
import type { EstadoClinico } from '@/data/api/saude';
import type { Db } from '@/data/db';
import { atletasSoLeitura } from './definicoes';
import { EM_LISTA } from './linhas';
import { type Guardada, guardarResposta, respostasGuardadas } from './respostas';

const CHAVE = 'clinico:';

/** Null for an athlete who never had a state; false where the server refuses to say. */
type Dito = EstadoClinico | null | false;

export type EstadoGuardado = Guardada<EstadoClinico | null>;

/** The athletes whose state this phone may hold: those with an account whom the coach doesn't only read. */
async function quemPodeTer(db: Db): Promise<string[]> {
  const soLeitura = await atletasSoLeitura(db);
  const ligados = await db.all<{ id: string }>('SELECT id FROM atletas WHERE user_id IS NOT NULL');
  return ligados.map(({ id }) => id).filter((id) => !soLeitura.has(id));
}

/** By athlete; those of whom nothing is known are missing. */
export async function estadosClinicos(db: Db): Promise<Map<string, EstadoGuardado>> {
  const podem = await quemPodeTer(db);
  const guardados = await respostasGuardadas<Dito>(db, CHAVE);
  const conhecidos = [...guardados].filter(([id, { dados }]) => dados !== false && podem.includes(id));
  return new Map(conhecidos as [string, EstadoGuardado][]);
}

/** Keeps the reply about one athlete, or with `false` that it was refused. */
export function guardarEstadoClinico(db: Db, atletaId: string, dito: Dito, pedidaEm: string): Promise<void> {
  return db.transaction(async (tx) => {
    const podem = await quemPodeTer(tx);
    if (podem.includes(atletaId)) await guardarResposta(tx, CHAVE + atletaId, dito, pedidaEm);
  });
}

/**
 * Keeps the reply about the squad, which names only athletes with a state. A state is never taken back: where one is
 * missing now, the server no longer tells it to this coach.
 */
export function guardarEstadosClinicos(
  db: Db,
  estados: readonly (EstadoClinico & { atleta_id: string })[],
  pedidaEm: string,
): Promise<void> {
  return db.transaction(async (tx) => {
    const antes = await respostasGuardadas<Dito>(tx, CHAVE);
    const ditos = new Map(estados.map(({ atleta_id, ...estado }) => [atleta_id, estado]));
    const podem = await quemPodeTer(tx);
    await esquecerEstadosClinicos(
      tx,
      [...antes.keys()].filter((id) => !podem.includes(id)),
    );
    for (const id of podem) {
      const lido = antes.get(id)?.dados ?? null;
      const dito = ditos.get(id);
      // A service may tell only the label here: the note that came with it to the athlete's own file stays, under its day.
      if (lido && dito?.label === lido.label && dito.nota === undefined && lido.nota) continue;
      await guardarResposta(tx, CHAVE + id, dito ?? (lido === null ? null : false), pedidaEm);
    }
  });
}

export const esquecerEstadosClinicos = (tx: Db, ids: readonly string[]) =>
  tx.run(`DELETE FROM api_cache WHERE key ${EM_LISTA}`, [JSON.stringify(ids.map((id) => CHAVE + id))]);
