import { markDirty, runSyncNow } from '@/data/agenda';
import type { Db } from '@/data/db';
import type { Resultado } from '@/data/tipos';
import { getMyAtleta, type QuemTreina, quemTreina } from './atletaAtual';
import { donoDosRegistos, getDb } from './base';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { nowIso, uuid } from './ids';
import { eObjeto, lerJson } from './linhas';
import { gravarResultado, type NovoResultado, saveResultado } from './resultados';

/** Each run that can't be stored yet has a setting of its own, which begins like this and ends with its id. */
const CHAVE = 'porGuardar:';

export type RunDeAlguem = Omit<NovoResultado, 'atletaId' | 'atletaNome'>;

/** A run whose athlete's own profile has yet to come, or whose room may still go on. */
export interface RunPorGuardar {
  quem: QuemTreina;
  run: RunDeAlguem;
  /** The training that was armed for it, or empty. */
  treino: string;
  /** Until then its room may go on. */
  ate: string;
}
type Guardada = RunPorGuardar & { em: string };

const lerGuardada = (texto: string | null) => lerJson(texto, eObjeto, {}) as Partial<Guardada>;

async function atletaDe(quem: QuemTreina, conta: number | null, tx: Db) {
  if (quem.id !== null) return quem;
  return conta === null ? null : getMyAtleta(conta, tx);
}

/** Keeps a run until it can be stored, in place of what was kept under this id before. */
export async function adiarRun(id: string, run: RunPorGuardar): Promise<void> {
  await gravarDefinicao(await getDb(), CHAVE + id, JSON.stringify({ ...run, em: nowIso() } satisfies Guardada));
}

/** What was kept under this id; null once it is stored. */
export async function lerAdiada(id: string): Promise<RunPorGuardar | null> {
  const texto = await lerDefinicao(await getDb(), CHAVE + id);
  return texto ? (lerGuardada(texto) as Guardada) : null;
}

/** Stores a run that was kept, under the time at which it was made. Gives its result; null while its athlete has yet to come. */
export async function guardarAdiada(id: string, novas: Partial<RunDeAlguem> = {}): Promise<Resultado | null> {
  const conta = await donoDosRegistos();
  const resultado = await (await getDb()).transaction(async (tx) => {
    const { quem, run, treino, em } = lerGuardada(await lerDefinicao(tx, CHAVE + id));
    // A pull that brought the profile may have stored it meanwhile.
    if (!quem || !run) return tx.first<Resultado>('SELECT * FROM resultados WHERE id = ?', [id]);
    const atleta = await atletaDe(quem, conta, tx);
    const acabada = { ...run, ...novas };
    if (!atleta) {
      await gravarDefinicao(tx, CHAVE + id, JSON.stringify({ quem, run: acabada, treino, em, ate: '' }));
      return null;
    }
    await tx.run('DELETE FROM settings WHERE key = ?', [CHAVE + id]);
    const dele = { ...acabada, atletaId: atleta.id, atletaNome: atleta.nome };
    return gravarResultado(tx, dele, treino, { id, createdAt: em });
  });
  if (resultado) markDirty();
  return resultado;
}

/** Stores what was kept, but for the rooms that may still go on; with `menos`, all but that one. */
export async function guardarAdiadas(menos?: string): Promise<void> {
  const linhas = await (await getDb()).all<{ key: string; value: string }>(
    'SELECT key, value FROM settings WHERE key GLOB ? ORDER BY rowid',
    [`${CHAVE}*`],
  );
  const agora = nowIso();
  for (const { key, value } of linhas) {
    const id = key.slice(CHAVE.length);
    const { em = '', ate = '' } = lerGuardada(value);
    // The phone's clock may have been set back since.
    const acabou = menos === undefined ? agora >= ate || agora < em : id !== menos;
    // What can't be written now is tried again the next time.
    if (acabou) await guardarAdiada(id).catch(() => {});
  }
}

/**
 * Stores a run that has ended. An athlete may be quicker than the first sync, which is waited for; while that finds no
 * network the run is kept, and `resultado` is null. Null when it counts for nobody.
 */
export async function guardarRun(
  quem: QuemTreina | null,
  run: RunDeAlguem,
  treino: string,
): Promise<{ nome: string; resultado: Resultado | null } | null> {
  if (!quem) return null;
  if (quem.id !== null) {
    const resultado = await saveResultado({ ...run, atletaId: quem.id, atletaNome: quem.nome }, treino);
    return { nome: quem.nome, resultado };
  }
  const id = uuid();
  await adiarRun(id, { quem, run, treino, ate: '' });
  await runSyncNow();
  const resultado = await guardarAdiada(id);
  if (resultado || (await quemTreina())) return { nome: quem.nome, resultado };
  // There was network, and the sync brought no profile: the run counts for nobody.
  await (await getDb()).run('DELETE FROM settings WHERE key = ?', [CHAVE + id]);
  return null;
}
