import { afterEach, expect, test, vi } from 'vitest';
import type { DadosDoEvento, EventoGuardado } from '@/data/api';
import { evento, fichaCom } from '../banco/ficha.apoio';
import { criacaoDeEvento } from './pedidos';

interface Servico {
  /** Whether its events have the `client_op_id` of the phone. */
  seusIds?: boolean;
  /** How many answers are lost. */
  perdidas?: number;
  apagado?: boolean;
}

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['at once', { seusIds: true }, 'POST'],
  ['after a lost answer', { seusIds: true, perdidas: 1 }, 'POST POST'],
  ['after another coach deleted it between two tries', { seusIds: true, perdidas: 1, apagado: true }, 'POST POST POST'],
  ['at once, by a service that keeps the phones’ ids to itself', {}, 'POST'],
  ['after a lost answer, by such a service', { perdidas: 1 }, 'POST POST'],
])('a new event is stored once %s', async (_, { seusIds, perdidas = 0, apagado }: Servico, pedidos) => {
  const vistos = new Set<string>();
  let eventos: EventoGuardado[] = [];
  const feitos: string[] = [];
  vi.stubGlobal('fetch', async (_url: string, { method = '', body }: RequestInit) => {
    const { client_op_id, ...dados } = JSON.parse(String(body));
    feitos.push(method);
    // Fields without a value may be left out of a reply.
    if (!vistos.has(client_op_id)) {
      eventos.push({ ...evento(vistos.size), ...dados, atleta2_id: undefined, client_op_id: seusIds && client_op_id });
    }
    vistos.add(client_op_id);
    if (feitos.length > perdidas) return Response.json(fichaCom({ eventos }));
    if (apagado) eventos = [];
    throw new TypeError('Failed to fetch');
  });

  const guardar = criacaoDeEvento(1);
  const dados: Required<DadosDoEvento> = {
    tipo: 'amarelo',
    minuto: 12,
    atleta_id: 'a',
    atleta2_id: null,
    de_penalti: false,
  };
  for (let i = 0; i < perdidas; i++) await expect(guardar('t', dados)).rejects.toThrow('Sem ligação');
  expect((await guardar('t', dados)).eventos).toHaveLength(1);
  expect(feitos.join(' ')).toBe(pedidos);
});
