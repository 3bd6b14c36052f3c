import { once } from 'node:events';
import { afterEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { emBreve, mesaDeTeste } from '../mesa.apoio';
import { criarTempoReal } from '.';
import { CHAVE_DO_TEMPO_REAL } from './chave';

const mesa = mesaDeTeste();
const { como, criar } = mesa;
afterEach(() => vi.useRealTimers());

test('a signature opens one channel to one socket as one member, and no phone speaks on it', async () => {
  const [ana, tomas] = [await como('ana'), await como('tomas')];
  const [sala, outra] = [await criar(ana), await criar(ana)];
  await sala.entrar(tomas, 't');
  const daAna = await sala.escutar(ana);
  const intruso = await mesa.socket();
  const certa = { channel: sala.canal, ...(await sala.autorizar(tomas, intruso.id)).corpo };
  const comoAnfitriao = JSON.stringify({ user_id: String(tomas.id), user_info: { anfitriao: true } });
  const forjadas = [
    { ...certa, channel: outra.canal },
    { ...certa, channel_data: comoAnfitriao },
    { ...certa, ...(await sala.autorizar(tomas, daAna.id)).corpo },
    { channel: sala.canal },
  ];
  for (const forjada of forjadas) intruso.dizer('pusher:subscribe', forjada);
  for (const lixo of ['{', 'null', '{"event":"pusher:subscribe","data":7}']) intruso.ws.send(lixo);
  await sala.reagir(ana, 'comando', 200);
  await intruso.emDia();
  expect(intruso.ouviu('pusher:error')).toHaveLength(7);
  expect(intruso.ouviu('ResultRecorded')).toEqual([]);

  intruso.dizer('pusher:subscribe', certa);
  for (const event of ['RoomFinished', 'client-RoomFinished']) {
    intruso.ws.send(JSON.stringify({ event, channel: sala.canal, data: {} }));
  }
  intruso.dizer('pusher:unsubscribe', { channel: sala.canal });
  await intruso.emDia();
  await daAna.emDia();
  expect(intruso.ouviu('pusher_internal:subscription_succeeded')).toMatchObject([{ presence: { count: 2 } }]);
  expect([...daAna.ouviu('RoomFinished'), ...daAna.ouviu('client-RoomFinished')]).toEqual([]);
  const user_id = String(tomas.id);
  expect(daAna.ouviu('pusher_internal:member_added')).toEqual([{ user_id, user_info: { anfitriao: false } }]);
  expect(daAna.ouviu('pusher_internal:member_removed')).toEqual([{ user_id }]);
});

test('a phone that comes into the channel after the start gets the schedule, until the room has ended', async () => {
  const ana = await como('ana');
  const sala = await criar(ana);
  const ouvido = async () => {
    const socket = await sala.escutar(ana);
    await socket.emDia();
    return ['EventsScheduled', 'RoomStarted'].map((evento) => socket.ouviu(evento).length);
  };
  expect(await ouvido()).toEqual([0, 0]);
  await sala.pedir(ana, 'POST', 'start');
  expect(await ouvido()).toEqual([1, 1]);
  await sala.pedir(ana, 'POST', 'finish');
  expect(await ouvido()).toEqual([0, 0]);
});

test('the room ends when the phone that made it leaves, not another of its account; latecomers hear it at once', async () => {
  const [comando, alvo, tomas] = [await como('ana'), await como('ana'), await como('tomas')];
  const sala = await criar(comando);
  await sala.entrar(alvo, 'a');
  await sala.entrar(tomas, 't');
  const [doComando, doAlvo, doTomas] = [
    await sala.escutar(comando),
    await sala.escutar(alvo),
    await sala.escutar(tomas),
  ];

  doAlvo.dizer('pusher:unsubscribe', { channel: sala.canal });
  await doAlvo.emDia();
  expect((await sala.entrar(alvo, 'b')).estado).toBe(200);

  doComando.dizer('pusher:unsubscribe', { channel: sala.canal });
  await emBreve(() => expect(doTomas.ouviu('RoomFinished')).toEqual([{}]));
  expect((await sala.entrar(alvo, 'c')).estado).toBe(422);
  const tardio = await sala.escutar(alvo);
  await emBreve(() => expect(tardio.ouviu('RoomFinished')).toEqual([{}]));
});

test('a phone is out of the channel with its session, and an older signature lets it in no more', async () => {
  const [ana, tomas, outro] = [await como('ana'), await como('tomas'), await como('tomas')];
  const sala = await criar(ana);
  await sala.entrar(tomas, 't');
  const [daAna, doTomas, doOutro] = [await sala.escutar(ana), await sala.escutar(tomas), await sala.escutar(outro)];
  const tardio = await mesa.socket();
  const assinatura = (await sala.autorizar(tomas, tardio.id)).corpo;

  const fim = once(doTomas.ws, 'close');
  await tomas.pedir('POST', '/logout');
  await fim;
  const fimDoTardio = once(tardio.ws, 'close');
  tardio.dizer('pusher:subscribe', { channel: sala.canal, ...assinatura });
  await fimDoTardio;
  await doOutro.emDia();
  expect(daAna.ouviu('pusher_internal:member_removed')).toEqual([]);

  const fimDoOutro = once(doOutro.ws, 'close');
  await mesa.c.acao('contas', { pessoa: String(tomas.id), faz: 'terminar' });
  await fimDoOutro;
  await emBreve(() => expect(daAna.ouviu('pusher_internal:member_removed')).toHaveLength(1));
});

test('a host whose connection breaks has thirty seconds to be back', async () => {
  const sala = await criar(await como('ana'));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const tempoReal = criarTempoReal(mesa.c.servidor.db, () => new Date().toISOString());
  const ligar = (anfitriao: boolean) => {
    const tramas: { event: string; data: string }[] = [];
    const ligacao = tempoReal.ligar({ enviar: (texto) => tramas.push(JSON.parse(texto)), cortar() {} });
    const channel_data = JSON.stringify({ user_id: '1', user_info: { anfitriao } });
    const auth = tempoReal.assinar(JSON.parse(tramas[0]?.data ?? '').socket_id, sala.canal, channel_data, '');
    ligacao.receber(JSON.stringify({ event: 'pusher:subscribe', data: { channel: sala.canal, auth, channel_data } }));
    return { ...ligacao, tramas };
  };
  const convidado = ligar(false);
  const acabaEm = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    return convidado.tramas.some((trama) => trama.event === 'RoomFinished');
  };

  ligar(true).acabou();
  expect(await acabaEm(29_000)).toBe(false);
  // The server learns of the old connection's end only after the new one stands.
  const [velha, nova] = [ligar(true), ligar(true)];
  velha.acabou();
  expect(await acabaEm(60_000)).toBe(false);
  nova.acabou();
  expect([await acabaEm(29_000), await acabaEm(1000)]).toEqual([false, true]);
});

test('a phone without network loses its socket and gets none, and neither does a page of another site', async () => {
  const { telefones, porta } = mesa.c.servidor;
  const [cortado, outro] = [await mesa.socket('cortado.orvel'), await mesa.socket('outro.orvel')];
  telefones.definir('cortado.orvel', { semRede: true });
  await once(cortado.ws, 'close');
  await expect(mesa.socket('cortado.orvel')).rejects.toThrow();
  await outro.emDia();

  const deFora = new WebSocket(`ws://127.0.0.1:${porta}/app/${CHAVE_DO_TEMPO_REAL}`, {
    origin: 'https://exemplo.test',
  });
  await expect(once(deFora, 'open')).rejects.toThrow();
});
