import { randomUUID } from 'node:crypto';
import type { apiCoachCalendario, apiExercicioSessoes, apiSessaoAcrescentarItem, NovoItemDaSessao } from '@/data/api';
import type { Db } from '@/data/db';
import { fasesDe, SESSOES, type Sessao, sessaoDoPedido } from '../../equipas/sessoes';
import { numero, opcional, ouNulo, texto } from '../../http/entrada';
import { Recusa } from '../../http/recusa';
import { type Autor, CONTA, rota } from '../../http/rota';
import { diaLocal } from '../../nucleo/diaLocal';
import { so } from '../../nucleo/direitos';
import { receber } from '../../sync/receber';
import { procurarExercicio } from '../nomeDoExercicio';

const ITENS = "FROM linhas WHERE tabela = 'session_instance_items' AND espaco = ? AND apagada = 0";

async function sessoesComExercicio({ db, conta }: Autor, exercicio: string): Promise<string[]> {
  const linhas = await db.all<{ pai: string }>(
    `SELECT DISTINCT pai ${ITENS} AND dados ->> 'exerciseId' = ? ORDER BY pai`,
    [conta.id, exercicio],
  );
  return linhas.map(({ pai }) => pai);
}

async function acrescentarItem(autor: Autor, sessao: Sessao, novo: NovoItemDaSessao): Promise<string> {
  const { db, conta, agora } = autor;
  const ultimo = await db.first<{ ordem: number | null }>(
    `SELECT max(dados ->> 'ordem') AS ordem ${ITENS} AND pai = ?`,
    [conta.id, sessao.id],
  );
  const item = {
    ...novo,
    id: randomUUID(),
    instanceId: sessao.id,
    ordem: (ultimo?.ordem ?? 0) + 1,
    exerciseCategoria:
      novo.exerciseCategoria ?? (await procurarExercicio(db, conta.id, novo.exerciseId))?.categoria ?? 'tecnica',
    params: { paramsVersion: 1 },
    done: 'nao',
    createdAt: agora,
  };
  // The row is stored as sent by no phone: a pull leaves out what the phone itself sent, and this one hasn't got the
  // row.
  await receber({ ...autor, login: '' }, 'sessionInstanceItems', 'session_instance_items', item);
  return item.id;
}

function porNaFase(db: Db, sessao: Sessao, fase: number, item: string) {
  const fases = fasesDe(sessao).map((f, n) => (n === fase ? { ...f, itens: [...f.itens, item] } : f));
  return db.run('UPDATE detalhes_de_sessoes SET fases = ? WHERE treinador = ? AND sessao = ?', [
    JSON.stringify(fases),
    sessao.dono,
    sessao.id,
  ]);
}

export const rotasDeAnexar = [
  rota({
    metodo: 'GET',
    caminho: '/coach/calendario',
    quem: so('treinador'),
    async faz({ db, conta, consulta, agora }): ReturnType<typeof apiCoachCalendario> {
      const mes = consulta.get('mes') || diaLocal(agora).slice(0, 7);
      if (!/^\d{4}-(0[1-9]|1[0-2])$/.test(mes)) throw new Recusa(422, 'O mês escreve-se AAAA-MM.');
      const sessoes = await db.all<Sessao>(
        `${SESSOES} AND s.espaco = ? AND substr(date, 1, 7) = ? ORDER BY date, d.hora IS NULL, d.hora, s.id`,
        [conta.id, mes],
      );
      return { sessoes: sessoes.map(({ id, date, nome, hora }) => ({ id, data: date, nome, hora })) };
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/exercicios/:exercicio/sessoes',
    quem: CONTA,
    faz: async (pedido): ReturnType<typeof apiExercicioSessoes> => ({
      sessoes: await sessoesComExercicio(pedido, pedido.params.exercicio),
    }),
  }),
  rota({
    metodo: 'POST',
    caminho: '/sessoes/:id/itens',
    quem: {
      nome: 'quem planeou a sessão',
      pode: async (pedido) => (await sessaoDoPedido(pedido))?.dono === pedido.conta.id,
    },
    entrada: {
      exerciseId: texto({ min: 1, max: 200 }),
      exerciseNome: texto({ min: 1 }),
      exerciseCategoria: opcional(texto({ max: 100 })),
      fase: ouNulo(numero()),
      durationSec: opcional(numero({ min: 0 })),
    },
    async faz(pedido): ReturnType<typeof apiSessaoAcrescentarItem> {
      const sessao = (await sessaoDoPedido(pedido)) as Sessao;
      const { fase, exerciseId } = pedido.corpo;
      if (fase !== null && !fasesDe(sessao)[fase]) throw new Recusa(422, 'Esta sessão não tem essa fase.');
      if ((await sessoesComExercicio(pedido, exerciseId)).includes(sessao.id)) return { ja_estava: true };
      const item = await acrescentarItem(pedido, sessao, pedido.corpo);
      if (fase !== null) await porNaFase(pedido.db, sessao, fase, item);
      return { ja_estava: false };
    },
  }),
];
