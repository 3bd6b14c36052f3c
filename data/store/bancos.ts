import type { DadosDaFicha, DadosDoJogo } from '@/data/api';
import { criarAudiencia } from '@/data/criarAudiencia';
import type { Db } from '@/data/db';
import { getDb } from './base';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { eObjeto, lerJson } from './linhas';

/** What the live bench keeps of one game. The store only looks into its sheet. */
interface BancoGuardado {
  ficha?: DadosDaFicha | null;
}

const PREFIXO = 'banco:';
const ler = (texto: string | null): BancoGuardado => lerJson(texto, eObjeto, {});

export const lerBanco = async (db: Db, jogoId: string): Promise<BancoGuardado> =>
  ler(await lerDefinicao(db, PREFIXO + jogoId));

export const guardarBanco = (db: Db, jogoId: string, banco: BancoGuardado): Promise<void> =>
  gravarDefinicao(db, PREFIXO + jogoId, JSON.stringify(banco));

/** Every stored bench, by the id of its game. */
export async function listarBancos(db?: Db): Promise<Map<string, BancoGuardado>> {
  const linhas = await (db ?? (await getDb())).all<{ key: string; value: string | null }>(
    'SELECT key, value FROM settings WHERE key GLOB ?',
    [`${PREFIXO}*`],
  );
  return new Map(linhas.map(({ key, value }) => [key.slice(PREFIXO.length), ler(value)]));
}

/**
 * The games whose bench has something to send, each with what its sheet says of it. Read without the sheets, of which a
 * season has many.
 */
export async function listarPorEnviar(): Promise<{ jogoId: string; jogo: DadosDoJogo | null }[]> {
  const linhas = await (await getDb()).all<{ key: string; jogo: string | null }>(
    `SELECT key, value -> '$.ficha.jogo' AS jogo FROM settings
     WHERE key GLOB ? AND json_valid(value) AND json_array_length(value, '$.fila') > 0`,
    [`${PREFIXO}*`],
  );
  return linhas.map(({ key, jogo }) => ({ jogoId: key.slice(PREFIXO.length), jogo: JSON.parse(jogo ?? 'null') }));
}

/**
 * The sheet without these athletes' names, or the same object when it names none of them. Their lines stay, since the
 * pitch is worked out from those.
 */
export function fichaSemNomes(ficha: DadosDaFicha, ids: readonly string[]): DadosDaFicha {
  if (!ficha.convocatoria.some(({ atleta_id, atleta }) => atleta && ids.includes(atleta_id))) return ficha;
  const convocatoria = ficha.convocatoria.map((linha) =>
    ids.includes(linha.atleta_id) ? { ...linha, atleta: undefined } : linha,
  );
  // The warnings are sentences with names in them.
  return { ...ficha, convocatoria, avisos: [] };
}

const { ouvir, avisar } = criarAudiencia<[jogoId: string, ids: readonly string[]]>();

/** Tells whose names `tirarNomesDaEquipa` took from a stored bench, for whoever holds that bench in memory. */
export const aoSairemDoBanco = ouvir;

/**
 * An assistant knows the athletes only through their team, so they leave his phone when they leave the team, or he
 * does. The names of `ficam` and of the phone's own athletes stay in the team's benches, and so does every record.
 */
export async function tirarNomesDaEquipa(tx: Db, equipa: number, ficam: readonly string[]): Promise<void> {
  for (const [jogoId, banco] of await listarBancos(tx)) {
    if (banco.ficha?.jogo?.team_id !== equipa || !Array.isArray(banco.ficha.convocatoria)) continue;
    const daqui = new Set([...ficam, ...(await tx.all<{ id: string }>('SELECT id FROM atletas')).map(({ id }) => id)]);
    const saem = banco.ficha.convocatoria.map(({ atleta_id }) => atleta_id).filter((id) => !daqui.has(id));
    const ficha = fichaSemNomes(banco.ficha, saem);
    if (ficha === banco.ficha) continue;
    await guardarBanco(tx, jogoId, { ...banco, ficha });
    avisar(jogoId, saem);
  }
}

export async function tirarNomesDosBancos(tx: Db, ids: readonly string[]): Promise<void> {
  for (const [jogoId, banco] of await listarBancos(tx)) {
    if (!Array.isArray(banco.ficha?.convocatoria)) continue;
    const ficha = fichaSemNomes(banco.ficha, ids);
    if (ficha !== banco.ficha) await guardarBanco(tx, jogoId, { ...banco, ficha });
  }
}
