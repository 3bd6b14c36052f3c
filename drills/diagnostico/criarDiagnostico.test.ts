/*
 * Runs two diagnostic tests against each other over a simulated radio, one as host and one as
 * guest, on fake timers. Each phone keeps the latest state handed to its callback, and the checks
 * read the log from it, newest line first. The cases cover measured values, what a stop keeps,
 * failed joins, and work that is stopped before it completes.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { criarRadioDeTeste } from '@/ble/radio.apoio';
import { criarDiagnostico, INICIO } from './criarDiagnostico';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The steps are already running when they arrive here. They are awaited together with the clock's
 * advance because a step that waits on a fake timer would hang if it were awaited alone.
 */
const durante = (ms: number, ...passos: Promise<unknown>[]) =>
  Promise.all([...passos, vi.advanceTimersByTimeAsync(ms)]);

/** Ana's clock is half a second ahead, and the code that she draws is 9999. */
function telefones() {
  const radio = criarRadioDeTeste({ aleatorio: () => 0.99999 });
  function telefone(nome: string, desvio = 0) {
    let estado = INICIO;
    const aparelho = radio.telefone(nome, { agora: () => Date.now() + desvio });
    const teste = criarDiagnostico(
      aparelho,
      async () => true,
      (novo) => {
        estado = novo;
      },
    );
    return { ...teste, estado: () => estado, linhas: () => estado.registo.map(({ texto }) => texto) };
  }
  return { radio, ana: telefone('ana', 500), rui: telefone('rui') };
}

test('round trip and clock offset are measured, and stopping keeps only code and offset', async () => {
  const { radio, ana, rui } = telefones();
  radio.definir('rui', { atrasoMs: 20 });
  await durante(0, ana.serHost(), ana.serHost());
  await durante(1000, rui.ligar(' 9999 '));
  await durante(1000, rui.enviarPing(), rui.sincronizarRelogio());
  // With 20 ms each way the ping takes 40. The host answers the probe at T + 20 on a clock 500
  // ahead, and taking away the midpoint T + 20 leaves 500.
  expect(rui.estado()).toMatchObject({ situacao: 'ligadoAoHost', idaEVoltaMs: 40, desvioMs: 500 });
  expect(ana.linhas()).toEqual(['rxNativo', 'pingRecebido', 'rxNativo', 'aAnunciarServico', 'hostCodigo']);

  for (let i = 0; i < 5; i++) await durante(100, rui.enviarPing());
  // Five more pings add two lines each to the five above, 15 in all, and the log keeps 12.
  expect([ana.estado().pings, ana.linhas().length, ana.linhas()[0]]).toEqual([6, 12, 'pingRecebido']);

  ana.parar();
  await durante(3000, rui.sincronizarRelogio());
  expect(rui.estado().registo[0]?.valores).toEqual({ msg: 'timeProbe BLE: sem resposta do host' });
  rui.parar();
  expect(ana.estado()).toMatchObject({ papel: 'host', codigo: '9999', situacao: 'parado', pings: 0, escritas: 0 });
  expect(rui.estado()).toMatchObject({ papel: 'guest', idaEVoltaMs: null, desvioMs: 500 });
});

test('a short code starts nothing, and a wrong one ends stopped', async () => {
  const { radio, ana, rui } = telefones();
  await ana.serHost();
  await rui.ligar(' 12 ');
  expect(rui.estado().papel).toBeNull();
  await durante(15_000, rui.ligar('123'));
  expect(rui.linhas()).toEqual(['parado', 'erroGuest', 'guestProcura', 'escreveCodigo']);
  expect([rui.estado().situacao, radio.atividade('rui').fios]).toEqual(['parado', 0]);
});

test('a search that is stopped is no failure, and a screen left while the phone asks starts nothing', async () => {
  const { radio, ana, rui } = telefones();
  rui.ligar('1234');
  await durante(1000);
  rui.parar();
  ana.serHost();
  // Leaving comes before the permission answer is handled, so that answer must start no host.
  ana.largar();
  await durante(20_000);
  expect(rui.linhas()).toEqual(['parado', 'guestProcura']);
  expect([radio.atividade('ana').fios, radio.atividade('rui').fios]).toEqual([0, 0]);
});
