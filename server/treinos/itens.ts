import type { Db } from '@/data/db';
import type { AssignmentItem, ItemDoTreino } from '@/data/tipos';
import { nomeDoExercicio } from '../exercicios/nomeDoExercicio';
import type { Linha } from '../nucleo/linhas';

/** The plan's items as they were when the training was given; none while the plan hasn't reached the server. */
export const itensDe = ({ itens }: { itens: string | null }): AssignmentItem[] => JSON.parse(itens ?? '[]');

const MAX_TEXTO = 200_000;

/** An athlete loads every training at once: beyond so much text in one, notes and descriptions are cut. */
function comTextoQueCabe(itens: AssignmentItem[]): AssignmentItem[] {
  let resta = MAX_TEXTO;
  const caber = (texto: string | null) => {
    const cabe = texto?.slice(0, resta) ?? null;
    resta -= cabe?.length ?? 0;
    return cabe;
  };
  return itens.map((item) => ({ ...item, notes: caber(item.notes), descricao: caber(item.descricao) }));
}

/** A plan's items as a training keeps them: in order, and readable by somebody who doesn't have the exercises. */
export const copiarItens = async (db: Db, treinador: number, itens: readonly ItemDoTreino[]): Promise<string> =>
  JSON.stringify(
    comTextoQueCabe(
      await Promise.all(
        [...itens]
          .sort((a, b) => a.ordem - b.ordem)
          .map(
            async (i, n): Promise<AssignmentItem> => ({
              id: n + 1,
              ordem: i.ordem,
              exerciseId: i.exerciseId,
              ...(await nomeDoExercicio(db, treinador, i.exerciseId)),
              sets: i.sets,
              restSec: i.restSec,
              durationSec: i.durationSec,
              notes: i.notes,
              autonomo: !!i.autonomo,
            }),
          ),
      ),
    ),
  );

async function itensDoPlano(db: Db, treinador: number, plano: string): Promise<ItemDoTreino[]> {
  const linhas = await db.all<Linha>(
    `SELECT * FROM linhas WHERE tabela = 'session_plan_items' AND espaco = ? AND pai = ? AND apagada = 0
     ORDER BY dados ->> 'createdAt', id`,
    [treinador, plano],
  );
  return linhas.map((l) => JSON.parse(l.dados)).filter((i) => typeof i.exerciseId === 'string');
}

/**
 * Gives a coach's trainings that have no items yet those of their plan, if it is there. For when a training is made and
 * when plans arrive: what becomes of the plan afterwards doesn't change the training.
 */
export async function copiarItensEmFalta(db: Db, treinador: number): Promise<void> {
  const planos = await db.all<{ plano: string }>(
    `SELECT DISTINCT t.plano FROM atribuicoes t
     JOIN linhas l ON l.tabela = 'session_plans' AND l.espaco = t.treinador AND l.id = t.plano
     WHERE t.treinador = ? AND t.itens IS NULL`,
    [treinador],
  );
  for (const { plano } of planos) {
    await db.run('UPDATE atribuicoes SET itens = ? WHERE treinador = ? AND plano = ? AND itens IS NULL', [
      await copiarItens(db, treinador, await itensDoPlano(db, treinador, plano)),
      treinador,
      plano,
    ]);
  }
}
