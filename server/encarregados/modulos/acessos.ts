import type { AcessoAoModulo } from '@/data/api';
import type { Db } from '@/data/db';
import type { Autor } from '../../http/rota';
import { inserir } from '../../nucleo/inserir';

const MINUTO_MS = 60_000;
const HORA_MS = 60 * MINUTO_MS;

/**
 * Notes for the family that somebody opened a module's data: `dados` one athlete's, or them in a `lista` of several. A
 * phone that shows the data loads them again by itself, and an older one's home asks for the list each time: neither is
 * an opening.
 */
export async function registarAcesso(
  { db, conta, agora }: Autor,
  { atleta, modulo, como }: { atleta: string; modulo: string; como: 'dados' | 'lista' },
): Promise<void> {
  const desde = new Date(Date.parse(agora) - (como === 'lista' ? HORA_MS : MINUTO_MS)).toISOString();
  const omesmo = await db.first(
    `SELECT 1 FROM acessos_a_modulos WHERE atleta = ? AND modulo = ? AND conta = ? AND em > ? AND como IN (?, 'dados')`,
    [atleta, modulo, conta.id, desde, como],
  );
  if (omesmo) return;
  await inserir(db, 'acessos_a_modulos', { atleta, modulo, como, conta: conta.id, nome: conta.nome, em: agora });
}

/** Newest first. */
export const acessosDe = (db: Db, atleta: string, modulo: string) =>
  db.all<AcessoAoModulo>(
    'SELECT nome AS quem, em FROM acessos_a_modulos WHERE atleta = ? AND modulo = ? ORDER BY em DESC, id DESC',
    [atleta, modulo],
  );
