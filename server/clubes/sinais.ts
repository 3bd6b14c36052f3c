import type { apiClubeResumoTreinador, SinaisDoClube } from '@/data/api';
import type { Db } from '@/data/db';
import type { Amostra } from '../amostra/amostra';
import { rota } from '../http/rota';
import { atletasDoTreinador, so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import type { Tabelas } from '../nucleo/tabela';
import { CLUBE_DA_CASA, clubeDaAmostra } from './amostra';
import { type DocumentoValidado, estadoDosDocumentos, type TipoPedido } from './estadoDosDocumentos';

const DO_CLUBE = 'id INTEGER PRIMARY KEY AUTOINCREMENT, clube INTEGER NOT NULL REFERENCES clubes ON DELETE CASCADE';

const tabelas: Tabelas = {
  /** What a club asks of its athletes. */
  tipos_de_documento: {
    colunas: `${DO_CLUBE}, chave TEXT NOT NULL, nome TEXT NOT NULL,
      obrigatorio INTEGER NOT NULL, ativo INTEGER NOT NULL DEFAULT 1, UNIQUE (clube, chave)`,
    semPessoas: true,
  },
  /** `tipo` is a type's `chave`; `estado` is "pendente", "validado" or "recusado". */
  documentos: {
    colunas: `${DO_CLUBE}, atleta TEXT NOT NULL, tipo TEXT NOT NULL, estado TEXT NOT NULL, validade TEXT`,
    indices: ['atleta'],
    atleta: ['atleta'],
  },
  quotas: {
    colunas: `${DO_CLUBE}, nome TEXT NOT NULL, valor_centimos INTEGER NOT NULL, ativa INTEGER NOT NULL DEFAULT 1`,
    semPessoas: true,
  },
  /** What one athlete owes of a fee; `estado` is "pendente", "paga", "isenta" or "anulada". */
  prestacoes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, quota INTEGER NOT NULL REFERENCES quotas ON DELETE CASCADE,
      atleta TEXT NOT NULL, estado TEXT NOT NULL, vencimento TEXT NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
  },
};

/** The clubs in whose teams an athlete plays. */
const clubesDe = (db: Db, atleta: string) =>
  db.all<{ entidade_id: number; nome: string }>(
    `SELECT DISTINCT c.id AS entidade_id, c.nome FROM membros m
     JOIN equipas e ON e.id = m.equipa AND e.apagada = 0 JOIN clubes c ON c.id = e.clube AND c.estado = 'approved'
     WHERE m.atleta = ? ORDER BY c.nome`,
    [atleta],
  );

/** A club that asks for no document and charges nothing has nothing to say, and is left out. */
async function sinaisDe(db: Db, atleta: string, hoje: string): Promise<SinaisDoClube[]> {
  const sinais: SinaisDoClube[] = [];
  for (const clube of await clubesDe(db, atleta)) {
    const id = clube.entidade_id;
    const tipos = await db.all<TipoPedido>('SELECT * FROM tipos_de_documento WHERE clube = ? AND ativo ORDER BY id', [
      id,
    ]);
    const validados = await db.all<DocumentoValidado>(
      "SELECT tipo, validade FROM documentos WHERE clube = ? AND atleta = ? AND estado = 'validado'",
      [id, atleta],
    );
    const emAtraso = await db.first(
      `SELECT 1 FROM prestacoes p JOIN quotas q ON q.id = p.quota
       WHERE q.clube = ? AND p.atleta = ? AND p.estado = 'pendente' AND p.vencimento < ?`,
      [id, atleta, hoje],
    );
    const cobra = !!(emAtraso ?? (await db.first('SELECT 1 FROM quotas WHERE clube = ? AND ativa', [id])));
    if (!tipos.length && !cobra) continue;
    sinais.push({
      ...clube,
      ...estadoDosDocumentos(tipos, validados, hoje),
      ...(cobra && { quotas_em_dia: !emAtraso }),
    });
  }
  return sinais;
}

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/treinador/clube-resumo',
    quem: so('treinador'),
    async faz(pedido): ReturnType<typeof apiClubeResumoTreinador> {
      const atletas = (await atletasDoTreinador(pedido)).map(async ({ atleta }) => ({
        atleta_id: atleta,
        clubes: await sinaisDe(pedido.db, atleta, pedido.agora.slice(0, 10)),
      }));
      return { atletas: (await Promise.all(atletas)).filter(({ clubes }) => clubes.length) };
    },
  }),
];

const TIPOS = { identificacao: 'Documento de identificação', exame_medico: 'Exame médico-desportivo' };

/** The days that each of the two documents has left, and the fee where the club charges one. */
const SECRETARIA = [
  { clube: 'União do Vale', quem: 'tomas', dias: [null, 12], quota: null },
  { clube: 'União do Vale', quem: 'João Pedro Alvim', dias: [900, 200], quota: null },
  { clube: 'União do Vale', quem: 'Lourenço Castanheira', dias: [700, -15], quota: null },
  { clube: 'União do Vale', quem: 'Mafalda Rosa', dias: [1200, 150], quota: null },
  { clube: CLUBE_DA_CASA, quem: 'tomas', dias: [1000, 180], quota: 'paga' },
  { clube: CLUBE_DA_CASA, quem: 'ines', dias: [800, 240], quota: 'paga' },
  { clube: CLUBE_DA_CASA, quem: 'matilde', dias: [500, 20], quota: 'paga' },
  { clube: CLUBE_DA_CASA, quem: 'Enzo Malheiro', dias: [600, null], quota: 'pendente' },
  { clube: CLUBE_DA_CASA, quem: 'Francisca Teles', dias: [400, 120], quota: 'isenta' },
  { clube: CLUBE_DA_CASA, quem: 'Gaspar Rebelo', dias: [300, 90], quota: 'paga' },
] as const;

async function amostra(a: Amostra): Promise<void> {
  for (const nomeDoClube of new Set(SECRETARIA.map(({ clube }) => clube))) {
    const clube = await clubeDaAmostra(a, nomeDoClube);
    for (const [chave, nome] of Object.entries(TIPOS)) {
      await inserir(a.db, 'tipos_de_documento', { clube, chave, nome, obrigatorio: 1 });
    }
  }
  const daCasa = await clubeDaAmostra(a, CLUBE_DA_CASA);
  const mensalidade = await inserir(a.db, 'quotas', { clube: daCasa, nome: 'Mensalidade', valor_centimos: 2500 });
  for (const { quem, dias, quota, ...onde } of SECRETARIA) {
    const clube = await clubeDaAmostra(a, onde.clube);
    const atleta = a.atleta(quem);
    for (const [i, tipo] of Object.keys(TIPOS).entries()) {
      const faltam = dias[i];
      if (faltam)
        await inserir(a.db, 'documentos', { clube, atleta, tipo, estado: 'validado', validade: a.dia(faltam) });
    }
    if (quota) await inserir(a.db, 'prestacoes', { quota: mensalidade, atleta, estado: quota, vencimento: a.dia(-10) });
  }
}

/** What the office's records tell a coach: names of documents, never files or amounts. */
export const SINAIS: Familia = { tabelas, rotas, amostra };
