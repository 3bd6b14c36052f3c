import type { Db } from '@/data/db';
import { gravar, lerLinha } from '../nucleo/linhas';

/**
 * What an administrator decides about a proposed exercise. An approved one joins the shared library; refused later, it
 * is hidden on the phones that have it.
 */
export async function decidirProposta(db: Db, de: number, id: string, estado: string, agora: string): Promise<boolean> {
  const linha = await lerLinha(db, 'exercicios', de, id);
  if (!linha || linha.apagada) return false;
  const dados = { ...JSON.parse(linha.dados), proposalStatus: estado };
  await gravar(db, { ...linha, dados: JSON.stringify(dados) }, agora);
  const aprovada = estado === 'approved';
  if (!aprovada && !(await db.first('SELECT 1 FROM biblioteca WHERE id = ?', [id]))) return true;
  const { proposalStatus, copiaDe, ...partilhado } = dados;
  await db.run('INSERT OR REPLACE INTO biblioteca (id, de, dados, mudou) VALUES (?, ?, ?, ?)', [
    id,
    de,
    JSON.stringify({ ...partilhado, oculto: !aprovada }),
    agora,
  ]);
  return true;
}
