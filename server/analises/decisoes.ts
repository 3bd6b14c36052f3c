/*
 * Stores what an account decided about an observation of an analysis, and gives each account its
 * own decisions back. Phones may send a decision before the analysis itself, so the athlete comes
 * from the analysis if it is known and otherwise from the request. Reading goes through `vistas`,
 * so decisions about analyses out of an account's sight stay stored and show again when access
 * returns.
 */
import type { apiMinhasDecisoes } from '@/data/api';
import { ouNulo, texto, umDe } from '../http/entrada';
import { CONTA, rota } from '../http/rota';
import { acertarAcessos, exigirAutorizacao } from '../nucleo/acessos';
import { idDeHoje } from '../nucleo/atletaConhecido';
import type { Familia } from '../nucleo/familia';
import { lerLinha } from '../nucleo/linhas';
import type { Tabelas } from '../nucleo/tabela';
import { lerAnalise } from './lerAnalise';

const tabelas: Tabelas = {
  /** What each account last made of each observation of an analysis. */
  decisoes_de_pose: {
    colunas: `
      conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE, analise TEXT NOT NULL, falta TEXT NOT NULL,
      atleta TEXT, decisao TEXT NOT NULL, PRIMARY KEY (conta, analise, falta)`,
    semRowid: true,
    atleta: ['atleta'],
  },
};

const id = texto({ min: 1, max: 100 });

const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/pose-decisoes',
    quem: CONTA,
    entrada: { analiseId: id, faltaId: id, atletaId: ouNulo(id), decisao: umDe('aceite', 'descartada', 'reposta') },
    async faz(pedido) {
      const { db, conta, corpo } = pedido;
      await exigirAutorizacao(pedido);
      const analise = await lerAnalise(db, corpo.analiseId);
      // A known analysis outweighs the athlete in the request. Without one, a null `atletaId`
      // stays null and the decision is kept with no athlete.
      const atleta = analise ? analise.atleta : corpo.atletaId && (await idDeHoje(db, corpo.atletaId));
      // A decision that arrives after its analysis or athlete was deleted isn't kept.
      if (analise?.apagada || (atleta && (await lerLinha(db, 'atletas', 0, atleta))?.apagada)) return;
      // The key is account, analysis and observation, so 'aceite' followed by 'descartada' leaves
      // one row with 'descartada'. 'reposta' is stored like the others and doesn't remove the row.
      await db.run(
        'INSERT OR REPLACE INTO decisoes_de_pose (conta, analise, falta, atleta, decisao) VALUES (?, ?, ?, ?, ?)',
        [conta.id, corpo.analiseId, corpo.faltaId, atleta, corpo.decisao],
      );
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/pose-decisoes/minhas',
    quem: CONTA,
    async faz({ db, conta, agora }): ReturnType<typeof apiMinhasDecisoes> {
      await acertarAcessos(db, conta, agora);
      return {
        decisoes: await db.all(
          `SELECT d.analise AS analiseId, d.falta AS faltaId, d.decisao FROM decisoes_de_pose d
           JOIN vistas v ON v.conta = d.conta AND v.tabela = 'pose_analyses' AND v.id = d.analise AND v.apagada = 0
           WHERE d.conta = ?`,
          [conta.id],
        ),
      };
    },
  }),
];

export const DECISOES: Familia = { tabelas, rotas };
