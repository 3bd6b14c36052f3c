import type { Db } from '@/data/db';
import {
  eColunaDePresencas,
  eMarca,
  juntarPresencas,
  marcaDe,
  marcados,
  type Presencas,
  trocarAtleta,
} from '@/data/presencas';
import { escritoEm, lista, mapa, ouNulo, registo, tentar, textoCortado } from '../http/entrada';

const curto = textoCortado(2000);

export const CAMPOS_DAS_PRESENCAS = {
  presencas: ouNulo(escritoEm(100_000, lista(curto, Infinity))),
  ausencias: ouNulo(escritoEm(100_000, mapa(curto))),
};

/** The attendance in a row that a phone sends; null where it isn't in the form that the app writes. */
export const lerPresencas = (linha: object): Presencas | null => tentar(registo(CAMPOS_DAS_PRESENCAS), linha) ?? null;

/**
 * Who came to a session, when a phone sends it: what that one has marked, over what others have. `daqui` is the row as it
 * stands here, if it does. Whoever was merged meanwhile is marked under the other name.
 */
export async function receberPresencas(
  db: Db,
  recebida: Record<string, unknown>,
  daqui: Record<string, unknown> | null,
  contam: readonly string[],
): Promise<object> {
  const lidas = lerPresencas(recebida);
  if (!lidas || !contam.some((nome) => eColunaDePresencas(nome) || eMarca(nome))) return {};
  const fusoes = await db.all<{ origem: string; destino: string }>(
    'SELECT origem, destino FROM fusoes WHERE origem IN (SELECT value FROM json_each(?))',
    [JSON.stringify(marcados(lidas))],
  );
  let vindas = lidas;
  let nomes = contam;
  for (const { origem, destino } of fusoes) {
    vindas = trocarAtleta(vindas, origem, destino);
    nomes = nomes.map((nome) => (nome === marcaDe(origem) ? marcaDe(destino) : nome));
  }
  return daqui ? juntarPresencas(daqui, vindas, nomes) : vindas;
}
