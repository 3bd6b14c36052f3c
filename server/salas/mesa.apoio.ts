import { once } from 'node:events';
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { WebSocket } from 'ws';
import type { Room, RoomParticipant } from '@/data/api';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';
import type { Opcoes } from '../servidor';
import { CHAVE_DO_TEMPO_REAL } from './tempoReal/chave';

type Dados = Record<string, unknown>;

export const emBreve = <T>(verificar: () => T) => vi.waitFor(verificar, { timeout: 60_000, interval: 10 });

/** One server for a file of tests, with the ways to make rooms on it and to listen to them. */
export function mesaDeTeste(opcoes: Opcoes = {}) {
  let c: Awaited<ReturnType<typeof cenario>>;
  let operacoes = 0;
  beforeAll(async () => {
    c = await cenario(opcoes);
  });
  afterAll(() => c.servidor.parar());

  /** A bare socket of the phone of this name, which keeps all that it hears. */
  async function socket(nome = 'teste.orvel') {
    const ws = new WebSocket(`ws://127.0.0.1:${c.servidor.porta}/_telefone/${nome}/app/${CHAVE_DO_TEMPO_REAL}`);
    const tramas: { event: string; dados: Dados }[] = [];
    ws.on('message', (texto) => {
      const { event, data } = JSON.parse(String(texto));
      tramas.push({ event, dados: JSON.parse(data) });
    });
    await once(ws, 'message');
    const ouviu = (evento: string) => tramas.filter((t) => t.event === evento).map((t) => t.dados);
    const dizer = (event: string, data: Dados) => ws.send(JSON.stringify({ event, data }));
    return {
      ws,
      id: String(tramas[0]?.dados.socket_id),
      ouviu,
      dizer,
      /** Waits until the server has read all that was said, and all that it had sent has arrived. */
      async emDia() {
        const antes = ouviu('pusher:pong').length;
        dizer('pusher:ping', {});
        await emBreve(() => expect(ouviu('pusher:pong')).toHaveLength(antes + 1));
      },
    };
  }

  return {
    get c() {
      return c;
    },
    socket,
    /** One more phone of a sample person. */
    async como(quem: string) {
      const telefone = c.telefone(`${quem}.orvel`);
      await telefone.entrar(`${quem}@exemplo.test`);
      return telefone;
    },
    async criar(anfitriao: TelefoneDeTeste, corpo: Dados = {}) {
      const pedido = { sync_mode: 'single_random', device_id: 'comando', params: { rounds: 3 }, ...corpo };
      const { room } = (await anfitriao.pedir<{ room: Room }>('POST', '/rooms', pedido)).corpo;
      const canal = `presence-room.${room.code}`;
      const autorizar = (quem: TelefoneDeTeste, socket_id: string) =>
        quem.pedir('POST', '/broadcasting/auth', { socket_id, channel_name: canal });
      const pedir = <T = Dados>(quem: TelefoneDeTeste, metodo: string, resto: string, dados?: Dados) =>
        quem.pedir<T>(metodo, `/rooms/${room.id}/${resto}`, dados);
      return {
        ...room,
        canal,
        autorizar,
        pedir,
        entrar: (quem: TelefoneDeTeste, device_id: string, user_id?: number) =>
          quem.pedir<{ room: Room; participant: RoomParticipant }>('POST', `/rooms/${room.code}/join`, {
            device_id,
            user_id,
          }),
        /** A reaction of so many milliseconds, or with null a miss. */
        async reagir(quem: TelefoneDeTeste, device_id: string, ms: number | null, mais: Dados = {}) {
          operacoes += 1;
          const reacao = { device_id, client_op_id: `op-${operacoes}`, reaction_time_ms: ms, correct: ms !== null };
          return (await pedir(quem, 'POST', 'results', { ...reacao, ...mais })).estado;
        },
        async escutar(quem: TelefoneDeTeste, nome?: string) {
          const ligado = await socket(nome);
          ligado.dizer('pusher:subscribe', { channel: canal, ...(await autorizar(quem, ligado.id)).corpo });
          await emBreve(() => expect(ligado.ouviu('pusher_internal:subscription_succeeded')).toHaveLength(1));
          return ligado;
        },
      };
    },
  };
}
