import { carregarRotinas } from '@/catalogue';
import { apiMeusJogos, getAuth, type JogoDoAtleta, semAcesso } from '@/data/api';
import { cacheGet, cacheSet, getDb, getMyAtleta, listPontuacoes, listRotinasConcluidas } from '@/data/store';
import { dataLocal } from '@/ui/datas';
import type { Atividade } from './regras';

const JOGOS = 'me:jogos';
const DIAS_DE_JOGOS = 400;

/** Keeps the server's list of matches on the phone. It holds until another comes, or the server refuses it. */
export async function buscarJogos(token: string): Promise<void> {
  // The database is taken first: by the time of the reply, somebody else's records may be open.
  const db = await getDb();
  try {
    await cacheSet(JOGOS, (await apiMeusJogos(token, DIAS_DE_JOGOS)).jogos ?? [], db);
  } catch (erro) {
    if (semAcesso(erro)) await cacheSet(JOGOS, [], db);
    throw erro;
  }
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

/** A routine counts with its whole duration, whatever part of it was done. */
async function dasRotinas(atletaId: string): Promise<Atividade[]> {
  const feitas = await listRotinasConcluidas(atletaId);
  if (feitas.length === 0) return [];
  const { rotinaByKey } = await carregarRotinas();
  return feitas.map(({ done_at, routine_key }) => ({
    dia: dataLocal(done_at),
    tipo: 'rotina',
    minutos: rotinaByKey(routine_key)?.duracaoMin ?? 0,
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

/** The signed-in athlete's activities. It never waits for the network: the matches are those of `buscarJogos`. */
export async function carregarAtividades(aoFalhar?: AoFalhar): Promise<Atividade[]> {
  const auth = await ouNada(getAuth(), aoFalhar);
  const eu = auth && (await ouNada(getMyAtleta(auth.user.id), aoFalhar));
  if (!eu) return [];
  const jogos = await ouNada(cacheGet<JogoDoAtleta[]>(JOGOS), aoFalhar);
  return atividadesDoAtleta(eu.id, jogos ?? [], aoFalhar);
}
