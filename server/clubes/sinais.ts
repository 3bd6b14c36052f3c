import type { apiClubeResumoTreinador, SinaisDoClube } from '@/data/api';
import type { Db } from '@/data/db';
import type { Amostra } from '../amostra/amostra';
import { rota } from '../http/rota';
import { diaLocal } from '../nucleo/diaLocal';
import { atletasDoTreinador, so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import type { Tabelas } from '../nucleo/tabela';
import { CLUBE_DA_CASA, clubeDaAmostra } from './amostra';
import { clubesDoAtleta } from './atletasDoClube';
import { type DocumentoValidado, estadoDosDocumentos, type TipoPedido } from './estadoDosDocumentos';
import { quotasEmDia } from './quotas/livro';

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
};

/** A club that asks for no document and charges nothing has nothing to say, and is left out. */
async function sinaisDe(db: Db, atleta: string, hoje: string): Promise<SinaisDoClube[]> {
  const sinais: SinaisDoClube[] = [];
  for (const clube of await clubesDoAtleta(db, atleta)) {
    const id = clube.entidade_id;
    const tipos = await db.all<TipoPedido>('SELECT * FROM tipos_de_documento WHERE clube = ? AND ativo ORDER BY id', [
      id,
    ]);
    const validados = await db.all<DocumentoValidado>(
      "SELECT tipo, validade FROM documentos WHERE clube = ? AND atleta = ? AND estado = 'validado'",
      [id, atleta],
    );
    const quotas_em_dia = await quotasEmDia(db, id, atleta, hoje);
    const cobra = quotas_em_dia !== null;
    if (!tipos.length && !cobra) continue;
    sinais.push({
      ...clube,
      ...estadoDosDocumentos(tipos, validados, hoje),
      ...(cobra && { quotas_em_dia }),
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
        clubes: await sinaisDe(pedido.db, atleta, diaLocal(pedido.agora)),
      }));
      return { atletas: (await Promise.all(atletas)).filter(({ clubes }) => clubes.length) };
    },
  }),
];

const TIPOS = { identificacao: 'Documento de identificação', exame_medico: 'Exame médico-desportivo' };

/** The days that each of the two documents has left. */
const SECRETARIA = [
  { clube: 'União do Vale', quem: 'tomas', dias: [null, 12] },
  { clube: 'União do Vale', quem: 'João Pedro Alvim', dias: [900, 200] },
  { clube: 'União do Vale', quem: 'Lourenço Castanheira', dias: [700, -15] },
  { clube: 'União do Vale', quem: 'Mafalda Rosa', dias: [1200, 150] },
  { clube: CLUBE_DA_CASA, quem: 'tomas', dias: [1000, 180] },
  { clube: CLUBE_DA_CASA, quem: 'ines', dias: [800, 240] },
  { clube: CLUBE_DA_CASA, quem: 'matilde', dias: [500, 20] },
  { clube: CLUBE_DA_CASA, quem: 'Enzo Malheiro', dias: [600, null] },
  { clube: CLUBE_DA_CASA, quem: 'Francisca Teles', dias: [400, 120] },
  { clube: CLUBE_DA_CASA, quem: 'Gaspar Rebelo', dias: [300, 90] },
] as const;

async function amostra(a: Amostra): Promise<void> {
  for (const nomeDoClube of new Set(SECRETARIA.map(({ clube }) => clube))) {
    const clube = await clubeDaAmostra(a, nomeDoClube);
    for (const [chave, nome] of Object.entries(TIPOS)) {
      await inserir(a.db, 'tipos_de_documento', { clube, chave, nome, obrigatorio: 1 });
    }
  }
  for (const { quem, dias, ...onde } of SECRETARIA) {
    const clube = await clubeDaAmostra(a, onde.clube);
    const atleta = a.atleta(quem);
    for (const [i, tipo] of Object.keys(TIPOS).entries()) {
      const faltam = dias[i];
      if (faltam)
        await inserir(a.db, 'documentos', { clube, atleta, tipo, estado: 'validado', validade: a.dia(faltam) });
    }
  }
}

/** What the office's records tell a coach: names of documents, never files or amounts. */
export const SINAIS: Familia = { tabelas, rotas, amostra };
