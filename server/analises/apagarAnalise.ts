import { apagar, type Linha } from '../nucleo/linhas';
import type { Momento } from '../nucleo/tabela';

/** Deletes an analysis for everybody, with its still and what was decided and suggested about it. */
export async function apagarAnalise({ db, agora }: Momento, analise: Linha): Promise<void> {
  await apagar(db, analise, agora);
  for (const tabela of ['fotogramas', 'decisoes_de_pose', 'sugestoes']) {
    await db.run(`DELETE FROM ${tabela} WHERE analise = ?`, [analise.id]);
  }
}
