/**
 * Teams as the phone shows them: the last that the server said, with the phone's own operations laid over it. A reply
 * only ever goes to the store (`buscar…`), and a screen only ever reads from there (`ler…`).
 */
import {
  apiGetTeam,
  apiListTeams,
  apiTeamAssignments,
  type ClubeDaEquipa,
  type EquipaDaLista,
  semAcesso,
  type TreinoDaEquipa,
  teamEmblemaUrl,
} from '@/data/api';
import type { Db } from '@/data/db';
import {
  clubeLembrado,
  comOperacoes,
  comSaidas,
  type EquipaLocal,
  equipaGuardada,
  equipaLocal,
  equipasAbertas,
  equipasFeitasAqui,
  esquecerEquipa,
  getDb,
  guardarEquipa,
  guardarLista,
  listAtletas,
  listaGuardada,
  nowIso,
  opsSobreEquipa,
  refsDaEquipa,
  resolverServerTeamId,
  treinosGuardados,
} from '@/data/store';
import { versaoFoto } from '@/ui/foto';
import { type LinhaDeMembro, membrosComOperacoes } from './membros';
import { guardarPapel, lerPapel, podeRegistar } from './papeis';

interface Cabecalho {
  /** The server's id as text, or the local id while there is none: for routes, operations and `targetRef`. */
  routeId: string;
  /** Null while the team is only on this phone. */
  teamId: number | null;
  name: string;
  description: string | null;
  clubeId: number | null;
  clube: ClubeDaEquipa | null;
  /** The address of its emblem, which changes with each upload from this phone. */
  emblema: string | null;
}

export interface LinhaDeEquipa extends Cabecalho {
  /** Of members. */
  count: number;
  papel: string | null;
}

export interface EquipaVista extends Cabecalho {
  membros: LinhaDeMembro[];
  treinos: TreinoDaEquipa[];
  papel: string;
}

/** Stands for a time before every operation. */
const DESDE_SEMPRE = '';

type DoServidor = { id: number; clube_id?: number | null; tem_emblema: boolean } & Pick<
  Cabecalho,
  'name' | 'description' | 'clube'
>;

const doServidor = ({ id, name, description, clube, clube_id, tem_emblema }: DoServidor): Cabecalho => ({
  routeId: String(id),
  teamId: id,
  name,
  description,
  clubeId: clube_id ?? clube?.id ?? null,
  clube,
  emblema: tem_emblema ? `${teamEmblemaUrl(id)}?v=${versaoFoto()}` : null,
});

const feitaAqui = ({ localId, serverId, name, description, clubeId }: EquipaLocal): Cabecalho => ({
  routeId: String(serverId ?? localId),
  teamId: serverId,
  name,
  description,
  clubeId,
  clube: null,
  emblema: null,
});

/** Null for a team that was removed here. */
async function comEdicoes(tx: Db, equipa: Cabecalho, pedidaEm: string) {
  const ops = await opsSobreEquipa(tx, equipa.routeId, pedidaEm);
  if (ops.some(({ op }) => op === 'deleteTeam')) return null;
  const edicoes = ops.filter(({ op }) => op === 'updateTeam').map(({ mudancas }) => mudancas);
  const editada: Cabecalho = Object.assign({ ...equipa }, ...edicoes);
  const { clubeId } = editada;
  // The server's list may name a club without its id.
  const mudouDeClube = edicoes.some((edicao) => edicao.clubeId !== undefined);
  const fica = equipa.clube && (!mudouDeClube || equipa.clube.id === clubeId);
  const clube = fica ? equipa.clube : clubeId === null ? null : await clubeLembrado(tx, clubeId);
  return { cabecalho: { ...editada, clube }, ops };
}

async function equipaComMembros(tx: Db, ref: string) {
  const id = await resolverServerTeamId(ref, tx);
  const guardada = id === null ? null : await equipaGuardada(tx, id);
  const localId = (await refsDaEquipa(ref, tx)).find((outra) => outra !== String(id));
  const daqui = localId ? await equipaLocal(localId, tx) : null;
  const base = guardada ? doServidor(guardada.dados) : daqui && feitaAqui(daqui);
  const editada = base && (await comEdicoes(tx, base, guardada?.pedidaEm ?? DESDE_SEMPRE));
  if (!editada) return null;
  const nomes = new Map((await listAtletas(tx)).map(({ id, nome }) => [id, nome]));
  return { ...editada.cabecalho, membros: membrosComOperacoes(guardada?.dados.members ?? [], editada.ops, nomes) };
}

/** The account's teams, those made here last. Null on a phone that has neither a list nor a team of its own. */
export async function lerEquipas(): Promise<LinhaDeEquipa[] | null> {
  return (await getDb()).transaction(async (tx) => {
    const guardada = await listaGuardada(tx);
    const { dados: lista = [], pedidaEm = DESDE_SEMPRE } = guardada ?? {};
    const daqui = (await equipasFeitasAqui(tx, pedidaEm)).filter((e) => !lista.some(({ id }) => id === e.serverId));
    if (!guardada && !daqui.length) return null;

    const linhas: LinhaDeEquipa[] = [];
    for (const linha of [
      ...lista.map((e) => ({ ...doServidor(e), count: e.members_count ?? 0, papel: e.meu_papel ?? null })),
      ...daqui.map((e) => ({ ...feitaAqui(e), count: 0, papel: null })),
    ]) {
      const editada = await comEdicoes(tx, linha, pedidaEm);
      if (!editada) continue;
      // A bare count can't tell which of the operations it holds already; the members can.
      const mexida = editada.ops.some(({ op }) => op !== 'updateTeam') && (await equipaComMembros(tx, linha.routeId));
      linhas.push({ ...linha, ...editada.cabecalho, count: mexida ? mexida.membros.length : linha.count });
    }
    return linhas;
  });
}

/** One team by either of its references. Null when the phone has never seen it, or it is gone. */
export async function lerEquipa(ref: string): Promise<EquipaVista | null> {
  const equipa = await (await getDb()).transaction(async (tx) => {
    const lida = await equipaComMembros(tx, ref);
    if (!lida?.teamId) return lida && { ...lida, treinos: [], papel: undefined };
    const treinos = await treinosGuardados(tx, lida.teamId);
    return {
      ...lida,
      treinos: treinos ? await comOperacoes('coach', treinos.dados, treinos.pedidaEm, tx) : [],
      papel: (await listaGuardada(tx))?.dados.find(({ id }) => id === lida.teamId)?.meu_papel,
    };
  });
  return equipa && { ...equipa, papel: (await lerPapel('team', equipa.routeId)) ?? equipa.papel ?? 'treinador' };
}

/** The teams that open without network and in which, by the server's last word, the account assists. */
export async function lerEquipasDoAdjunto(): Promise<{ id: number; name: string }[]> {
  const equipas = await equipasAbertas(await getDb());
  const papeis = await Promise.all(equipas.map(({ id }) => lerPapel('team', id)));
  return equipas.filter((_, i) => papeis[i] === 'adjunto');
}

export async function buscarEquipas(token: string): Promise<void> {
  // The database is taken first: a late reply must not reach the records of whoever has signed in since.
  const db = await getDb();
  const pedidaEm = nowIso();
  const { teams } = await apiListTeams(token);
  await guardarLista(db, teams, pedidaEm);
  // No pull tells an assistant or the club that a child has left: a count that changed is all that they get.
  const renovar = async ({ id, members_count }: EquipaDaLista) => {
    const guardada = await equipaGuardada(db, id);
    if (guardada && guardada.dados.members.length !== members_count) await buscarEquipaPara(db, token, id);
  };
  // The list stands, also where asking for a team's members fails.
  await Promise.all(teams.map((equipa) => renovar(equipa).catch(() => {})));
}

/**
 * Brings the teams that the account trains to the phone, for a pitch without network. Each comes once a day: where one
 * athlete has taken another's place, the count is the same.
 */
export async function levarEquipas(token: string): Promise<void> {
  const db = await getDb();
  await buscarEquipas(token);
  const hoje = nowIso().slice(0, 10);
  const levar = async ({ id, meu_papel }: EquipaDaLista) => {
    const deHoje = (await equipaGuardada(db, id))?.pedidaEm.startsWith(hoje);
    if (podeRegistar(meu_papel) && !deHoje) await buscarEquipaPara(db, token, id);
  };
  await Promise.all(((await listaGuardada(db))?.dados ?? []).map(levar));
}

/** False when the server doesn't have the team yet. */
export async function buscarEquipa(token: string, ref: string): Promise<boolean> {
  const db = await getDb();
  const id = await resolverServerTeamId(ref, db);
  if (id !== null) await buscarEquipaPara(db, token, id);
  return id !== null;
}

/** What the server refuses to show leaves the phone. */
async function buscarEquipaPara(db: Db, token: string, id: number): Promise<void> {
  const pedidaEm = nowIso();
  try {
    await comSaidas(async (sairam) => {
      const [{ team, meu_papel }, { assignments }] = await Promise.all([
        apiGetTeam(token, id),
        apiTeamAssignments(token, id),
      ]);
      // Without a message, so that the screen's own text shows.
      if (!team || !assignments) throw new Error();
      // The role first, so that the team never shows with the actions of another.
      if (db === (await getDb())) await guardarPapel('team', id, meu_papel);
      // The service need not repeat the id that it was asked for.
      await guardarEquipa(db, { ...team, id }, assignments, pedidaEm, sairam);
    });
  } catch (erro) {
    if (semAcesso(erro)) await esquecerEquipa(db, id);
    throw erro;
  }
}
