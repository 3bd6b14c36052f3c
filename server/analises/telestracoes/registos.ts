/*
 * Reads and writes the stored telestrations and their clips. A telestration is read through
 * `procurar`, which adds the clip's expiry and the guardian's switch as of the given moment, and
 * `comoDados` then shapes the row for the account that asks. The document and the clip are written
 * separately, so saving marks leaves the clip and its addresses alone.
 */
import type { DadosDeTelestracao, TelestracaoGravada } from '@/data/api';
import type { Db } from '@/data/db';
import { MAX_BYTES, MAX_DUR_SEC } from '@/pose/servico/validarVideo';
import { DIA_MS } from '../../amostra/amostra';
import type { Ficheiro } from '../../http/entrada';
import { naoEncontrado } from '../../http/recusa';
import type { Autor } from '../../http/rota';
import { inserir } from '../../nucleo/inserir';
import type { Momento } from '../../nucleo/tabela';

/**
 * The upload check and the answers to the app share this object, so the editor is told the same
 * limits that the server applies.
 */
export const LIMITES = { segundos: MAX_DUR_SEC, bytes: MAX_BYTES };
const DIAS_DO_CLIPE = 30;

/**
 * A row as `procurar` gives it: the flags are 0 or 1 and the marks are JSON text until `comoDados`
 * converts them.
 */
export interface Telestracao {
  id: number;
  treinador: number;
  atleta: string;
  titulo: string | null;
  nota: string | null;
  visivel: number;
  duracao_ms: number | null;
  marcas: string;
  visto_em: string | null;
  /** When its clip expires; null without one. */
  expira_em: string | null;
  /** The guardian's switch is off: it has no clip, and gets none. */
  sem_clipes: number;
}

/**
 * The result is ISO text in UTC, which sorts in order of time. That is why the queries can compare
 * `expira_em > ?` as plain text.
 */
export const daquiA = (agora: string, ms: number) => new Date(Date.parse(agora) + ms).toISOString();

/** The telestrations `t` of a condition, oldest first. A clip that is past its time counts as none. */
export const procurar = ({ db, agora }: Momento, onde: string, valores: (string | number)[]) =>
  db.all<Telestracao>(
    `SELECT t.*, c.expira_em, EXISTS (SELECT 1 FROM analises_desligadas WHERE atleta = t.atleta) AS sem_clipes FROM telestracoes t LEFT JOIN clipes c ON c.telestracao = t.id AND c.expira_em > ?
     WHERE ${onde} ORDER BY t.id`,
    [agora, ...valores],
  );

export async function lerTelestracao(momento: Momento, id: string | number): Promise<Telestracao> {
  const [achada] = await procurar(momento, 't.id = ?', [id]);
  if (!achada) throw naoEncontrado('Esta análise já não existe.');
  return achada;
}

/**
 * `posso_editar` tells only who made it. Whether the link still lets that coach write is for the
 * rules in `direitos.ts`.
 */
export const comoDados = ({ conta }: Autor, t: Telestracao): DadosDeTelestracao => ({
  id: t.id,
  atleta_id: t.atleta,
  titulo: t.titulo,
  nota: t.nota,
  visivel_ao_atleta: !!t.visivel,
  duracao_ms: t.duracao_ms,
  marcas: JSON.parse(t.marcas),
  tem_video: !!t.expira_em,
  sem_clipes: !!t.sem_clipes,
  posso_editar: t.treinador === conta.id,
  expira_em: t.expira_em,
  visto_em: t.visto_em,
  limites: LIMITES,
});

export const responderCom = async (autor: Autor, id: string | number) => ({
  telestracao: comoDados(autor, await lerTelestracao(autor, id)),
});

/**
 * Replaces the whole document, so leaving out `marcas` empties the list. An id without a row
 * changes nothing and raises no error.
 */
export async function gravarTelestracao(db: Db, id: string | number, escrita: TelestracaoGravada): Promise<void> {
  const { titulo, nota, visivel_ao_atleta, duracao_ms, marcas = [] } = escrita;
  await db.run('UPDATE telestracoes SET titulo = ?, nota = ?, visivel = ?, duracao_ms = ?, marcas = ? WHERE id = ?', [
    titulo,
    nota,
    Number(visivel_ao_atleta),
    duracao_ms,
    JSON.stringify(marcas),
    id,
  ]);
}

/** Stores a clip in place of the former one, whose addresses go with it. */
export async function guardarClipe({ db, agora }: Momento, id: number, clipe: Pick<Ficheiro, 'tipo' | 'base64'>) {
  // The table's key is the telestration, so the insert below would fail while the former clip is
  // still there.
  await db.run('DELETE FROM clipes WHERE telestracao = ?', [id]);
  const expira_em = daquiA(agora, DIAS_DO_CLIPE * DIA_MS);
  await inserir(db, 'clipes', { telestracao: id, expira_em, tipo: clipe.tipo, base64: clipe.base64 });
}
