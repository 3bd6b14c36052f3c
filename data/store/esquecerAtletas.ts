import { criarAudiencia } from '@/data/criarAudiencia';
import type { Db } from '@/data/db';
import { tirarNomesDosBancos } from './bancos';
import { gravarDefinicao } from './chaveValor';
import { esquecerEstadosClinicos } from './estadosClinicos';
import { EM_LISTA, eLista, eObjeto, lerJson } from './linhas';
import { esquecerRascunhos, esquecerRascunhosPorEscrever } from './rascunhos';

const { ouvir, avisar } = criarAudiencia<[ids: readonly string[]]>();

/** Tells when athletes leave the phone, for whoever holds copies of them in memory. */
export const aoSairemAtletas = ouvir;

/**
 * Does what brings athletes' names to the phone, and tells it who has left meanwhile: a reply on its way still names them.
 * Look into `sairam` in the transaction that writes, since it waits for the one that forgets.
 */
export async function comSaidas<T>(fazer: (sairam: readonly string[]) => Promise<T>): Promise<T> {
  const sairam: string[] = [];
  const parar = ouvir((ids) => sairam.push(...ids));
  try {
    return await fazer(sairam);
  } finally {
    parar();
  }
}

type Registo = Record<string, unknown>;
type Guardado = { key: string; data: string };

const registos = (valor: unknown) => (Array.isArray(valor) ? (valor.filter(eObjeto) as Registo[]) : []);

/** `updatedAt` stays: it tells which of the phone's own operations the reply can't know of. */
const regravar = (tx: Db, key: string, valor: unknown) =>
  tx.run('UPDATE api_cache SET data = ? WHERE key = ?', [JSON.stringify(valor), key]);

async function tirarDasEquipas(tx: Db, ids: readonly string[]): Promise<void> {
  const quantosSaem = new Map<unknown, number>();
  for (const { key, data } of await tx.all<Guardado>("SELECT key, data FROM api_cache WHERE key GLOB 'team:*'")) {
    const eDeTreinos = key.endsWith(':assignments');
    const equipa = lerJson(data, eObjeto, {}) as Registo;
    const antes = registos(eDeTreinos ? lerJson(data, eLista, []) : equipa.members);
    const ficam = antes.filter(({ atleta_id }) => !ids.includes(String(atleta_id)));
    if (ficam.length === antes.length) continue;
    await regravar(tx, key, eDeTreinos ? ficam : { ...equipa, members: ficam });
    if (!eDeTreinos) quantosSaem.set(equipa.id, antes.length - ficam.length);
  }
  const lista = await tx.first<Guardado>("SELECT key, data FROM api_cache WHERE key = 'teams:list'");
  if (!lista || !quantosSaem.size) return;
  const equipas = registos(lerJson(lista.data, eLista, [])).map((equipa) => ({
    ...equipa,
    members_count: Math.max(0, Number(equipa.members_count) - (quantosSaem.get(equipa.id) ?? 0)),
  }));
  await regravar(tx, lista.key, equipas);
}

/** Takes athletes out of the squads that sessions keep: of the team with this reference, or of all. */
export async function tirarDosPlanteis(tx: Db, sai: (id: string) => boolean, teamRef = '*'): Promise<void> {
  const planteis = await tx.all<Guardado>('SELECT key, value AS data FROM settings WHERE key GLOB ?', [
    `plantel:${teamRef}`,
  ]);
  for (const { key, data } of planteis) {
    const antes = registos(lerJson(data, eLista, []));
    const ficam = antes.filter(({ id }) => !sai(String(id)));
    if (ficam.length < antes.length) await gravarDefinicao(tx, key, JSON.stringify(ficam));
  }
}

/** Athletes who leave the phone also leave the teams, squads, benches, trainings, clinical states and drafts that it keeps. */
export async function esquecerAtletas(tx: Db, ids: readonly string[]): Promise<void> {
  await tirarDasEquipas(tx, ids);
  await tirarDosPlanteis(tx, (id) => ids.includes(id));
  await tirarNomesDosBancos(tx, ids);
  await esquecerEstadosClinicos(tx, ids);
  await esquecerRascunhos(tx, ids);
  await tx.run(
    `DELETE FROM assignments_cache WHERE role = 'coach' AND json_valid(data)
     AND json_extract(data, '$.atleta_id') ${EM_LISTA}`,
    [JSON.stringify(ids)],
  );
  // Listeners may read the store at once: that waits behind this transaction, and so does the removal of drafts that
  // were just being typed about these athletes.
  avisar(ids);
  void esquecerRascunhosPorEscrever(ids);
}

/**
 * The unfinished and failed analyses of linked athletes who are about to leave the phone: no sync knows of them, so no
 * pull would take them. Those of an athlete without an account may yet follow a merge.
 */
export async function largarAnalisesPorAcabar(tx: Db, ids: readonly string[]): Promise<void> {
  await tx.run(
    `DELETE FROM pose_analyses WHERE status IN ('a_processar', 'pendente', 'falhou')
     AND atletaId IN (SELECT id FROM atletas WHERE user_id IS NOT NULL AND id ${EM_LISTA})`,
    [JSON.stringify(ids)],
  );
}

/** A failed analysis has no result to follow a merge with, and nothing else would take its athlete's name away. */
export async function largarFalhadasSemAtleta(tx: Db): Promise<void> {
  await tx.run(
    `DELETE FROM pose_analyses WHERE status = 'falhou' AND atletaId IS NOT NULL
     AND atletaId NOT IN (SELECT id FROM atletas)`,
  );
}
