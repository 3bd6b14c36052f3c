import type { DadosDoJogo, EventoGuardado, LinhaDeConvocatoria } from '@/data/api';
import type { Db, Valor } from '@/data/db';
import { naoEncontrado } from '../http/recusa';
import type { Autor } from '../http/rota';
import { quemPergunta, VISIVEL } from '../nucleo/acessos';
import { diaLocal } from '../nucleo/diaLocal';
import { type Mudanca, mudar } from '../nucleo/mudar';

/** A record as SQLite gives it: its flags are numbers. */
type Guardado<T, Flags extends keyof T> = Omit<T, Flags> & Record<Flags, number | null>;

/** The games that meet an SQL condition on `j`, oldest first. */
export async function jogosOnde(db: Db, condicao: string, valores: Valor[]): Promise<DadosDoJogo[]> {
  const jogos = await db.all<Guardado<DadosDoJogo, 'em_casa'>>(
    `SELECT id, equipa AS team_id, data, hora, em_casa, adversario, competicao, jornada, escalao, recinto, golos_casa,
       golos_fora, concentracao, resposta_ate, duracao_min, ficha_fechada_em, sistema
     FROM jogos j WHERE ${condicao} ORDER BY data, hora IS NULL, hora, id`,
    valores,
  );
  return jogos.map((jogo) => ({ ...jogo, em_casa: !!jogo.em_casa }));
}

/** Oldest first. */
export const jogosDaEquipa = (db: Db, equipa: number) => jogosOnde(db, 'j.equipa = ?', [equipa]);

export async function lerJogo(db: Db, id: Valor): Promise<DadosDoJogo> {
  const [jogo] = await jogosOnde(db, 'j.id = ?', [id]);
  if (!jogo) throw naoEncontrado('Este jogo já não existe.');
  return jogo;
}

/** A game is over once its day has passed or its sheet is closed; until then it is one to come, also while it is played. */
export const acabou = ({ data, ficha_fechada_em }: DadosDoJogo, agora: string): boolean =>
  data < diaLocal(agora) || !!ficha_fechada_em;

/** Every line of a game, without names and whoever asks: for counting. Replies take `linhasVisiveis`. */
export async function linhasDe(db: Db, jogo: number): Promise<LinhaDeConvocatoria[]> {
  const linhas = await db.all<Guardado<Omit<LinhaDeConvocatoria, 'titular'>, 'presente' | 'capitao'>>(
    `SELECT atleta AS atleta_id, estado, resposta, resposta_motivo, resposta_papel, presente, numero, slot, capitao,
       minutos, golos_sofridos FROM convocados WHERE jogo = ? ORDER BY rowid`,
    [jogo],
  );
  return linhas.map((linha) => ({
    ...linha,
    presente: linha.presente === null ? null : !!linha.presente,
    titular: linha.slot !== null,
    capitao: !!linha.capitao,
  }));
}

const { compare } = new Intl.Collator('pt');

/** The condition under which the athlete `l` has no account, or a standing link to the head coach of the team `e`. */
export const COM_LIGACAO = `(l.user_id IS NULL OR EXISTS (
  SELECT 1 FROM ligacoes g WHERE g.treinador = e.treinador AND g.atleta = l.user_id AND g.estado = 'aceite'))`;

/** The lines that a team's staff get and may change, by name. */
export async function linhasVisiveis(
  autor: Pick<Autor, 'db' | 'conta' | 'agora'>,
  jogo: DadosDoJogo,
): Promise<Required<LinhaDeConvocatoria>[]> {
  const atletas = await autor.db.all<{ id: string; nome: string; membro: number }>(
    `SELECT l.id, coalesce(l.dados ->> 'nome', '') AS nome,
       EXISTS (SELECT 1 FROM membros WHERE equipa = e.id AND atleta = l.id) AS membro FROM convocados v
     JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = v.atleta AND l.apagada = 0
     JOIN equipas e ON e.id = ? WHERE v.jogo = ? AND ${VISIVEL} AND ${COM_LIGACAO}`,
    [jogo.team_id, jogo.id, ...quemPergunta(autor)],
  );
  const visiveis = new Map(atletas.map((atleta) => [atleta.id, atleta]));
  const linhas = (await linhasDe(autor.db, jogo.id)).flatMap((linha) => {
    const atleta = visiveis.get(linha.atleta_id);
    return atleta ? { ...linha, atleta: { nome: atleta.nome }, saiu: !atleta.membro } : [];
  });
  return linhas.sort((a, b) => compare(a.atleta.nome, b.atleta.nome));
}

/**
 * A game's events in the order in which they arrived. One that two coaches told has for each of them the `client_op_id`
 * of his own phone, and for any other phone the first one's.
 */
export async function eventosDe(db: Db, jogo: number, login: string | null = null): Promise<EventoGuardado[]> {
  const eventos = await db.all<Guardado<EventoGuardado, 'de_penalti' | 'de_outro' | 'tambem_de_outro'>>(
    `SELECT e.id, e.tipo, e.minuto, e.atleta AS atleta_id, e.atleta2 AS atleta2_id, e.de_penalti, e.momento,
       coalesce(seu.client_op_id, e.client_op_id) AS client_op_id, seu.id IS NULL AS de_outro,
       seu.id IS NOT NULL AND EXISTS (SELECT 1 FROM eventos_de_jogo WHERE jogo = e.jogo AND repete = e.id) AS tambem_de_outro,
       iif(seu.repete IS NULL, NULL, seu.client_op_id) AS repetido_por
     FROM eventos_de_jogo e LEFT JOIN eventos_de_jogo seu
       ON seu.jogo = e.jogo AND seu.login = ? AND e.id = coalesce(seu.repete, seu.id)
     WHERE e.jogo = ? AND e.apagado = 0 ORDER BY e.id`,
    [login, jogo],
  );
  return eventos.map((evento) => ({
    ...evento,
    de_penalti: !!evento.de_penalti,
    de_outro: !!evento.de_outro,
    tambem_de_outro: !!evento.tambem_de_outro,
  }));
}

/** Whether anything of the match itself stands: an event, or somebody's minutes. */
export async function temRegistos(db: Db, jogo: number): Promise<boolean> {
  const sql = `SELECT 1 FROM eventos_de_jogo WHERE jogo = ? AND apagado = 0
    UNION ALL SELECT 1 FROM convocados WHERE jogo = ? AND minutos IS NOT NULL LIMIT 1`;
  return !!(await db.first(sql, [jogo, jogo]));
}

export const mudarJogo = (db: Db, id: number, mudanca: Mudanca) => mudar(db, 'jogos', { id }, mudanca);
export const mudarLinha = (db: Db, jogo: number, atleta: string, mudanca: Mudanca) =>
  mudar(db, 'convocados', { jogo, atleta }, mudanca);
export const mudarEvento = (db: Db, id: number, mudanca: Mudanca) => mudar(db, 'eventos_de_jogo', { id }, mudanca);
