/*
 * Plays whole rooms, over Bluetooth or through the server, and checks whom the command phone still
 * counts when targets die, leave, fall out of reach or come late. Each test builds its own field
 * in the shared `campo`, which is closed after it, and moves time by hand. The expectations read
 * the state of the motors, except in the last test, which drives `criarPresentes` alone.
 */
import { afterEach, expect, test } from 'vitest';
import { criarOuvintes } from '@/ble/criarOuvintes';
import { type Campo, criarCampo } from '../flash/campo.apoio';
import { criarPresentes } from './criarPresentes';
import type { OuvirChegadas } from './mensagens';

let campo: Campo;
afterEach(() => campo.fechar());

type Jogador = Awaited<ReturnType<Campo['jogador']>>;
type Ligacao = 'online' | 'offline';
const passar = (ms: number) => campo.relogio.correr(ms);
const acesos = (alvos: readonly Jogador[]) => alvos.filter(({ motor }) => motor.ler().luz);
/**
 * The targets that this phone's own motor lists; asked of the command phone, it is the count under
 * test.
 */
const presentes = ({ motor }: Jogador) => motor.ler().alvos.length;
const entrar = (alvo: Jogador, ana: Jogador, ligacao: Ligacao) => alvo.entrar(ana.motor.ler().sala?.code, { ligacao });

/** Ana's room, with targets on accounts of their own or on one that they share. */
async function sala(ligacao: Ligacao, nomes: readonly string[], conta?: number) {
  const ana = await campo.jogador('ana');
  await ana.criar({ ligacao });
  const alvos: Jogador[] = [];
  for (const nome of nomes) {
    const alvo = await campo.jogador(nome, { conta });
    await entrar(alvo, ana, ligacao);
    alvos.push(alvo);
  }
  // The greetings need time to arrive. A test starts only once every target is counted.
  await passar(1000);
  expect(presentes(ana)).toBe(nomes.length);
  return { ana, alvos };
}

test.each(['online', 'offline'] as const)(
  '%s: a run of 25 outlives a target that dies while it is lit, and the next one lights who comes late',
  async (ligacao) => {
    campo = await criarCampo({ comCanal: ligacao === 'online' });
    const doClube = await campo.servico.registar('clube', 'treinador_gr');
    const { ana, alvos } = await sala(ligacao, ['um', 'dois', 'tres'], doClube);
    await ana.iniciar({ valor: '25', nivel: 15 });
    await passar(9000);
    // Nobody touches from here on, so a light stays up and its target can be killed while it is
    // lit.
    for (const alvo of alvos) alvo.reacaoMs = null;
    await passar(3000);
    const [morto] = acesos(alvos);
    await morto?.morrer();
    const vivos = alvos.filter((alvo) => alvo !== morto);
    await passar(20_000);
    // The light has moved from the dead target to one that lives.
    expect(acesos(vivos)).toHaveLength(1);

    // A target whose athlete is slow doesn't count as gone: it says that it is lit.
    await passar(60_000);
    expect([acesos(vivos).length, presentes(ana)]).toEqual([1, 2]);
    for (const alvo of vivos) {
      alvo.reacaoMs = 400;
      await alvo.fazer(() => alvo.motor.tocou(alvo.agora()));
    }
    await passar(60_000);
    // The death costs the run nothing: it still reaches its 25 successes, without a miss.
    expect(ana.motor.ler()).toMatchObject({ fase: 'host-summary', runs: [{ summary: { successes: 25, misses: 0 } }] });
    await ana.fazer(ana.motor.novaRun);
    expect(presentes(ana)).toBe(2);

    await ana.iniciar({ valor: '12', nivel: 15 });
    await passar(2000);
    // Joins two seconds into the run, and must still get more than one of its lights.
    const novo = await campo.jogador('novo', { conta: doClube });
    await entrar(novo, ana, ligacao);
    await passar(60_000);
    expect([novo.luzes.length > 1, ana.motor.ler().runs.length]).toEqual([true, 2]);
  },
);

test('over Bluetooth who presses "Sair" is gone at once, and the last target is never dropped', async () => {
  campo = await criarCampo();
  const { ana, alvos } = await sala('offline', ['um', 'dois']);
  for (const alvo of alvos) alvo.reacaoMs = null;
  await ana.iniciar({ valor: '2', nivel: 15 });
  await passar(500);
  const [primeiro] = acesos(alvos) as [Jogador];
  const [ultimo] = alvos.filter((alvo) => alvo !== primeiro) as [Jogador];
  await primeiro.fazer(primeiro.motor.sair);
  await passar(200);
  // 200 ms are enough for the count to fall to one and for the light to be on the other target.
  expect([presentes(ana), acesos([ultimo]).length]).toEqual([1, 1]);

  // Out of reach, the last target counts as gone too, but its light waits for it.
  campo.radio.definir(ultimo === alvos[0] ? 'um' : 'dois', { cortado: true });
  await passar(30_000);
  // Nobody is counted any more, and yet the run neither ends nor gives up its light.
  expect([presentes(ana), ana.motor.ler().fase]).toEqual([0, 'host-running']);
  ultimo.reacaoMs = 400;
  campo.radio.definir(ultimo === alvos[0] ? 'um' : 'dois');
  await passar(10_000);
  await ultimo.fazer(() => ultimo.motor.tocou(ultimo.agora()));
  await passar(10_000);
  // Back in reach, the target is counted again, and its touch lets the run of two finish.
  expect([presentes(ana), ana.motor.ler().runs.length]).toEqual([1, 1]);
});

test.each(['online', 'offline'] as const)(
  '%s: with a timeout, a dead target is out for good after two misses in a row that the command phone declares',
  async (ligacao) => {
    campo = await criarCampo({ comCanal: ligacao === 'online' });
    const { ana, alvos } = await sala(ligacao, ['um', 'dois'], await campo.servico.registar('clube', 'treinador_gr'));
    // Dies before the run but is still counted, so it is given lights until its second miss drops
    // it. Misses use up stimuli too: 2 and 18 successes make the 20 asked for.
    await alvos[0]?.morrer();
    await ana.iniciar({ valor: '20', comTimeout: true, timeout: '500', nivel: 15 });
    await passar(60_000);
    expect(ana.motor.ler()).toMatchObject({ alvos: { length: 1 }, runs: [{ summary: { misses: 2, successes: 18 } }] });
  },
);

test('a report brings a target back that two declared misses had dropped', async () => {
  campo = await criarCampo();
  const { ana, alvos } = await sala('offline', ['um', 'dois']);
  // A delay of 12 s is far beyond the timeout of 500 ms, so misses are declared before this
  // target's reports can arrive. It is out at 21 s and counted again by 28 s, having been lit
  // twice.
  campo.radio.definir('um', { atrasoMs: 12_000 });
  await ana.iniciar({ valor: '30', comTimeout: true, timeout: '500', nivel: 15 });
  await passar(21_000);
  expect(presentes(ana)).toBe(1);
  await passar(7000);
  expect([presentes(ana), alvos[0]?.luzes.length]).toEqual([2, 2]);
});

test('online an account is gone 15 s after it left the channel, but nobody while the command phone is out of it', async () => {
  campo = await criarCampo({ comCanal: true });
  const { ana, alvos } = await sala('online', ['um', 'dois']);
  const [um, dois] = alvos as [Jogador, Jogador];
  await um.fazer(um.motor.sair);
  // One second short of the limit the account still counts; at 16 s it doesn't.
  await passar(14_000);
  expect(presentes(ana)).toBe(2);
  await passar(2000);
  expect(presentes(ana)).toBe(1);

  campo.rede.definir(ana.processo, { cortado: 1 });
  ana.cortarCanal();
  dois.cortarCanal();
  // Longer than the 15 s, with `dois` out of the channel too. It stays counted, because the
  // command phone, itself cut off, can't tell who left.
  await passar(25_000);
  expect(presentes(ana)).toBe(1);
  campo.rede.definir(ana.processo);
  await passar(60_000);
  expect([presentes(ana), ana.motor.ler().ligacao]).toEqual([1, 'ligado']);
  await entrar(um, ana, 'online');
  await passar(1000);
  expect(presentes(ana)).toBe(2);
});

test('an account that greets again just before its 15 s are over has time to come into the channel', async () => {
  campo = await criarCampo();
  const { on, emit } = criarOuvintes();
  // Hears only what this test emits; the field is here for its clock.
  const presentes = criarPresentes(on as OuvirChegadas, { proprio: 'ana', mudou: () => {} });
  const saudar = () => emit('ParticipantJoined', { device_id: 'um', user_id: 1 });
  saudar();
  presentes.noCanal([]);
  await passar(14_900);
  saudar();
  // Now 15.2 s after the first greeting but only 0.3 s after the second. The account is still
  // there only if the second one gave it a new wait.
  await passar(300);
  presentes.noCanal([1]);
  // Once it is in the channel, no wait is left to run out.
  await passar(20_000);
  expect(presentes.outros()).toEqual(['um']);
});
