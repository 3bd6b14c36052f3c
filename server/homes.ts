/*
 * Answers the home screens of athletes and guardians with a next match and with suggestions from
 * coaches. Neither is stored as such: the match is worked out from the team's id, and a suggestion
 * is an accepted link between a coach and a child. A suggestion leaves the list once `operacoes`
 * holds its key for that guardian, and the routes that answer it pass a key of the same form to
 * `umaVez`.
 */
import type { Db } from '@/data/db';
import type { Conta } from './esquema';
import { naoEncontrado } from './http/recusa';
import { type Direito, rota } from './http/rota';
import { umaVez } from './http/umaVez';
import { so } from './nucleo/direitos';
import { perfilDe } from './nucleo/linhas';

/**
 * What the homes show of matches and analyses, made up from the teams and links that exist, until those features have
 * records of their own.
 */
const JOGOS = [
  { dias: 3, hora: '10:30', em_casa: true, adversario: 'Desportivo da Encosta', recinto: 'Campo da Ribeira' },
  { dias: 0, hora: '21:00', em_casa: false, adversario: 'União do Vale', recinto: null },
];

/**
 * Goes from the account to its athlete profile, and from there to the team with the lowest id that
 * isn't deleted. Without a profile or a team the result is null.
 */
async function proximoJogo(db: Db, conta: number, agora: string) {
  const equipa = await db.first<{ id: number }>(
    `SELECT e.id FROM equipas e JOIN membros m ON m.equipa = e.id WHERE m.atleta = ? AND e.apagada = 0 ORDER BY e.id`,
    [(await perfilDe(db, conta))?.id ?? ''],
  );
  // The remainder picks the same match for a team each time: team 4 gives 4 % 2 = 0, the first
  // one, and team 7 the second.
  const jogo = equipa && JOGOS[equipa.id % JOGOS.length];
  if (!jogo) return null;
  const { dias, ...resto } = jogo;
  // Counts whole days from `agora` and keeps the UTC date: for the first match, a request on the
  // 10th gives the 13th.
  const data = new Date(Date.parse(agora) + dias * 86_400_000).toISOString().slice(0, 10);
  return { data, ...resto };
}

interface Sugestao {
  id: number;
  treinador: string;
  em: string;
  atleta: number;
  atleta_nome: string;
}

/** One from each coach of the guardian's children. */
const sugestoesPara = (db: Db, conta: Conta) =>
  db.all<Sugestao>(
    `SELECT l.id, t.nome AS treinador, l.em, a.id AS atleta, a.nome AS atleta_nome
     FROM educandos e JOIN ligacoes l ON l.atleta = e.atleta AND l.estado = 'aceite'
     JOIN contas t ON t.id = l.treinador JOIN contas a ON a.id = l.atleta
     WHERE e.encarregado = ? AND NOT EXISTS (
       SELECT 1 FROM operacoes o WHERE o.conta = e.encarregado AND o.id = 'sugestao-' || l.id)
     ORDER BY l.id`,
    [conta.id],
  );

const DO_ENCARREGADO: Direito = {
  nome: 'o encarregado a quem foi feita a sugestão',
  // Runs the guardian's own list again, so the link of another family's child, or one no longer on
  // the list, is refused. Ids are numbers there and text in the path, hence `String`.
  pode: async ({ db, conta, params }) => (await sugestoesPara(db, conta)).some((s) => String(s.id) === params.id),
};

/**
 * Both answers share one key per link, such as `sugestao-12`, without the answer in it. It must
 * keep the form that the query in `sugestoesPara` builds, or answered suggestions would not be
 * recognised.
 */
const responder = (resposta: 'aceitar' | 'dispensar') =>
  rota({
    metodo: 'POST',
    caminho: `/guardian/sugestoes/:id/${resposta}`,
    quem: DO_ENCARREGADO,
    faz: (pedido) => umaVez(pedido, `sugestao-${(pedido.params as { id: string }).id}`, async () => ({ resposta })),
  });

export const HOMES = [
  rota({
    metodo: 'GET',
    caminho: '/me/convocatorias',
    quem: so('atleta'),
    async faz({ db, conta, agora }) {
      const jogo = await proximoJogo(db, conta.id, agora);
      return { convocatorias: jogo ? [{ jogo }] : [] };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/guardian/convocatoria',
    quem: so('encarregado'),
    async faz({ db, conta, consulta, agora }) {
      // `atleta_id` is the id of the profile row, while `educandos` knows the child by account;
      // the join leads from one to the other. A deleted profile counts as not found.
      const filho = await db.first<{ id: number }>(
        `SELECT e.atleta AS id FROM educandos e JOIN linhas l ON l.user_id = e.atleta AND l.tabela = 'atletas'
         WHERE e.encarregado = ? AND l.id = ? AND l.apagada = 0`,
        [conta.id, consulta.get('atleta_id')],
      );
      if (!filho) throw naoEncontrado('Este atleta não é teu educando.');
      const jogo = await proximoJogo(db, filho.id, agora);
      return { convocatoria: jogo && { ...jogo, resposta: null } };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/guardian/sugestoes',
    quem: so('encarregado'),
    async faz({ db, conta }) {
      // The child's account number is taken out of the reply and replaced by the profile's id. A
      // child without a profile gets one made from the account: 12 becomes `self-12`.
      const sugestoes = (await sugestoesPara(db, conta)).map(async ({ atleta, ...resto }) => ({
        ...resto,
        vista: 'frontal',
        atleta_id: (await perfilDe(db, atleta))?.id ?? `self-${atleta}`,
      }));
      return { sugestoes: await Promise.all(sugestoes) };
    },
  }),
  responder('aceitar'),
  responder('dispensar'),
];
