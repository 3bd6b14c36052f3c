import type { apiSessaoGet, apiSessoesDaEquipa, SessaoPartilhada } from '@/data/api';
import type { Db, Valor } from '@/data/db';
import { addDays } from '@/data/dias';
import { foiRemovido } from '@/data/exercicioRemovido';
import type { SessionInstance, SessionInstanceItem } from '@/data/tipos';
import { nomeDoExercicio } from '../exercicios/nomeDoExercicio';
import { naoEncontrado } from '../http/recusa';
import { type Autor, rota } from '../http/rota';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import { ficaONumero } from '../nucleo/oQueFica';
import { DA_EQUIPA, SEM_EQUIPA } from '../nucleo/sessaoDaEquipa';
import { equipasDe, PAPEIS_COM_SESSOES, VER_SESSOES } from './papeis';

/** A team lists the sessions of so many days before and after today. */
const DIAS = 30;

export interface Sessao {
  id: string;
  dono: number;
  dados: string;
  /** The team that it was planned for, by one of that team's coaches. */
  equipa: number | null;
  /** Null once that account is gone. */
  treinador: string | null;
  nome: string;
  date: string;
  hora: string | null;
  duracao_min: number | null;
  local: string | null;
  objetivo: string | null;
  fases: string | null;
}

export const SESSOES = `
SELECT s.id, s.dono, s.dados, s.dados ->> 'date' AS date, e.id AS equipa, c.nome AS treinador,
  coalesce(nullif(d.nome, ''), nullif(p.dados ->> 'nome', ''), 'Sessão') AS nome,
  d.hora, d.duracao_min, d.local, d.objetivo, d.fases
FROM linhas s LEFT JOIN contas c ON c.id = s.dono
LEFT JOIN detalhes_de_sessoes d ON d.treinador = s.dono AND d.sessao = s.id
LEFT JOIN linhas p ON p.tabela = 'session_plans' AND p.espaco = s.espaco AND p.id = s.dados ->> 'planId'
LEFT JOIN equipas e ON e.apagada = 0 AND ${DA_EQUIPA}
WHERE s.tabela = 'session_instances' AND s.apagada = 0`;

/**
 * The sessions from one day to another in which a team's members may have been marked: those planned for it, and those that
 * its coach made for no team. `espaco` is there for speed alone.
 */
export async function sessoesComMarcas(db: Db, equipa: number, de: string, ate: string): Promise<SessionInstance[]> {
  const sessoes = await db.all<Pick<Sessao, 'dados'>>(
    `SELECT s.dados FROM linhas s JOIN equipas e ON e.id = ? AND e.apagada = 0
     WHERE s.tabela = 'session_instances' AND s.apagada = 0 AND s.dados ->> 'date' BETWEEN ? AND ?
       AND s.espaco IN (SELECT e.treinador UNION SELECT conta FROM adjuntos WHERE equipa = e.id)
       AND (${DA_EQUIPA} OR ${SEM_EQUIPA})`,
    [equipa, de, ate],
  );
  return sessoes.map(({ dados }) => JSON.parse(dados));
}

/** A team's sessions from one day to another, both included, in the order in which they take place. */
export const sessoesEntre = (db: Db, equipa: Valor, de: string, ate: string) =>
  db.all<Sessao>(`${SESSOES} AND e.id = ? AND date BETWEEN ? AND ? ORDER BY date, d.hora IS NULL, d.hora, s.id`, [
    equipa,
    de,
    ate,
  ]);

/** What the phone's row of a session doesn't hold. A phase names its exercises by the ids of the session's items. */
interface Detalhes {
  nome?: string;
  hora?: string;
  duracaoMin?: number;
  local?: string;
  objetivo?: string;
  fases?: readonly { nome: string; minutos: number; itens: readonly string[] }[];
}

export const detalharSessao = (db: Db, treinador: number, sessao: string, detalhes: Detalhes) =>
  inserir(db, 'detalhes_de_sessoes', {
    treinador,
    sessao,
    nome: detalhes.nome ?? null,
    hora: detalhes.hora ?? null,
    duracao_min: detalhes.duracaoMin ?? null,
    local: detalhes.local ?? null,
    objetivo: detalhes.objetivo ?? null,
    fases: JSON.stringify(detalhes.fases ?? []),
  });

export const fasesDe = (sessao: Sessao): NonNullable<Detalhes['fases']> => JSON.parse(sessao.fases ?? '[]');

/** The session of the request, or null when it isn't the caller's to see. An id is only unique for its owner. */
export async function sessaoDoPedido({ db, conta, params }: Autor & { params: object }): Promise<Sessao | null> {
  const sessoes = await db.all<Sessao>(`${SESSOES} AND s.id = ?`, [(params as { id: string }).id]);
  if (!sessoes.length) throw naoEncontrado('Esta sessão já não existe.');
  const equipas = (await equipasDe(db, conta)).filter((e) => PAPEIS_COM_SESSOES.includes(e.papel));
  return (
    sessoes.find((s) => s.dono === conta.id) ?? sessoes.find((s) => equipas.some((e) => e.id === s.equipa)) ?? null
  );
}

/** Attendance and notes tell of children, and stay with the session's owner. */
async function comoViaja(db: Db, sessao: Sessao, inteira: boolean): Promise<SessaoPartilhada> {
  const { id, nome, treinador, date, hora, local, objetivo } = sessao;
  const fases = fasesDe(sessao);
  const linhas = await db.all<{ dados: string }>(
    `SELECT dados FROM linhas WHERE tabela = 'session_instance_items' AND espaco = ? AND pai = ? AND apagada = 0
     ORDER BY dados ->> 'ordem'`,
    [sessao.dono, id],
  );
  const itens = linhas.map(async ({ dados }) => {
    const item: SessionInstanceItem = JSON.parse(dados);
    const { id, ordem, sets, durationSec } = item;
    // The phone that made the session may have lacked the exercise.
    const { exerciseNome } = foiRemovido(item) ? await nomeDoExercicio(db, sessao.dono, item.exerciseId) : item;
    const fase = fases.findIndex((f) => f.itens.includes(id));
    return { ...(inteira && item), id, ordem, exerciseNome, sets, durationSec, fase: fase < 0 ? null : fase };
  });
  return {
    ...(inteira && (JSON.parse(sessao.dados) as SessionInstance)),
    id,
    nome,
    treinador,
    date,
    hora,
    local,
    objetivo,
    itens: await Promise.all(itens),
    duracaoMin: sessao.duracao_min,
    fases: fases.map(({ nome, minutos }) => ({ nome, minutos })),
  };
}

/** The sessions that a team's coaches planned for it, as their colleagues and the club read them. */
export const SESSOES_DA_EQUIPA: Familia = {
  tabelas: {
    /** The details have a table of their own, since each push replaces the synced row of a session whole. */
    detalhes_de_sessoes: {
      colunas: `
        treinador INTEGER NOT NULL, sessao TEXT NOT NULL, nome TEXT, hora TEXT,
        duracao_min INTEGER, local TEXT, objetivo TEXT, fases TEXT NOT NULL, PRIMARY KEY (treinador, sessao)`,
      // The sessions that go with the account are marked as deleted by now; their details go too.
      aoApagarConta: ({ db }, { id }) =>
        db.run(
          `DELETE FROM detalhes_de_sessoes WHERE treinador NOT IN (SELECT id FROM contas WHERE id <> ?)
           AND NOT EXISTS (SELECT 1 FROM linhas s WHERE s.tabela = 'session_instances' AND s.apagada = 0
             AND s.espaco = treinador AND s.id = sessao)`,
          [id],
        ),
      fica: ficaONumero('treinador'),
    },
  },
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/teams/:equipa/sessoes',
      quem: VER_SESSOES,
      async faz({ db, conta, params, agora }): ReturnType<typeof apiSessoesDaEquipa> {
        const achadas = await sessoesEntre(db, params.equipa, addDays(agora, -DIAS), addDays(agora, DIAS));
        const sessoes = achadas.map(({ id, nome, date, hora, treinador, dono }) => ({
          id,
          nome,
          date,
          hora,
          treinador,
          minha: dono === conta.id,
        }));
        return { sessoes };
      },
    }),
    rota({
      metodo: 'GET',
      caminho: '/sessoes/:id',
      quem: {
        nome: 'quem a planeou, os treinadores da equipa e a direção do clube',
        pode: async (pedido) => (await sessaoDoPedido(pedido)) !== null,
      },
      async faz(pedido): ReturnType<typeof apiSessaoGet> {
        const sessao = (await sessaoDoPedido(pedido)) as Sessao;
        const pode_editar = sessao.dono === pedido.conta.id;
        return { sessao: await comoViaja(pedido.db, sessao, pode_editar), pode_editar };
      },
    }),
  ],
};
