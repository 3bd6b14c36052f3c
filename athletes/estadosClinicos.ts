import { apiEstadoClinico, apiEstadosClinicosDoTreinador, semAcesso } from '@/data/api';
import {
  type EstadoGuardado,
  estadosClinicos,
  getDb,
  guardarEstadoClinico,
  guardarEstadosClinicos,
  nowIso,
} from '@/data/store';

/** Asks for the whole squad's states, and gives all that the phone knows then. */
export async function buscarEstadosClinicos(token: string): Promise<Map<string, EstadoGuardado>> {
  // The database is taken first: a late reply must not reach the records of whoever has signed in since.
  const db = await getDb();
  const pedidaEm = nowIso();
  const { estados } = await apiEstadosClinicosDoTreinador(token).catch((erro) =>
    semAcesso(erro) ? { estados: [] } : Promise.reject(erro),
  );
  await guardarEstadosClinicos(db, estados, pedidaEm);
  return estadosClinicos(db);
}

export async function buscarEstadoClinico(token: string, atletaId: string): Promise<EstadoGuardado> {
  const db = await getDb();
  const pedidaEm = nowIso();
  try {
    const { atual } = await apiEstadoClinico(token, atletaId);
    await guardarEstadoClinico(db, atletaId, atual, pedidaEm);
    return { dados: atual, pedidaEm };
  } catch (erro) {
    if (semAcesso(erro)) await guardarEstadoClinico(db, atletaId, false, pedidaEm);
    throw erro;
  }
}
