/*
 * Shows administrators the exercises that wait for a decision and lets them approve or reject each
 * one. Reading and deciding are done by the shared functions of decidirProposta; the routes here
 * add the rule that only a pending proposal can be decided.
 */
import type { apiAdminExerciciosPend } from '@/data/api';
import type { Db } from '@/data/db';
import { decidirProposta, lerProposta, lerPropostas } from '../exercicios/decidirProposta';
import { opcional, umDe } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { rota } from '../http/rota';
import { ADMINISTRADOR } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { jaDecidido } from './jaDecidido';

/**
 * Both decisions call this first. An unknown id gives 404 and a decided proposal 422, and in
 * either case decidirProposta isn't reached.
 */
async function exigirPendente(db: Db, id: string): Promise<void> {
  const proposta = await lerProposta(db, id);
  if (!proposta) throw naoEncontrado('Esta proposta já não existe.');
  if (proposta.estado !== 'pending') throw jaDecidido();
}

const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/admin/exercicios/pending',
    quem: ADMINISTRADOR,
    async faz({ db }): ReturnType<typeof apiAdminExerciciosPend> {
      const propostas = await lerPropostas(db);
      // The state is dropped from the answer, as it is "pending" for everything that passes the
      // filter.
      return propostas.filter((p) => p.estado === 'pending').map(({ estado, ...proposta }) => proposta);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/exercicios/:id/approve',
    quem: ADMINISTRADOR,
    entrada: { publico: opcional(umDe('gr', 'campo', 'ambos')) },
    async faz(pedido) {
      await exigirPendente(pedido.db, pedido.params.id);
      // publico is optional: without a choice it is passed on as undefined.
      await decidirProposta(pedido, pedido.params.id, { estado: 'approved', publico: pedido.corpo.publico });
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/admin/exercicios/:id/reject',
    quem: ADMINISTRADOR,
    async faz(pedido) {
      await exigirPendente(pedido.db, pedido.params.id);
      await decidirProposta(pedido, pedido.params.id, { estado: 'rejected' });
    },
  }),
];

export const EXERCICIOS_PROPOSTOS: Familia = { rotas };
