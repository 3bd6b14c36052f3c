import type { Db } from '@/data/db';
import { type Calendario, chaveDoClube } from './lerCalendario';
import { diasEntre, eOMesmoClube, FEITO, folgaDe, type Importado, mesmaEpoca, podePassarPara } from './procurarEm';

type Titulos = Pick<Calendario, 'competicao' | 'epoca'>;
type DaEquipa = Titulos & Omit<Importado, 'id' | 'hora' | 'data'> & { data: string };

/**
 * The few lines in which an association tells what has changed name the competition alone, which is then this season's, or
 * come without headings. Those are of the competition of which the team has games under those numbers, each between the
 * same clubs. Of several, it is the one with the nearest game on the same ground. `nos` is the team's club, `hoje` today.
 */
export async function titulosEmFalta(
  db: Db,
  equipa: number,
  calendario: Calendario,
  nos: string,
  hoje: string,
): Promise<Titulos> {
  const { competicao: prova, epoca: ano, jogos } = calendario;
  const importados = await db.all<DaEquipa>(
    `SELECT competicao, epoca, numero, adversario, coalesce(data_no_calendario, data) AS data, data AS aqui,
       em_casa, ${FEITO} FROM jogos WHERE equipa = ? AND numero IS NOT NULL`,
    [equipa],
  );
  if (prova) {
    const dia = jogos[0]?.data ?? '';
    const [perto] = importados
      .filter(({ competicao, data }) => competicao === prova && mesmaEpoca(dia, data))
      .sort((a, b) => diasEntre(dia, a.data) - diasEntre(dia, b.data));
    return { competicao: prova, epoca: perto?.epoca ?? null };
  }

  const contados = importados.flatMap(({ competicao, epoca, numero, adversario, data, aqui, em_casa, feito }) => {
    const linha = jogos.find((jogo) => jogo.numero === numero);
    if (!linha || !mesmaEpoca(linha.data, data) || (ano && ano !== epoca)) return [];
    const clubes = [linha.casa, linha.fora];
    const lado = clubes.findIndex((clube) => eOMesmoClube(clube, nos));
    const mesmosClubes = lado >= 0 && eOMesmoClube(clubes[1 - lado] ?? '', chaveDoClube(adversario));
    const dias = diasEntre(linha.data, data);
    return {
      titulos: { competicao, epoca },
      eEste: mesmosClubes && (!dias || podePassarPara({ feito, aqui }, linha.data)),
      // Later the number may be that of a second phase.
      eOutra: !mesmosClubes && dias < folgaDe({ feito, aqui }, hoje),
      distancia: dias + (lado === (em_casa ? 0 : 1) ? 0 : 366),
    };
  });
  const outras = contados.filter(({ eOutra }) => eOutra).map(({ titulos }) => JSON.stringify(titulos));
  const [certo] = contados
    .filter(({ eEste, titulos }) => eEste && !outras.includes(JSON.stringify(titulos)))
    .sort((a, b) => a.distancia - b.distancia);
  return certo?.titulos ?? { competicao: null, epoca: ano };
}
