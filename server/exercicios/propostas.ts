import type { Db } from '@/data/db';
import { gravar, lerLinha } from '../nucleo/linhas';

interface Descrito {
  exerciseNome: string;
  descricao: string | null;
  material: string | null;
}

/** How an exercise is shown to somebody who doesn't have it: the coach's own, a shared one, or one of the catalogue. */
export async function nomeDoExercicio(db: Db, dono: number, id: string): Promise<Descrito> {
  const seu = await lerLinha(db, 'exercicios', dono, id);
  const partilhado = seu ?? (await db.first<{ dados: string }>('SELECT dados FROM biblioteca WHERE id = ?', [id]));
  const { CATALOGO_BASE } = await import('@/catalogue/catalogo');
  const exercicio = partilhado ? JSON.parse(partilhado.dados) : CATALOGO_BASE.find((e) => e.id === id);
  return {
    exerciseNome: exercicio?.nome ?? id,
    descricao: exercicio?.descricao ?? null,
    material: exercicio?.material ?? null,
  };
}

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
