import { Recusa } from '../http/recusa';
import type { Autor } from '../http/rota';
import { escreverEmail } from '../nucleo/conta';

const DIA_MS = 86_400_000;
const POR_ENDERECO = 3;
const AO_TODO = 60;

/** Sends a letter for an account to an address of its choice: only so many a day, or anybody could be flooded. */
export async function escreverCarta(
  { db, conta, agora }: Pick<Autor, 'db' | 'conta' | 'agora'>,
  para: string,
  assunto: string,
  texto: string,
): Promise<void> {
  const enviadas = await db.first<{ aoTodo: number; aqui: number }>(
    'SELECT COUNT(*) AS aoTodo, COUNT(CASE para WHEN ? THEN 1 END) AS aqui FROM emails WHERE de = ? AND em > ?',
    [para, conta.id, new Date(Date.parse(agora) - DIA_MS).toISOString()],
  );
  const { aoTodo = 0, aqui = 0 } = enviadas ?? {};
  if (aqui >= POR_ENDERECO) {
    throw new Recusa(422, `Num dia só se podem enviar ${POR_ENDERECO} pedidos à mesma pessoa. Tenta de novo amanhã.`);
  }
  if (aoTodo >= AO_TODO) {
    throw new Recusa(422, `Num dia só se podem enviar ${AO_TODO} pedidos. Tenta de novo amanhã.`);
  }
  await escreverEmail(db, para, assunto, texto, agora, conta.id);
}
