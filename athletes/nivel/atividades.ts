import { carregarRotinas } from '@/catalogue';
import { apiAtletaProactive, apiMeusJogos, getAuth, type JogoDoAtleta, type RotinaFeita, semAcesso } from '@/data/api';
import type { Db } from '@/data/db';
import {
  cacheGet,
  cacheSet,
  conhecidoNoServico,
  getDb,
  getMyAtleta,
  listPontuacoes,
  listRotinasConcluidas,
} from '@/data/store';
import { dataLocal } from '@/ui/datas';
import type { Atividade } from './regras';

const JOGOS = 'me:jogos';
const ROTINAS = 'me:rotinas';
const DIAS_DE_JOGOS = 400;

/** Keeps a list of the server's on the phone. It holds until another comes, or the server refuses it. */
async function guardar(db: Db, chave: string, pedido: Promise<unknown[] | undefined>): Promise<void> {
  try {
    await cacheSet(chave, (await pedido) ?? [], db);
  } catch (erro) {
    if (semAcesso(erro)) await cacheSet(chave, [], db);
    throw erro;
  }
}

async function buscarRotinas(token: string, db: Db): Promise<void> {
  const auth = await getAuth();
  const eu = auth && (await getMyAtleta(auth.user.id, db));
  if (!eu || !(await conhecidoNoServico(eu.id))) return;
  const pedido = apiAtletaProactive(token, eu.id);
  await guardar(
    db,
    ROTINAS,
    pedido.then(({ workouts }) => workouts),
  );
}

/** Asks for the matches, and for the routines that were done on another phone. */
export async function buscarAtividades(token: string): Promise<void> {
  // The database is taken first: by the time of the reply, somebody else's records may be open.
  const db = await getDb();
  const jogos = apiMeusJogos(token, DIAS_DE_JOGOS).then((resposta) => resposta.jogos);
  // Who reads them afterwards waits for both, also where one fails.
  const feitos = await Promise.allSettled([guardar(db, JOGOS, jogos), buscarRotinas(token, db)]);
  for (const feito of feitos) if (feito.status === 'rejected') throw feito.reason;
}

/** Hears of a source that could not be read. That one counts as empty; the others still count. */
type AoFalhar = (erro: Error) => void;

const ouNada = <T>(leitura: Promise<T>, aoFalhar?: AoFalhar): Promise<T | null> =>
  leitura.catch((erro) => {
    aoFalhar?.(erro);
    return null;
  });

type Jogo = Pick<JogoDoAtleta, 'data' | 'minutos'> & { estado: string };

const dosJogos = (jogos: readonly Jogo[]): Atividade[] =>
  jogos.flatMap(({ data, estado, minutos }) =>
    estado === 'convocado' && minutos && minutos > 0 ? { dia: data, tipo: 'jogo', minutos } : [],
  );

/** A routine counts with its whole duration, whatever part of it was done, and on whichever phone. */
async function dasRotinas(atletaId: string): Promise<Atividade[]> {
  const daqui = await listRotinasConcluidas(atletaId);
  const noServico = (await cacheGet<RotinaFeita[]>(ROTINAS)) ?? [];
  const feitas = [...daqui, ...noServico.filter(({ id }) => !daqui.some((rotina) => rotina.id === id))];
  if (feitas.length === 0) return [];
  const { rotinaByKey } = await carregarRotinas();
  return feitas.map(({ done_at, routine_key }) => ({
    dia: dataLocal(done_at),
    tipo: 'rotina',
    minutos: (routine_key && rotinaByKey(routine_key)?.duracaoMin) || 0,
  }));
}

async function dosDrills(atletaId: string): Promise<Atividade[]> {
  const resultados = await listPontuacoes(atletaId);
  return resultados.map(({ createdAt }) => ({ dia: dataLocal(createdAt), tipo: 'drill', minutos: 0 }));
}

export async function atividadesDoAtleta(
  atletaId: string,
  jogos: readonly Jogo[],
  aoFalhar?: AoFalhar,
): Promise<Atividade[]> {
  const doTelefone = await Promise.all([dasRotinas, dosDrills].map((fonte) => ouNada(fonte(atletaId), aoFalhar)));
  return [...dosJogos(jogos), ...doTelefone.flatMap((lista) => lista ?? [])].filter(({ dia }) => dia);
}

/** The signed-in athlete's activities. It never waits for the network: `buscarAtividades` does. */
export async function carregarAtividades(aoFalhar?: AoFalhar): Promise<Atividade[]> {
  const auth = await ouNada(getAuth(), aoFalhar);
  const eu = auth && (await ouNada(getMyAtleta(auth.user.id), aoFalhar));
  if (!eu) return [];
  const jogos = await ouNada(cacheGet<JogoDoAtleta[]>(JOGOS), aoFalhar);
  return atividadesDoAtleta(eu.id, jogos ?? [], aoFalhar);
}
