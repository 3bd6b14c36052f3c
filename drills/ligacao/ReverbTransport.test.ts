import { afterEach, expect, test, vi } from 'vitest';
import type { TelefoneDeTeste } from '@/server/cenario.apoio';
import { emBreve, mesaDeTeste } from '@/server/salas/mesa.apoio';
import { CHAVE_DO_TEMPO_REAL } from '@/server/salas/tempoReal/chave';
import { type ReverbConfig, ReverbTransport } from './ReverbTransport';

const ouvintesDaRede = vi.hoisted(() => new Set<(comRede: boolean) => void>());
vi.mock('@/platform/rede', () => ({
  aoMudarRede(ouvir: (comRede: boolean) => void) {
    ouvintesDaRede.add(ouvir);
    return () => ouvintesDaRede.delete(ouvir);
  },
}));

const mesa = mesaDeTeste();
const { como, criar } = mesa;
/** The name of a phone that calls the server by its bare address. */
const ESTE = '';
const feitos: ReverbTransport[] = [];

afterEach(async () => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  for (const feito of feitos.splice(0)) await feito.leave();
  mesa.c.servidor.telefones.definir(ESTE, {});
});

function transporte({ token }: Pick<TelefoneDeTeste, 'token'>, mais: Partial<ReverbConfig> = {}, onEstado = vi.fn()) {
  const port = mesa.c.servidor.porta;
  const ligacao = { key: CHAVE_DO_TEMPO_REAL, host: '127.0.0.1', port, scheme: 'http' } as const;
  const novo = new ReverbTransport(
    {
      ...ligacao,
      apiBaseUrl: `http://127.0.0.1:${port}/api`,
      authToken: token,
      ...mais,
    },
    onEstado,
  );
  feitos.push(novo);
  return novo;
}

test('who has joined hears the room from that moment, whatever a handler does, until the host leaves', async () => {
  const [ana, tomas] = [await como('ana'), await como('tomas')];
  const sala = await criar(ana);
  await sala.entrar(tomas, 't');
  const [daAna, doTomas] = [transporte(ana), transporte(tomas)];
  const [resultado, fim] = [vi.fn(), vi.fn()];
  const registo = vi.spyOn(console, 'error').mockImplementation(() => {});
  doTomas.on('ResultRecorded', () => JSON.parse('{'));
  doTomas.on('ResultRecorded', resultado);
  doTomas.on('RoomFinished', fim);
  await Promise.all([daAna.join(sala.code), doTomas.join(sala.code)]);

  await sala.reagir(ana, 'comando', 240);
  await daAna.leave();
  await emBreve(() => expect(fim).toHaveBeenCalledOnce());
  expect(resultado.mock.calls.map(([dados]) => dados)).toMatchObject([{ reaction_time_ms: 240 }]);
  registo.mockRestore();
});

test('a join that is refused, given up or never answered fails, and leaves nothing running', async () => {
  const ana = await como('ana');
  const { code } = await criar(ana);
  await expect(transporte(await como('leonor')).join(code)).rejects.toThrow('Não estás nesta sala.');
  await expect(transporte(ana, { key: 'outra' }).join(code)).rejects.toThrow('Esta chave não é deste servidor.');

  const desiste = transporte(ana);
  const largada = expect(desiste.join(code)).rejects.toThrow();
  await desiste.leave();
  await largada;

  mesa.c.servidor.telefones.definir(ESTE, { semRede: true });
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const semResposta = expect(transporte(ana).join(code)).rejects.toThrow('Sem ligação');
  await vi.advanceTimersByTimeAsync(10_000);
  await semResposta;
  expect([ouvintesDaRede.size, vi.getTimerCount()]).toEqual([0, 0]);
});

test('a phone is back in the channel soon after its network, also when the first authorisation is lost', async () => {
  const [ana, tomas] = [await como('ana'), await como('tomas')];
  const sala = await criar(ana);
  await sala.entrar(tomas, 't');
  const estados = vi.fn();
  const doTomas = transporte(tomas, {}, estados);
  const fim = vi.fn();
  doTomas.on('RoomFinished', fim);
  await doTomas.join(sala.code);

  const { telefones } = mesa.c.servidor;
  telefones.definir(ESTE, { semRede: true });
  for (const ouvir of ouvintesDaRede) ouvir(false);
  await sala.pedir(ana, 'POST', 'finish');
  // Long enough for the client's own attempt, a second after the cut, to fail: its next would come 15 s later.
  await new Promise((passou) => setTimeout(passou, 1500));
  telefones.definir(ESTE, { falhas: [{ efeito: 'perder', caminho: '/broadcasting/auth', vezes: 1 }] });
  for (const ouvir of ouvintesDaRede) ouvir(true);
  await vi.waitFor(() => expect(fim).toHaveBeenCalledOnce(), { timeout: 9000 });
  await doTomas.leave();
  expect(estados.mock.calls.join(' ')).toMatch(/^ligado( a-religar)+ ligado$/);
});

test.each([
  [200, '{"server_ms":1700000000000.5}', 1_700_000_000_000.5],
  [500, '{"server_ms":1}', 'Sem ligação'],
  [401, '{"message":"Sessão inválida ou expirada."}', 'Sessão inválida'],
  [200, '{"server_ms":"1"}', 'Sem ligação'],
  [200, '<html>Aceita as condições do Wi-Fi</html>', 'Sem ligação'],
])('the time probe reads a %i with %s as %s', async (status, texto, lido) => {
  vi.stubGlobal('fetch', async () => new Response(texto, { status }));
  const sonda = transporte({ token: 't' }).timeProbe();
  if (typeof lido === 'number') expect(await sonda).toEqual({ serverMs: lido });
  else await expect(sonda).rejects.toThrow(lido);
});
