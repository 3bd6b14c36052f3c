/**
 * The tour: every built screen, as somebody sees it. The browser's test, the photos and the links of the server's page
 * "Ecrãs" all come from it, so it is plain data. A new screen gets its rows in its feature's file.
 */
import type { Db } from '@/data/db';
import { caminho, type Rota } from '@/shell/rotas';
import { ACCOUNTS } from './accounts';
import { ALVOS } from './alvos';
import { ANALISE_CAPTURA } from './analiseCaptura';
import { ATHLETES } from './athletes';
import { AVALIACOES } from './avaliacoes';
import { BANCO } from './banco';
import { BOARD } from './board';
import { CALENDARIO } from './calendario';
import { CAMARA } from './camara';
import { CATALOGUE } from './catalogue';
import { CHAT_CLINICO } from './chatClinico';
import { CLUB } from './club';
import { DIA_DE_JOGO } from './diaDeJogo';
import { DRILLS } from './drills';
import { ESCOLAR } from './escolar';
import { FICHA_DE_JOGO } from './fichaDeJogo';
import { FISIO } from './fisio';
import { GESTAO } from './gestao';
import { GUARDIANS } from './guardians';
import { JOGOS } from './jogos';
import { MEDICOES_E_PARTILHAS } from './medicoesEPartilhas';
import { PAGINA_DO_CLUBE } from './paginaDoClube';
import type { DaAmostra, Paragem } from './paragem';
import { POR_DECIDIR } from './porDecidir';
import { POSE } from './pose';
import { PROGRESSO } from './progresso';
import { SESSIONS } from './sessions';
import { TELESTRACAO } from './telestracao';
import { UI } from './ui';
import { VISAO_DO_CLUBE } from './visaoDoClube';

export const POR_PASTA = {
  accounts: ACCOUNTS,
  athletes: [...ATHLETES, ...AVALIACOES, ...PROGRESSO],
  board: BOARD,
  catalogue: CATALOGUE,
  club: [...PAGINA_DO_CLUBE, ...CLUB, ...VISAO_DO_CLUBE, ...POR_DECIDIR, ...GESTAO],
  drills: DRILLS,
  guardians: [...GUARDIANS, ...ESCOLAR, ...FISIO, ...MEDICOES_E_PARTILHAS, ...CHAT_CLINICO],
  pose: [...ALVOS, ...ANALISE_CAPTURA, ...CAMARA, ...POSE, ...TELESTRACAO],
  matches: [...DIA_DE_JOGO, ...JOGOS, ...FICHA_DE_JOGO, ...BANCO],
  sessions: [...SESSIONS, ...CALENDARIO],
  ui: UI,
};

export const VOLTA: readonly Paragem[] = Object.values(POR_PASTA).flat();

async function procurar({ sql, valores }: DaAmostra, db: Db): Promise<string> {
  const [achado, ...outros] = await db.all<{ id: string | number }>(sql, valores);
  if (achado && outros.length === 0) return String(achado.id);
  throw new Error(`A amostra ${achado ? 'tem mais de um' : 'não tem nenhum'} registo para «${valores.join(', ')}».`);
}

/** A stop's path and query, with the ids that its sample records have in this server's database. */
export async function enderecoDe({ rota, parametros = {} }: Paragem, db: Db): Promise<string> {
  const pares: string[] = [];
  for (const [nome, valor] of Object.entries<string | DaAmostra>(parametros)) {
    pares.push(`${nome}=${encodeURIComponent(typeof valor === 'string' ? valor : await procurar(valor, db))}`);
  }
  return caminho(rota as Rota) + (pares.length ? `?${pares.join('&')}` : '');
}
