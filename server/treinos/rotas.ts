import type {
  apiAssignTeam,
  apiCoachAssignments,
  apiCreateAssignment,
  apiMyAssignments,
  apiRescheduleAssignments,
  apiTeamAssignments,
  NovaAtribuicaoDeEquipa,
} from '@/data/api';
import type { Db } from '@/data/db';
import { porData } from '@/data/dias';
import type { Assignment } from '@/data/tipos';
import { membrosDe } from '../equipas/membros';
import { REGISTAR_NA_EQUIPA, VER_EQUIPA } from '../equipas/papeis';
import { dia, inteiro, ler, lista, logico, numero, opcional, ouNulo, texto, textoCortado } from '../http/entrada';
import { naoEncontrado, semDireito } from '../http/recusa';
import { type Autor, type Direito, rota } from '../http/rota';
import { umaVez } from '../http/umaVez';
import { quemPergunta, SEM_RETIRADA, VISIVEL } from '../nucleo/acessos';
import { atletaConhecido } from '../nucleo/atletaConhecido';
import { diaLocal } from '../nucleo/diaLocal';
import { ehTreinadorDe, so } from '../nucleo/direitos';
import { TREINO_COM_LIGACAO } from '../nucleo/ligacoes';
import { perfilDe } from '../nucleo/linhas';
import { copiarItens, copiarItensEmFalta, itensDe } from './itens';

export interface Atribuicao {
  id: number;
  treinador: number;
  atleta: string;
  equipa: number | null;
  plano: string | null;
  titulo: string;
  para: string | null;
  estado: string;
  concluida_em: string | null;
  concluida_por: 'atleta' | 'treinador' | null;
  client_op_id: string | null;
  itens: string | null;
  nome_atleta: string | null;
  nome_equipa: string | null;
}

const TODAS = `
SELECT t.*, json_extract(l.dados, '$.nome') AS nome_atleta, e.nome AS nome_equipa FROM atribuicoes t
LEFT JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = t.atleta
LEFT JOIN equipas e ON e.id = t.equipa AND e.apagada = 0
WHERE t.apagada = 0`;

/** The team of the training `t` while it exists: the trainings of a deleted team stay, as of no team. */
const EQUIPA_ATUAL = '(SELECT id FROM equipas WHERE id = t.equipa AND apagada = 0)';

/** The account (the parameter) is the head coach or an assistant of the team through which `t` was given. */
const TREINA_A_EQUIPA = `? IN (
  SELECT treinador FROM equipas WHERE id = t.equipa UNION SELECT conta FROM adjuntos WHERE equipa = t.equipa)`;

/** The account (both parameters) gave `t`, and still trains the team through which it did, if any. */
const DADO_POR = `t.treinador = ? AND (t.equipa IS NULL OR ${TREINA_A_EQUIPA})`;

function comoViaja(a: Atribuicao): Assignment {
  return {
    id: a.id,
    team_id: a.nome_equipa ? a.equipa : null,
    atleta_id: a.atleta,
    session_id: a.plano,
    title: a.titulo,
    notes: null,
    scheduled_for: a.para,
    status: a.estado,
    completed_at: a.concluida_em,
    concluida_por: a.concluida_por,
    client_op_id: a.client_op_id,
    atleta: a.nome_atleta ? { id: a.atleta, nome: a.nome_atleta } : null,
    team: a.equipa && a.nome_equipa ? { id: a.equipa, name: a.nome_equipa } : null,
    items: itensDe(a),
  };
}

/** Out of a list with the latest first: what is to be done from today on, soonest first, comes before the rest. */
function porOrdem(treinos: Assignment[], hoje: string): Assignment[] {
  const feitos = treinos.filter(({ status }) => status === 'completed');
  const porFazer = treinos.filter(({ status }) => status !== 'completed');
  const paraVir = porFazer.flatMap((treino) => {
    const { scheduled_for } = treino;
    return scheduled_for && scheduled_for >= hoje ? [{ ...treino, scheduled_for }] : [];
  });
  const atrasados = porFazer.filter(({ id }) => !paraVir.some((treino) => treino.id === id));
  return [...porData(paraVir, 'scheduled_for'), ...atrasados, ...feitos];
}

const listar = async ({ db, agora }: Pick<Autor, 'db' | 'agora'>, onde: string, valores: (string | number)[]) => {
  const achadas = await db.all<Atribuicao>(`${TODAS} AND ${onde} ORDER BY t.para DESC, t.id`, valores);
  return { assignments: porOrdem(achadas.map(comoViaja), diaLocal(agora)) };
};

/** For coaches and clubs: only trainings of athletes whom they may see. Its parameters are those of `quemPergunta`. */
const A_VISTA = `${TREINO_COM_LIGACAO} AND l.apagada = 0 AND ${VISIVEL}`;

const listarDosOutros = (autor: Autor, onde: string, ...valores: (string | number)[]) =>
  listar(autor, `${onde} AND ${A_VISTA}`, [...valores, ...quemPergunta(autor)]);

const medida = ouNulo(numero());
const ITEM = {
  ordem: inteiro,
  exerciseId: texto({ min: 1, max: 100 }),
  sets: medida,
  restSec: medida,
  durationSec: medida,
  notes: ouNulo(textoCortado(20_000)),
  autonomo: logico,
};
const campos = {
  title: texto({ min: 1, max: 200 }),
  session_id: opcional(texto({ max: 100 })),
  scheduled_for: opcional(dia),
  client_op_id: texto({ min: 1, max: 100 }),
  items: opcional(lista({ ler: (item) => ler(ITEM, item) })),
};

/** One training for each athlete, under that athlete's operation id. */
async function criar(
  { db, conta }: Autor,
  { title, session_id, scheduled_for, items }: NovaAtribuicaoDeEquipa,
  equipa: number | null,
  para: readonly { atleta: string; op: string }[],
): Promise<void> {
  const itens = items ? await copiarItens(db, conta.id, items) : null;
  for (const { atleta, op } of para) {
    await db.run(
      `INSERT INTO atribuicoes (treinador, atleta, equipa, plano, titulo, para, client_op_id, itens)
       VALUES (?, ?, ?, ?, ?, ?, ?, ?)`,
      [conta.id, atleta, equipa, session_id ?? null, title.trim(), scheduled_for ?? null, op, itens],
    );
  }
  await copiarItensEmFalta(db, conta.id);
}

/** The accounts that a team's head coach may only read: nobody gives them anything through that team. */
async function soLidosNa(db: Db, equipa: number): Promise<Set<number>> {
  const ligacoes = await db.all<{ atleta: number }>(
    'SELECT g.atleta FROM ligacoes g JOIN equipas e ON e.treinador = g.treinador WHERE e.id = ? AND g.so_leitura',
    [equipa],
  );
  return new Set(ligacoes.map(({ atleta }) => atleta));
}

/** Who takes part in an assignment, and as what; 404 when it is gone, which the app takes as done. */
async function papelNaAtribuicao({
  db,
  conta,
  params,
}: Autor & { params: object }): Promise<'treinador' | 'atleta' | null> {
  const { id } = params as { id: string };
  const a = await db.first<Atribuicao>('SELECT * FROM atribuicoes WHERE id = ? AND apagada = 0', [id]);
  if (!a) throw naoEncontrado('Este treino já não existe.');
  if ((await perfilDe(db, conta.id))?.id === a.atleta) return 'atleta';
  const aoAlcance = await db.first(
    `SELECT 1 FROM atribuicoes t LEFT JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = t.atleta
     WHERE t.id = ? AND ${TREINO_COM_LIGACAO} AND ${SEM_RETIRADA}`,
    [id, conta.id],
  );
  if (!aoAlcance) throw naoEncontrado('Este treino já não existe.');
  const treina = `SELECT 1 FROM atribuicoes t WHERE t.id = ? AND ((${DADO_POR}) OR ${TREINA_A_EQUIPA})`;
  if (await db.first(treina, [a.id, conta.id, conta.id, conta.id])) return 'treinador';
  const antigo = await db.first('SELECT 1 FROM antigos_adjuntos WHERE equipa = ? AND conta = ?', [a.equipa, conta.id]);
  if (antigo || a.treinador === conta.id) throw naoEncontrado('Este treino já não existe.');
  return null;
}

/** What a coach ticks off was done when it was due, and the tick may come days later. */
const diaDado = async ({ db, params }: { db: Db; params: { id: string } }) =>
  (await db.first<Pick<Atribuicao, 'para'>>('SELECT para FROM atribuicoes WHERE id = ?', [params.id]))?.para;

const CONCLUIR: Direito = {
  nome: 'quem deu o treino, os treinadores da equipa, e o próprio atleta',
  pode: async (pedido) => (await papelNaAtribuicao(pedido)) !== null,
};
const APAGAR: Direito = {
  nome: 'quem deu o treino e os treinadores da equipa',
  pode: async (pedido) => (await papelNaAtribuicao(pedido)) === 'treinador',
};

export const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/assignments',
    quem: so('treinador'),
    entrada: { ...campos, atleta_id: texto({ min: 1, max: 100 }) },
    faz: (pedido): ReturnType<typeof apiCreateAssignment> =>
      umaVez(pedido, pedido.corpo.client_op_id, async () => {
        const atleta = await atletaConhecido(pedido, pedido.corpo.atleta_id);
        if (!(await ehTreinadorDe(pedido, atleta))) throw semDireito('Só podes ler os dados deste atleta.');
        await criar(pedido, pedido.corpo, null, [{ atleta, op: pedido.corpo.client_op_id }]);
        return { created: 1 };
      }),
  }),
  rota({
    metodo: 'POST',
    caminho: '/teams/:equipa/assign',
    quem: REGISTAR_NA_EQUIPA,
    entrada: campos,
    faz: (pedido): ReturnType<typeof apiAssignTeam> =>
      umaVez(pedido, pedido.corpo.client_op_id, async () => {
        const equipa = Number(pedido.params.equipa);
        const membros = await membrosDe(pedido, equipa);
        const soLidos = await soLidosNa(pedido.db, equipa);
        const para = membros
          .filter(({ user_id }) => user_id && !soLidos.has(user_id))
          .map(({ atleta_id: atleta }) => ({ atleta, op: `${pedido.corpo.client_op_id}:${atleta}` }));
        await criar(pedido, pedido.corpo, equipa, para);
        return { created: para.length, total: membros.length, skipped: membros.length - para.length };
      }),
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/assignments/:id/complete',
    quem: CONCLUIR,
    entrada: { completed_at: opcional(texto({ max: 40 })) },
    async faz(pedido) {
      const quem = await papelNaAtribuicao(pedido);
      const em = quem === 'atleta' ? pedido.corpo.completed_at : await diaDado(pedido);
      // The athlete's tap may have waited for a network. A coach confirms what the athlete reported; the athlete doesn't take that back.
      await pedido.db.run(
        `UPDATE atribuicoes SET estado = 'completed', concluida_em = COALESCE(concluida_em, ?),
         concluida_por = CASE concluida_por WHEN 'treinador' THEN concluida_por ELSE ? END WHERE id = ?`,
        [em && Date.parse(em) < Date.parse(pedido.agora) ? em : pedido.agora, quem, pedido.params.id],
      );
    },
  }),
  rota({
    metodo: 'DELETE',
    caminho: '/assignments/:id',
    quem: APAGAR,
    faz: async ({ db, params }) => void (await db.run('UPDATE atribuicoes SET apagada = 1 WHERE id = ?', [params.id])),
  }),
  rota({
    metodo: 'GET',
    caminho: '/coach/assignments',
    quem: so('treinador'),
    faz: (pedido): ReturnType<typeof apiCoachAssignments> =>
      listarDosOutros(pedido, DADO_POR, pedido.conta.id, pedido.conta.id),
  }),
  rota({
    metodo: 'POST',
    caminho: '/coach/assignments/reschedule',
    quem: so('treinador'),
    entrada: { title: texto(), from: dia, to: dia, team_id: ouNulo(inteiro), atleta_id: ouNulo(texto()) },
    async faz(pedido): ReturnType<typeof apiRescheduleAssignments> {
      const { db, conta, corpo } = pedido;
      // With a team the phone also names its first athlete; the whole team moves.
      const atleta = corpo.team_id === null ? corpo.atleta_id : null;
      const porFazer = `${TODAS} AND ${DADO_POR} AND ${A_VISTA} AND t.estado <> 'completed'
        AND t.titulo = ? AND substr(t.para, 1, 10) = ? AND ${EQUIPA_ATUAL} IS ? AND (? IS NULL OR t.atleta = ?)`;
      const { changes } = await db.run(`UPDATE atribuicoes SET para = ? WHERE id IN (SELECT id FROM (${porFazer}))`, [
        corpo.to,
        conta.id,
        conta.id,
        ...quemPergunta(pedido),
        corpo.title,
        corpo.from,
        corpo.team_id,
        atleta,
        atleta,
      ]);
      return { movidos: changes };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/teams/:equipa/assignments',
    quem: VER_EQUIPA,
    faz: (pedido): ReturnType<typeof apiTeamAssignments> =>
      listarDosOutros(pedido, 't.equipa = ?', pedido.params.equipa),
  }),
  rota({
    metodo: 'GET',
    caminho: '/me/assignments',
    quem: so('atleta'),
    async faz({ db, conta, agora }): ReturnType<typeof apiMyAssignments> {
      const perfil = (await perfilDe(db, conta.id))?.id ?? '';
      // What a coach gave directly goes with the link; what came through a team stays.
      const ligado = `(t.equipa IS NOT NULL OR EXISTS (SELECT 1 FROM ligacoes g
        WHERE g.treinador = t.treinador AND g.atleta = ? AND g.estado = 'aceite'))`;
      const apagadas = await db.all<{ client_op_id: string }>(
        'SELECT client_op_id FROM atribuicoes WHERE atleta = ? AND apagada = 1 AND client_op_id IS NOT NULL',
        [perfil],
      );
      const seus = await listar({ db, agora }, `t.atleta = ? AND ${ligado}`, [perfil, conta.id]);
      return { ...seus, deleted_op_ids: apagadas.map((a) => a.client_op_id) };
    },
  }),
];
