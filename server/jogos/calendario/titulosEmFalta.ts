import type { Db } from '@/data/db';
import { type Calendario, chaveDoClube } from './lerCalendario';
import { diasEntre, FEITO, type Importado, mesmaEpoca, podePassarPara } from './procurarEm';

type Titulos = Pick<Calendario, 'competicao' | 'epoca'>;
type DaEquipa = Titulos & Omit<Importado, 'id' | 'hora' | 'data'> & { data: string; em_casa: number };

/**
 * The few lines in which an association tells what has changed come without headings. They are of the competition of
 * which the team has games under those numbers, each between the same clubs. Of several, it is the one with the nearest
 * game on the same ground. `nos` is the team's club.
 */
export async function titulosEmFalta(db: Db, equipa: number, { jogos }: Calendario, nos?: string): Promise<Titulos> {
  const importados = await db.all<DaEquipa>(
    `SELECT competicao, epoca, numero, adversario, coalesce(data_no_calendario, data) AS data, data AS aqui,
       em_casa, ${FEITO} FROM jogos WHERE equipa = ? AND numero IS NOT NULL`,
    [equipa],
  );
  const contados = importados.flatMap(({ competicao, epoca, numero, adversario, data, aqui, em_casa, feito }) => {
    const linha = jogos.find((jogo) => jogo.numero === numero);
    if (!linha || !mesmaEpoca(linha.data, data)) return [];
    const clubes = [linha.casa, linha.fora];
    const mesmosClubes = clubes.includes(nos ?? '') && clubes.includes(chaveDoClube(adversario));
    return {
      titulos: { competicao, epoca },
      eEste: mesmosClubes && (linha.data === data || podePassarPara({ feito, aqui }, linha.data)),
      distancia: diasEntre(linha.data, data) + (clubes[em_casa ? 0 : 1] === nos ? 0 : 366),
    };
  });
  const outras = contados.filter(({ eEste }) => !eEste).map(({ titulos }) => JSON.stringify(titulos));
  const [certo] = contados
    .filter(({ titulos }) => !outras.includes(JSON.stringify(titulos)))
    .sort((a, b) => a.distancia - b.distancia);
  return certo?.titulos ?? { competicao: null, epoca: null };
}
