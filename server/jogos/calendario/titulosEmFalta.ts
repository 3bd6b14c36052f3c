import type { Db } from '@/data/db';
import { type Calendario, chaveDoClube } from './lerCalendario';

type Titulos = Pick<Calendario, 'competicao' | 'epoca'>;
interface Importado extends Titulos {
  numero: number;
  adversario: string;
  data: string;
  em_casa: number;
}

/** No game is moved as far as this; the next season's has the same number. */
const LONGE_MS = 180 * 24 * 3_600_000;

/**
 * The few lines in which an association tells what has changed come without headings. They are of the competition of
 * which the team has games under those numbers, each between the same clubs. Of several, it is the one with the nearest
 * game on the same ground. `nos` is the team's club.
 */
export async function titulosEmFalta(db: Db, equipa: number, { jogos }: Calendario, nos?: string): Promise<Titulos> {
  const importados = await db.all<Importado>(
    'SELECT competicao, epoca, numero, adversario, data, em_casa FROM jogos WHERE equipa = ? AND numero IS NOT NULL',
    [equipa],
  );
  const contados = importados.flatMap(({ competicao, epoca, numero, adversario, data, em_casa }) => {
    const linha = jogos.find((jogo) => jogo.numero === numero);
    const distancia = linha ? Math.abs(Date.parse(linha.data) - Date.parse(data)) : LONGE_MS;
    if (!linha || distancia >= LONGE_MS) return [];
    const clubes = [linha.casa, linha.fora];
    return {
      titulos: { competicao, epoca },
      mesmosClubes: clubes.includes(nos ?? '') && clubes.includes(chaveDoClube(adversario)),
      distancia: distancia + (clubes[em_casa ? 0 : 1] === nos ? 0 : LONGE_MS),
    };
  });
  const outras = contados.filter(({ mesmosClubes }) => !mesmosClubes).map(({ titulos }) => JSON.stringify(titulos));
  const [certo] = contados
    .filter(({ titulos }) => !outras.includes(JSON.stringify(titulos)))
    .sort((a, b) => a.distancia - b.distancia);
  return certo?.titulos ?? { competicao: null, epoca: null };
}
