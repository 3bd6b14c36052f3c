import { getDb } from './base';

/** Drill rooms played without the server: how many wait to be rebuilt there, and how many were given up. */
export async function contarSalasOffline(): Promise<{ pendentes: number; falhadas: number }> {
  const linhas = await (await getDb()).all<{ status: string; quantas: number }>(
    'SELECT status, count(*) AS quantas FROM offline_rooms GROUP BY status',
  );
  const quantas = (status: string) => linhas.find((linha) => linha.status === status)?.quantas ?? 0;
  return { pendentes: quantas('pendente'), falhadas: quantas('falhada') };
}

export async function ultimoErroDeReplay(): Promise<string | null> {
  const sala = await (await getDb()).first<{ ultimoErro: string }>(
    `SELECT ultimoErro FROM offline_rooms WHERE ultimoErro IS NOT NULL AND status IN ('pendente', 'falhada')
     ORDER BY createdAt LIMIT 1`,
  );
  return sala?.ultimoErro ?? null;
}

/** Puts the rooms that were given up back in the queue. */
export async function reporSalasFalhadas(): Promise<void> {
  await (await getDb()).run("UPDATE offline_rooms SET status = 'pendente', tentativas = 0 WHERE status = 'falhada'");
}
