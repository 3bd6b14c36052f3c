import type { apiNotasClinicasTreinador, NotaClinica } from '@/data/api';
import type { Amostra } from '../amostra/amostra';
import { rota } from '../http/rota';
import { SEU_TREINADOR } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';
import type { Tabelas } from '../nucleo/tabela';

const tabelas: Tabelas = {
  /** The conversation of guardian and physiotherapist; the coach reads only what the guardian has `partilhada`. */
  mensagens_clinicas: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, atleta TEXT NOT NULL,
      autor INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      tipo TEXT NOT NULL, texto TEXT, anexo_nome TEXT, partilhada INTEGER NOT NULL DEFAULT 0, em TEXT NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
  },
};

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/atletas/:atletaId/notas-clinicas',
    quem: SEU_TREINADOR,
    async faz({ db, params }): ReturnType<typeof apiNotasClinicasTreinador> {
      const partilhadas = await db.all<Omit<NotaClinica, 'anexo'> & { anexo_nome: string | null }>(
        `SELECT m.id, c.nome AS de, m.tipo, m.texto, m.anexo_nome FROM mensagens_clinicas m
         JOIN contas c ON c.id = m.autor WHERE m.atleta = ? AND m.partilhada ORDER BY m.em DESC, m.id DESC`,
        [params.atletaId],
      );
      return {
        mensagens: partilhadas.map(({ anexo_nome: nome, ...nota }) => ({ ...nota, anexo: nome ? { nome } : null })),
      };
    },
  }),
];

const AMOSTRA = [
  {
    dias: -6,
    tipo: 'mensagem',
    partilhada: 0,
    anexo_nome: null,
    texto: 'Tem dormido mal com a dor; falamos disso na consulta.',
  },
  {
    dias: -5,
    tipo: 'recomendacao',
    partilhada: 1,
    anexo_nome: null,
    texto: 'Ecografia ao joelho esquerdo nas próximas duas semanas.',
  },
  {
    dias: -2,
    tipo: 'mensagem',
    partilhada: 1,
    anexo_nome: 'relatorio-joelho.pdf',
    texto: 'Pode fazer trabalho de mãos, sentado ou de pé.',
  },
];

async function amostra(a: Amostra): Promise<void> {
  const deQuem = { atleta: a.atleta('tomas'), autor: a.conta('filipa').id };
  for (const { dias, ...mensagem } of AMOSTRA) {
    await inserir(a.db, 'mensagens_clinicas', { ...deQuem, ...mensagem, em: a.instante(dias) });
  }
}

export const MENSAGENS: Familia = { tabelas, rotas, amostra };
