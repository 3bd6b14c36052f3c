import type { apiAtletaProactive } from '@/data/api';
import { numero, ouNulo, texto, umDe } from '../http/entrada';
import { semDireito } from '../http/recusa';
import { rota } from '../http/rota';
import { retida } from '../nucleo/acessos';
import { LER_O_TREINO, so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { lerLinha } from '../nucleo/linhas';
import type { Tabelas } from '../nucleo/tabela';
import { amostra } from './rotinasFeitas';

const tabelas: Tabelas = {
  rotinas: {
    colunas: 'id TEXT PRIMARY KEY, atleta TEXT NOT NULL, dados TEXT NOT NULL, done_at TEXT NOT NULL',
    atleta: ['atleta'],
  },
};

const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/me/proactive-workouts',
    quem: so('atleta'),
    entrada: {
      id: texto({ min: 1, max: 100 }),
      atleta_id: texto({ min: 1, max: 100 }),
      routine_key: texto({ max: 100 }),
      routine_name: texto({ max: 200 }),
      category: ouNulo(texto({ max: 100 })),
      rpe: ouNulo(umDe('facil', 'medio', 'duro')),
      note: ouNulo(texto({ max: 2000 })),
      exercises_total: numero({ min: 0 }),
      exercises_done: numero({ min: 0 }),
      done_at: texto({ max: 40 }),
    },
    async faz({ db, conta, corpo }) {
      if (await retida(db, conta.id)) throw semDireito('Falta a autorização do teu encarregado de educação.');
      const fusao = await db.first<{ destino: string }>('SELECT destino FROM fusoes WHERE origem = ?', [
        corpo.atleta_id,
      ]);
      const atleta = await lerLinha(db, 'atletas', 0, fusao?.destino ?? corpo.atleta_id);
      if (atleta?.dono !== conta.id) throw semDireito('Este atleta não é da tua conta.');
      const { id, atleta_id, done_at, ...dados } = corpo;
      await db.run('INSERT OR IGNORE INTO rotinas (id, atleta, dados, done_at) VALUES (?, ?, ?, ?)', [
        id,
        atleta.id,
        JSON.stringify(dados),
        done_at,
      ]);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/atletas/:atletaId/proactive-workouts',
    quem: LER_O_TREINO,
    async faz({ db, params }): ReturnType<typeof apiAtletaProactive> {
      const feitas = await db.all<{ id: string; dados: string; done_at: string }>(
        'SELECT id, dados, done_at FROM rotinas WHERE atleta = ? ORDER BY done_at DESC LIMIT 200',
        [params.atletaId],
      );
      return { workouts: feitas.map(({ id, dados, done_at }) => ({ id, ...JSON.parse(dados), done_at })) };
    },
  }),
];

export const ROTINAS: Familia = { tabelas, rotas, amostra };
