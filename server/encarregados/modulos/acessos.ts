import type { AcessoAoModulo } from '@/data/api';
import type { Db } from '@/data/db';
import type { Autor } from '../../http/rota';
import { inserir } from '../../nucleo/inserir';

const HORA_MS = 3_600_000;

/** Notes for the family that somebody opened a module's data. */
export async function registarAcesso({ db, conta, agora }: Autor, atleta: string, modulo: string): Promise<void> {
  await inserir(db, 'acessos_a_modulos', { atleta, modulo, conta: conta.id, nome: conta.nome, em: agora });
}

/** The same for a list that loads often without being opened: once an hour is enough. */
export async function registarAcessoDaLista(autor: Autor, atleta: string, modulo: string): Promise<void> {
  const haUmaHora = new Date(Date.parse(autor.agora) - HORA_MS).toISOString();
  const recente = await autor.db.first(
    'SELECT 1 FROM acessos_a_modulos WHERE atleta = ? AND modulo = ? AND conta = ? AND em > ?',
    [atleta, modulo, autor.conta.id, haUmaHora],
  );
  if (!recente) await registarAcesso(autor, atleta, modulo);
}

/** Newest first. */
export const acessosDe = (db: Db, atleta: string, modulo: string) =>
  db.all<AcessoAoModulo>(
    'SELECT nome AS quem, em FROM acessos_a_modulos WHERE atleta = ? AND modulo = ? ORDER BY em DESC, id DESC',
    [atleta, modulo],
  );
