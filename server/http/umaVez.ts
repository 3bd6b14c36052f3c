import type { Autor } from './rota';

/** Applies an operation once per id: a phone that never heard the answer sends it again, and gets the same one. */
export async function umaVez<T>({ db, conta }: Autor, id: string, fazer: () => Promise<T>): Promise<T> {
  const feita = await db.first<{ resposta: string }>('SELECT resposta FROM operacoes WHERE conta = ? AND id = ?', [
    conta.id,
    id,
  ]);
  if (feita) return JSON.parse(feita.resposta);
  const resposta = await fazer();
  const guardada = JSON.stringify(resposta ?? {});
  await db.run('INSERT INTO operacoes (conta, id, resposta) VALUES (?, ?, ?)', [conta.id, id, guardada]);
  return resposta;
}
