import type { Db } from '@/data/db';
import { type Calendario, chaveDoClube } from './lerCalendario';
import { diasEntre, eOMesmoClube, FEITO, type Importado, mesmaEpoca, podePassarPara } from './procurarEm';

type Titulos = Pick<Calendario, 'competicao' | 'epoca'>;
type DaEquipa = Titulos & Omit<Importado, 'id' | 'hora' | 'data'> & { data: string; em_casa: number };

/**
 * The few lines in which an association tells what has changed come without headings. They are of the competition of
 * which the team has games under those numbers, each between the same clubs. Of several, it is the one with the nearest
 * game on the same ground. `nos` is the team's club.
 */
export async function titulosEmFalta(
  db: Db,
  equipa: number,
  { competicao: prova, epoca: ano, jogos }: Calendario,
  nos?: string,
): Promise<Titulos> {
  // Of two phases under the same headings it is the second.
  const importados = await db.all<DaEquipa>(
    `SELECT competicao, epoca, numero, adversario, coalesce(data_no_calendario, data) AS data, data AS aqui,
       em_casa, ${FEITO} FROM jogos WHERE equipa = ? AND numero IS NOT NULL
       AND NOT EXISTS (SELECT 1 FROM jogos n WHERE n.equipa = jogos.equipa AND n.competicao = jogos.competicao
         AND n.epoca IS jogos.epoca AND n.numero = jogos.numero AND n.id > jogos.id)`,
    [equipa],
  );
  const contados = importados.flatMap(({ competicao, epoca, numero, adversario, data, aqui, em_casa, feito }) => {
    const linha = jogos.find((jogo) => jogo.numero === numero);
    if (!linha || !mesmaEpoca(linha.data, data)) return [];
    // The one heading that stands there is right.
    if ((prova ?? competicao) !== competicao || (ano ?? epoca) !== epoca) return [];
    const clubes = [linha.casa, linha.fora];
    const lado = clubes.findIndex((clube) => eOMesmoClube(clube, nos ?? ''));
    const mesmosClubes = lado >= 0 && eOMesmoClube(clubes[1 - lado] ?? '', chaveDoClube(adversario));
    return {
      titulos: { competicao, epoca },
      mesmosClubes,
      eEste: mesmosClubes && (linha.data === data || podePassarPara({ feito, aqui }, linha.data)),
      distancia: diasEntre(linha.data, data) + (lado === (em_casa ? 0 : 1) ? 0 : 366),
    };
  });
  // A game that was played and stands on another day says nothing: its change may come late.
  const outras = contados.filter(({ mesmosClubes }) => !mesmosClubes).map(({ titulos }) => JSON.stringify(titulos));
  const [certo] = contados
    .filter(({ eEste, titulos }) => eEste && !outras.includes(JSON.stringify(titulos)))
    .sort((a, b) => a.distancia - b.distancia);
  return certo?.titulos ?? { competicao: prova, epoca: ano };
}
