/*
 * Answers three administrator requests, each with a single SELECT that puts the newest entries
 * first. Consents then pass through comoRegisto, which turns the stored states into the names and
 * flags of the API, while prints and support accesses leave SQL with their final column names. Of
 * the tables read, just impressoes is declared here, and within this module the sample function is
 * what fills it.
 */
import type { apiAdminConsents, apiPrintLogs, apiSupportLogs, RegistoDeConsentimento } from '@/data/api';
import type { Amostra } from '../amostra/amostra';
import { rota } from '../http/rota';
import { ADMINISTRADOR } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import type { Tabelas } from '../nucleo/tabela';

const tabelas: Tabelas = {
  /** Who printed which document about which athlete. */
  impressoes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, tipo TEXT NOT NULL, atleta TEXT,
      conta INTEGER REFERENCES contas ON DELETE SET NULL, em TEXT NOT NULL`,
    atleta: ['atleta'],
  },
};

/**
 * Both recusado and declinado come out as refused, so a reader of the API can't tell them apart. A
 * state without an entry passes through untranslated.
 */
const ESTADOS: Record<string, string> = {
  aceite: 'granted',
  recusado: 'refused',
  declinado: 'refused',
  pendente: 'pending',
  desconhecido: 'unknown',
};
/**
 * The limit is strict: a pending request is at risk once more than 7 * 86,400,000 = 604,800,000 ms
 * have passed, so at exactly seven days it isn't yet.
 */
const DIAS_ATE_AO_RISCO = 7;
const DIA_MS = 86_400_000;

interface Consentimento {
  id: number;
  atleta: string;
  nome: string | null;
  email: string;
  estado: string;
  em: string;
  respondido_em: string | null;
  ranking: number;
}

function comoRegisto(consentimento: Consentimento, agora: string): RegistoDeConsentimento {
  const { id, atleta, nome, email, estado, em, respondido_em, ranking } = consentimento;
  const aceite = estado === 'aceite';
  return {
    id,
    atleta,
    guardianName: nome,
    guardianEmail: email,
    status: ESTADOS[estado] ?? estado,
    allowApp: aceite,
    allowRanking: !!ranking,
    emRisco: estado === 'pendente' && Date.parse(agora) - Date.parse(em) > DIAS_ATE_AO_RISCO * DIA_MS,
    // Guardians answer through the link in their mail.
    method: respondido_em && 'email',
    grantedAt: aceite ? respondido_em : null,
    requestedAt: em,
  };
}

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/admin/consents',
    quem: ADMINISTRADOR,
    async faz({ db, agora }): ReturnType<typeof apiAdminConsents> {
      // The rows are consents of genero 'dados'. EXISTS adds 1 or 0 for an accepted 'ranking'
      // consent of the same account, so allowRanking can be true while this consent is still
      // pending.
      const consentimentos = await db.all<Consentimento>(
        `SELECT k.id, c.nome AS atleta, k.nome, k.email, k.estado, k.em, k.respondido_em, EXISTS (
           SELECT 1 FROM consentimentos r WHERE r.conta = k.conta AND r.genero = 'ranking' AND r.estado = 'aceite') AS ranking
         FROM consentimentos k JOIN contas c ON c.id = k.conta WHERE k.genero = 'dados' ORDER BY k.em DESC, k.id DESC`,
      );
      return consentimentos.map((um) => comoRegisto(um, agora));
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/admin/print-logs',
    quem: ADMINISTRADOR,
    // Left joins keep a print in the log after its account is deleted, which sets conta to NULL,
    // or its athlete's row is marked apagada; the name is then null.
    faz: async ({ db }): ReturnType<typeof apiPrintLogs> => ({
      logs: await db.all(
        `SELECT i.id, i.tipo, json_extract(l.dados, '$.nome') AS atleta, c.nome AS por, i.em FROM impressoes i
         LEFT JOIN contas c ON c.id = i.conta
         LEFT JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = i.atleta AND l.apagada = 0
         ORDER BY i.em DESC, i.id DESC`,
      ),
    }),
  }),
  rota({
    metodo: 'GET',
    caminho: '/admin/support/logs',
    quem: ADMINISTRADOR,
    faz: async ({ db }): ReturnType<typeof apiSupportLogs> => ({
      logs: await db.all(
        `SELECT a.rowid AS id, c.nome AS utilizador, c.email, a.por AS admin, a.em, a.motivo
         FROM acessos_de_suporte a JOIN contas c ON c.id = a.conta_id ORDER BY a.em DESC, a.rowid DESC`,
      ),
    }),
  }),
];

async function amostra(a: Amostra): Promise<void> {
  // 'tomas' is no squad name, so his id is built from his account; 'Enzo Malheiro' is fifth in
  // PLANTEL and gives 'plantel-5'.
  const feitas = [
    { tipo: 'ficha', atleta: a.atleta('tomas'), conta: a.conta('ana').id, em: a.instante(-2) },
    { tipo: 'analise', atleta: a.atleta('Enzo Malheiro'), conta: a.conta('bartolomeu').id, em: a.instante(-5) },
  ];
  for (const impressao of feitas) await inserir(a.db, 'impressoes', impressao);
}

/** The logs that administrators read: consents, prints and support accesses. */
export const REGISTOS: Familia = { tabelas, rotas, amostra };
