import type { apiEscolarResumo, apiEscolarTreinador, TesteEscolar } from '@/data/api';
import type { Amostra } from '../amostra/amostra';
import { naoEncontrado } from '../http/recusa';
import { type Autor, type Direito, rota } from '../http/rota';
import { atletasDoTreinador, so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import type { Tabelas } from '../nucleo/tabela';
import { resumoEscolar } from './resumoEscolar';

const tabelas: Tabelas = {
  /** Whether a kind of data, such as "escolar", may be kept and shown; only "aceite" says yes. */
  consentimentos_de_modulos: {
    colunas:
      'atleta TEXT NOT NULL, modulo TEXT NOT NULL, estado TEXT NOT NULL, em TEXT NOT NULL, PRIMARY KEY (atleta, modulo)',
    atleta: ['atleta'],
  },
  testes_escolares: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL,
      disciplina TEXT NOT NULL, data TEXT NOT NULL, nota REAL, nota_max INTEGER NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
  },
};

/** The athletes whose school follow-up this coach may see, by name. */
async function acompanhados(autor: Autor) {
  const seus = (await atletasDoTreinador(autor)).filter((a) => !a.so_leitura).map((a) => a.atleta);
  return autor.db.all<{ atleta_id: string; atleta_nome: string }>(
    `SELECT l.id AS atleta_id, json_extract(l.dados, '$.nome') AS atleta_nome FROM consentimentos_de_modulos k
     JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = k.atleta
     WHERE k.modulo = 'escolar' AND k.estado = 'aceite' AND k.atleta IN (SELECT value FROM json_each(?))
     ORDER BY atleta_nome`,
    [JSON.stringify(seus)],
  );
}

async function resumoDe({ db, agora }: Autor, atleta: string) {
  const testes = await db.all<TesteEscolar>(
    'SELECT id, disciplina, data, nota, nota_max FROM testes_escolares WHERE atleta = ? ORDER BY data, id',
    [atleta],
  );
  return resumoEscolar(testes, agora.slice(0, 10));
}

const ACOMPANHA: Direito = {
  nome: 'o treinador do atleta, enquanto o acompanhamento escolar estiver autorizado',
  pode: async (pedido) => (await acompanhados(pedido)).some((a) => a.atleta_id === pedido.params.atletaId),
};

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/escolar',
    quem: so('treinador'),
    async faz(pedido): ReturnType<typeof apiEscolarTreinador> {
      const atletas = (await acompanhados(pedido)).map(async (a) => ({
        ...a,
        ...(await resumoDe(pedido, a.atleta_id)),
      }));
      return { atletas: await Promise.all(atletas) };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/escolar/:atletaId',
    quem: ACOMPANHA,
    async faz(pedido): ReturnType<typeof apiEscolarResumo> {
      if (pedido.consulta.get('resumo') !== '1') throw naoEncontrado();
      const { proximos, alertas } = await resumoDe(pedido, pedido.params.atletaId);
      return { proximos: proximos.length, alertas: alertas.length };
    },
  }),
];

const TESTES: readonly [quem: string, disciplina: string, dias: number, nota: number | null][] = [
  ['tomas', 'Matemática', -50, 15],
  ['tomas', 'Português', -40, 13],
  ['tomas', 'Português', -12, 14],
  ['tomas', 'Matemática', -8, 11],
  ['tomas', 'Física e Química', 4, null],
  ['tomas', 'Inglês', 9, null],
  ['matilde', 'História', -10, 16],
  ['matilde', 'Geografia', 6, null],
];

async function amostra(a: Amostra): Promise<void> {
  for (const quem of new Set(TESTES.map(([de]) => de))) {
    const consentimento = { atleta: a.atleta(quem), modulo: 'escolar', estado: 'aceite', em: a.instante(-70) };
    await inserir(a.db, 'consentimentos_de_modulos', consentimento);
  }
  for (const [quem, disciplina, dias, nota] of TESTES) {
    await inserir(a.db, 'testes_escolares', {
      atleta: a.atleta(quem),
      disciplina,
      data: a.dia(dias),
      nota,
      nota_max: 20,
    });
  }
}

export const ESCOLAR: Familia = { tabelas, rotas, amostra };
