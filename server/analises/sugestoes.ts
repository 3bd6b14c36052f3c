import type { apiCoachSugestoesClinicas, apiEeSugestoes, SugestaoDoTreinador } from '@/data/api';
import { texto } from '../http/entrada';
import { Recusa, semDireito } from '../http/recusa';
import { type Direito, type Pedido, rota } from '../http/rota';
import { AUTORIZADA } from '../nucleo/acessos';
import { contaDe } from '../nucleo/conta';
import { diaLocal } from '../nucleo/diaLocal';
import { atletasDoTreinador, so } from '../nucleo/direitos';
import { exigirQueDecida, FEZ_18 } from '../nucleo/educandos';
import type { Familia } from '../nucleo/familia';
import { ficaONumero } from '../nucleo/oQueFica';
import type { Tabelas } from '../nucleo/tabela';
import { exigirEscrita } from './direitos';
import { exigirAnaliseLigada } from './interruptor';
import { lerAnalise } from './lerAnalise';

type Estado = SugestaoDoTreinador['estado'];

const tabelas: Tabelas = {
  /** A coach's suggestion to the guardian that a physiotherapist should see an analysis. */
  sugestoes: {
    colunas: `
      id INTEGER PRIMARY KEY AUTOINCREMENT, analise TEXT NOT NULL, atleta TEXT NOT NULL,
      treinador INTEGER NOT NULL, estado TEXT NOT NULL, em TEXT NOT NULL`,
    indices: ['atleta'],
    atleta: ['atleta'],
    // A suggestion that waits for an answer is deleted with its coach's account. An answered one stays, so that no
    // colleague makes it again.
    aoApagarConta: ({ db }, { id }) =>
      db.run("DELETE FROM sugestoes WHERE treinador = ? AND estado = 'pendente'", [id]),
    fica: ficaONumero('treinador'),
  },
};

/** A suggestion `s` waits for an answer only while its coach is linked to the athlete. */
const DE_PE = `(s.estado <> 'pendente' OR EXISTS (
  SELECT 1 FROM ligacoes g JOIN linhas p ON p.tabela = 'atletas' AND p.espaco = 0 AND p.user_id = g.atleta
  WHERE p.id = s.atleta AND g.treinador = s.treinador AND g.estado = 'aceite'))`;
const LIGADA = 's.atleta NOT IN (SELECT atleta FROM analises_desligadas)';

/** The suggestions `s` about the children `c` of the guardian who is the parameter. */
const DO_ENCARREGADO = `sugestoes s JOIN linhas l ON l.tabela = 'atletas' AND l.espaco = 0 AND l.id = s.atleta
  JOIN contas c ON c.id = l.user_id AND ${AUTORIZADA} JOIN educandos e ON e.atleta = c.id AND e.encarregado = ?`;

const sugestaoPedida = ({ db, conta, params }: Pick<Pedido, 'db' | 'conta' | 'params'>) =>
  db.first<{ id: number; atleta: string; estado: Estado }>(
    `SELECT s.id, s.atleta, s.estado FROM ${DO_ENCARREGADO} WHERE s.id = ? AND ${DE_PE}`,
    [conta.id, params.id ?? ''],
  );

const A_QUEM_FOI_FEITA: Direito = {
  nome: 'o encarregado a quem foi feita a sugestão',
  pode: async (pedido) => !!(await sugestaoPedida(pedido)),
};

const responder = (verbo: 'aceitar' | 'dispensar', estado: Estado) =>
  rota({
    metodo: 'POST',
    caminho: `/guardian/sugestoes/:id/${verbo}`,
    quem: A_QUEM_FOI_FEITA,
    async faz(pedido) {
      const sugestao = await sugestaoPedida(pedido);
      if (!sugestao) throw semDireito();
      await exigirAnaliseLigada(pedido.db, sugestao.atleta);
      // The same answer again is one whose reply was lost.
      if (![estado, 'pendente'].includes(sugestao.estado))
        throw new Recusa(409, 'Esta sugestão já teve outra resposta.');
      await pedido.db.run('UPDATE sugestoes SET estado = ? WHERE id = ?', [estado, sugestao.id]);
    },
  });

const TREINADOR = {
  ...so('treinador'),
  nome: 'o treinador que criou o atleta, ou com ligação que não seja só de leitura',
};

const rotas = [
  rota({
    metodo: 'POST',
    caminho: '/coach/sugestoes-clinicas',
    quem: TREINADOR,
    entrada: { analise_id: texto({ min: 1, max: 100 }) },
    async faz(pedido) {
      const { db, conta, corpo, agora } = pedido;
      const analise = await lerAnalise(db, corpo.analise_id);
      if (!analise || analise.apagada) throw new Recusa(422, 'O servidor não conhece esta análise.');
      if (!analise.atleta) {
        throw analise.dono === conta.id ? new Recusa(422, 'Esta análise não é de nenhum atleta.') : semDireito();
      }
      const atleta = await exigirEscrita(pedido, analise.atleta);
      await exigirAnaliseLigada(db, atleta.id);
      const doAtleta = atleta.user_id && (await contaDe(db, atleta.user_id));
      if (!doAtleta || !(await db.first('SELECT 1 FROM educandos WHERE atleta = ?', [doAtleta.id]))) {
        throw new Recusa(422, 'Este atleta não tem nenhum encarregado de educação ligado.');
      }
      // Refused for an athlete of 18 or more: no guardian could show the analysis to anybody.
      exigirQueDecida(pedido, doAtleta);
      // A pending suggestion by a coach who is no longer linked to the athlete makes room for this one.
      await db.run(`DELETE FROM sugestoes AS s WHERE s.analise = ? AND NOT ${DE_PE}`, [analise.id]);
      await db.run(
        `INSERT INTO sugestoes (analise, atleta, treinador, estado, em) SELECT ?, ?, ?, 'pendente', ?
         WHERE NOT EXISTS (SELECT 1 FROM sugestoes WHERE analise = ? AND estado = 'pendente')`,
        [analise.id, atleta.id, conta.id, agora, analise.id],
      );
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/coach/sugestoes-clinicas',
    quem: TREINADOR,
    async faz(pedido): ReturnType<typeof apiCoachSugestoesClinicas> {
      const { db, consulta } = pedido;
      const indicado = consulta.get('atleta_id');
      const um = indicado && (await exigirEscrita(pedido, indicado)).id;
      if (um) await exigirAnaliseLigada(db, um);
      const atletas = um ? [um] : (await atletasDoTreinador(pedido)).filter((a) => !a.so_leitura).map((a) => a.atleta);
      // The list has colleagues' suggestions too: an analysis is suggested once, by whichever coach comes first.
      return {
        sugestoes: await db.all(
          `SELECT s.analise AS analise_id, s.estado FROM sugestoes s
           WHERE s.atleta IN (SELECT value FROM json_each(?)) AND ${LIGADA} AND ${DE_PE} ORDER BY s.id`,
          [JSON.stringify(atletas)],
        ),
      };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/guardian/sugestoes',
    quem: so('encarregado'),
    async faz({ db, conta, consulta, agora }): ReturnType<typeof apiEeSugestoes> {
      return {
        sugestoes: await db.all(
          `SELECT s.id, t.nome AS treinador, coalesce(json_extract(a.dados, '$.vista'), 'frontal') AS vista,
             coalesce(a.dados ->> 'createdAt', s.em) AS em,
             s.atleta AS atleta_id, c.nome AS atleta_nome
           FROM ${DO_ENCARREGADO} JOIN contas t ON t.id = s.treinador
           JOIN linhas a ON a.tabela = 'pose_analyses' AND a.espaco = 0 AND a.id = s.analise
           WHERE s.estado = 'pendente' AND ${LIGADA} AND ${DE_PE} AND ${FEZ_18} IS NOT TRUE
             AND s.atleta = coalesce(?, s.atleta) ORDER BY s.id`,
          [conta.id, diaLocal(agora), consulta.get('atleta_id') || null],
        ),
      };
    },
  }),
  responder('aceitar', 'aceite'),
  responder('dispensar', 'dispensada'),
];

export const SUGESTOES: Familia = { tabelas, rotas };
