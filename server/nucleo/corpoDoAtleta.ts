import type { AnaliseLida } from '@/data/api';
import type { Db } from '@/data/db';
import type { Medicao, PoseAnalise } from '@/data/tipos';
import { analiseTecnicaLigada } from './analiseTecnicaLigada';
import { analisesDe } from './linhas';

/**
 * A synced measurement as the people who look after an athlete read it. `em` is when it was taken or written down,
 * whichever came later.
 */
export type MedicaoLida = Pick<Medicao, 'id' | 'tipo' | 'valor' | 'medido_em'> & { em: string };

/**
 * By date, and those of one day in the order in which they were recorded, so the last of a kind is the current one. A
 * row may lack anything; without a value or a date it measures nothing.
 */
export const medicoesDe = (db: Db, atleta: string): Promise<MedicaoLida[]> =>
  db.all(
    `SELECT id, json_extract(dados, '$.tipo') AS tipo, json_extract(dados, '$.valor') AS valor,
       json_extract(dados, '$.medido_em') AS medido_em,
       max(json_extract(dados, '$.medido_em'), coalesce(json_extract(dados, '$.createdAt'), '')) AS em
     FROM linhas WHERE atleta = ? AND tabela = 'athlete_measurements' AND apagada = 0
       AND valor IS NOT NULL AND medido_em IS NOT NULL
     ORDER BY medido_em, json_extract(dados, '$.createdAt'), id`,
    [atleta],
  );

const ACABADAS: readonly PoseAnalise['status'][] = ['pronta', 'feita'];

/** The finished analyses, newest first; null while the guardian has technical analysis switched off. */
export async function analisesAcabadas(db: Db, atleta: string): Promise<AnaliseLida[] | null> {
  if (!(await analiseTecnicaLigada(db, atleta))) return null;
  const todas = (await analisesDe(db, atleta)).map(({ dados }): AnaliseLida => {
    const { id, vista, avaliacao, metricas, status, createdAt } = JSON.parse(dados);
    return { id, vista, avaliacao, metricas: metricas ?? {}, status: status ?? 'feita', createdAt };
  });
  return todas
    .filter(({ status }) => ACABADAS.includes(status))
    .sort((a, b) => String(b.createdAt).localeCompare(String(a.createdAt)));
}
