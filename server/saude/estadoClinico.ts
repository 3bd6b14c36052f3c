/*
 * Keeps what physiotherapists say about whether an athlete may train, and shows it to those who
 * may read it. Each decision is a new row, and the newest one is the current state; older rows
 * stay. `estadoClinicoDe` is the one place that picks it, for the athlete's route, for the coach's
 * list and for the development panel. In this module states are set by the development action,
 * which demands an accepted link, and by the sample. Links that only read are kept out of both
 * reading routes.
 */
import type { apiEstadoClinico, apiEstadosClinicosDoTreinador, EstadoClinico } from '@/data/api';
import type { Db } from '@/data/db';
import type { Amostra } from '../amostra/amostra';
import { botoes, type Decisao, quadro } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer } from '../dev/lingua';
import { pessoa } from '../dev/pessoa';
import { opcional, texto, umDe } from '../http/entrada';
import { semDireito } from '../http/recusa';
import { CONTA, type Direito, rota, TODOS } from '../http/rota';
import { atletasLigados } from '../nucleo/acessos';
import { fisiosQueSeguem, LER_ATLETA } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import type { Momento, Tabelas } from '../nucleo/tabela';

/**
 * The keys are what the table stores and the action accepts; the values are what people read.
 * Renaming a key would leave stored rows without a label.
 */
const ESTADOS = { parado: 'Sem treinar', condicionado: 'Treino condicionado', alta: 'Alta clínica' } as const;
type Estado = keyof typeof ESTADOS;

const tabelas: Tabelas = {
  /** A restriction outlives the account of whoever set it, with the name in `fisio_nome`, until somebody reassesses. */
  estados_clinicos: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL, fisio INTEGER REFERENCES contas ON DELETE SET NULL,
      fisio_nome TEXT, estado TEXT NOT NULL, nota TEXT, em TEXT NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
    // Has to run while `fisio` still points at the account. Once the account is gone, `ON DELETE
    // SET NULL` has emptied that column and the WHERE would find no row to put the name in.
    aoApagarConta: ({ db }, { id, nome }) =>
      db.run('UPDATE estados_clinicos SET fisio_nome = ? WHERE fisio = ?', [nome, id]),
    fica: { colunas: ['fisio_nome'], porque: 'The family and the coach were told who set it.' },
  },
};

/** The state that was set last; null for an athlete who never had one. */
async function estadoClinicoDe(momento: Momento, atleta: string): Promise<EstadoClinico | null> {
  // The name comes from the account while there is one, and from `fisio_nome` after that. The left
  // joins keep a state whose physiotherapist has no account any more. Of two rows with the same
  // `em`, the higher id wins.
  const ultimo = await momento.db.first<{
    estado: Estado;
    nota: string | null;
    fisio: number | null;
    fisio_nome: string | null;
    conta: number;
  }>(
    `SELECT e.estado, e.nota, e.fisio, coalesce(f.nome, e.fisio_nome) AS fisio_nome, l.user_id AS conta
     FROM estados_clinicos e LEFT JOIN contas f ON f.id = e.fisio
     LEFT JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = e.atleta
     WHERE e.atleta = ? ORDER BY e.em DESC, e.id DESC LIMIT 1`,
    [atleta],
  );
  if (!ultimo) return null;
  const { estado, nota, fisio, fisio_nome, conta } = ultimo;
  // Looks at who follows the athlete now, not at who did when the state was set. With the account
  // deleted `fisio` is null, matches no id, and the state comes out as `orfao`. The state itself
  // still counts.
  const segue = (await fisiosQueSeguem(momento, conta)).some(({ id }) => id === fisio);
  return { estado, label: ESTADOS[estado], nota, fisio_nome, orfao: !segue };
}

/** Families are told that a club never reads what is clinical. */
const LER_O_CLINICO: Direito = {
  nome: `${LER_ATLETA.nome}, mas não por uma ligação só de leitura`,
  async pode(pedido) {
    const ligados = await atletasLigados(pedido.db, pedido.conta, pedido.agora);
    // One read-only link to this athlete is enough to refuse, whatever `LER_ATLETA` would say.
    // Somebody without such a link, or with one to another athlete, is judged by `LER_ATLETA`
    // alone.
    return !ligados.some((a) => a.atleta === pedido.params.atletaId && a.so_leitura) && LER_ATLETA.pode(pedido);
  },
};

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/atletas/:atletaId/estado-clinico',
    quem: LER_O_CLINICO,
    faz: async (pedido): ReturnType<typeof apiEstadoClinico> => ({
      atual: await estadoClinicoDe(pedido, pedido.params.atletaId),
    }),
  }),
  rota({
    metodo: 'GET',
    caminho: '/coach/estado-clinico',
    quem: CONTA,
    async faz({ db, conta, agora }): ReturnType<typeof apiEstadosClinicosDoTreinador> {
      // `CONTA` doesn't look at the athletes, so this filter carries the same rule as
      // `LER_O_CLINICO`. Without it a read-only link would get here what the route above refuses.
      const seus = (await atletasLigados(db, conta, agora)).filter((a) => !a.so_leitura);
      const estados = seus.map(async ({ atleta }) => {
        const atual = await estadoClinicoDe({ db, agora }, atleta);
        // A list of one or none, so that `flat` drops athletes without a state: one with a state
        // and one without give `[[a], []]`, and the answer holds `a` alone.
        return atual ? [{ atleta_id: atleta, ...atual }] : [];
      });
      return { estados: (await Promise.all(estados)).flat() };
    },
  }),
];

/** Who follows whom at this moment; only they set a state. */
const seguidos = (db: Db) =>
  db.all<{ fisio: number; conta: number; atleta: string; fisio_nome: string; atleta_nome: string }>(
    `SELECT v.fisio, v.atleta AS conta, l.id AS atleta, f.nome AS fisio_nome, c.nome AS atleta_nome
     FROM vinculos v JOIN contas f ON f.id = v.fisio JOIN contas c ON c.id = v.atleta
     JOIN linhas l ON l.user_id = c.id AND l.tabela = 'atletas' AND l.apagada = 0
     WHERE v.estado = 'aceite' ORDER BY c.nome`,
  );

const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/estados-clinicos',
    quem: TODOS,
    entrada: {
      fisio: texto(),
      atleta: texto(),
      estado: umDe(...(Object.keys(ESTADOS) as Estado[])),
      nota: opcional(texto({ max: 500 })),
    },
    async faz({ db, corpo, agora }) {
      const fisio = await pessoa(db, corpo.fisio);
      const atleta = await pessoa(db, corpo.atleta);
      // Links are between accounts, but states belong to the athlete's row. The pair is looked up
      // by the two account ids, and `seguido.atleta` then gives the row id to store.
      const seguido = (await seguidos(db)).find((s) => s.fisio === fisio.id && s.conta === atleta.id);
      if (!seguido) throw semDireito(`${fisio.nome} não acompanha ${atleta.nome}.`);
      // A note of blanks alone becomes an empty text after `trim` and is stored as null, like a
      // missing one.
      const nota = corpo.nota?.trim() || null;
      // Adds a row and leaves the earlier ones. `fisio_nome` stays empty for now, because the name
      // is read from the account until that is deleted.
      await inserir(db, 'estados_clinicos', {
        atleta: seguido.atleta,
        fisio: fisio.id,
        estado: corpo.estado,
        nota,
        em: agora,
      });
    },
  }),
];

/**
 * A function and not a constant, so that `dizer` runs each time the panel is drawn and not once on
 * loading.
 */
const botoesDosEstados = () => ({
  parado: dizer(ESTADOS.parado, 'Not training'),
  condicionado: dizer(ESTADOS.condicionado, 'Restricted training'),
  alta: dizer(ESTADOS.alta, 'Discharged'),
});

const decisao: Decisao = async (db) => {
  const nota = html`<input name="nota" placeholder="${dizer('Nota', 'Note')}" aria-label="${dizer('Nota', 'Note')}">`;
  // One line for each link, so an athlete with two physiotherapists appears twice, with the same
  // current state but with buttons that act for a different `fisio`. The lookups run together, and
  // `Promise.all` keeps the order by name.
  const linhas = (await seguidos(db)).map(async (s) => {
    const atual = await estadoClinicoDe({ db, agora: new Date().toISOString() }, s.atleta);
    return html`<tr><td>${s.atleta_nome}<br><small>${s.fisio_nome}</small></td>
      <td>${atual?.label ?? dizer('sem estado', 'no state')}<br><small>${atual?.nota}</small></td>
      <td>${botoes('estados-clinicos', { fisio: s.fisio, atleta: s.conta }, 'estado', botoesDosEstados(), nota)}</td></tr>`;
  });
  return quadro(
    dizer('Estado clínico, dito pelo fisioterapeuta', 'Clinical state, told by the physiotherapist'),
    await Promise.all(linhas),
  );
};

/** Filipa's link to Inês is only asked for again, so that state has nobody behind it. */
const AMOSTRA: readonly [quem: string, dias: number, estado: Estado, nota: string | null][] = [
  ['tomas', -5, 'condicionado', 'Sem saltos nem mergulhos até à próxima avaliação.'],
  ['matilde', -60, 'parado', 'Entorse do tornozelo direito.'],
  ['matilde', -45, 'alta', null],
  ['ines', -90, 'condicionado', 'Dor no calcanhar: pouca corrida em piso duro.'],
];

async function amostra(a: Amostra): Promise<void> {
  const fisio = a.conta('filipa').id;
  for (const [quem, dias, estado, nota] of AMOSTRA) {
    // Matilde gets two rows: `parado` 60 days back and `alta` 45 days back. The later one is her
    // current state, whatever the order of insertion.
    await inserir(a.db, 'estados_clinicos', { atleta: a.atleta(quem), fisio, estado, nota, em: a.instante(dias) });
  }
}

export const ESTADO_CLINICO: Familia = { tabelas, rotas, acoes, decisoes: [decisao], amostra };
