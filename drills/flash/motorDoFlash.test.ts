/*
 * Plays whole Flash runs between simulated phones and checks what the coach, the targets, the
 * phones' databases and the server's history hold afterwards. `campo` carries the clock, radio,
 * network and server, and is built anew for each test. `salaBle` and `salaOnline` fill a room,
 * coach first; a test then sets the athletes' reactions, starts a run and moves the clock with
 * `passar`. A reaction is read when a light comes, so a change holds from the next light on.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ESCOLHAS_INICIAIS } from '../sala/regras';
import { type Campo, criarCampo } from './campo.apoio';

/**
 * The helpers read this when they are called, since `salaOnline` puts another field here in the
 * middle of a test.
 */
let campo: Campo;
beforeEach(async () => {
  campo = await criarCampo();
});
afterEach(() => campo.fechar());

type Jogador = Awaited<ReturnType<Campo['jogador']>>;
const BLE = { ligacao: 'offline' } as const;
const passar = (ms: number) => campo.relogio.correr(ms);
const fase = ({ motor }: Jogador) => motor.ler().fase;
const acesos = (alvos: Jogador[]) => alvos.filter(({ motor }) => motor.ler().luz);
const guardados = (quem: Jogador) => quem.ler('SELECT drill, pontos, acertos, erros FROM resultados ORDER BY rowid');
const anotados = (quem: Jogador) =>
  quem.ler('SELECT sequence AS n, reactionTimeMs AS ms FROM offline_results ORDER BY rowid');

/**
 * Asks the server, not the phone, so a run that is only in the local database doesn't show. Each
 * run comes out as successes, misses and average time.
 */
async function historico({ app, auth, fazer }: Jogador) {
  const { sessions } = await fazer(() => app.api.apiFlashSessions(auth.token));
  const runs = [];
  for (const { room_id } of sessions) runs.push(...(await fazer(() => app.api.apiFlashRuns(auth.token, room_id))).runs);
  return runs.map((run) => [run.successes, run.misses, run.avg_time_to_target_ms]);
}

async function salaBle(...nomes: string[]) {
  const ana = await campo.jogador('ana');
  await ana.criar({ ...BLE, cores: { baseColor: '#3B82F6', targetColor: '#FFFFFF' } });
  const alvos: Jogador[] = [];
  for (const nome of nomes) {
    const alvo = await campo.jogador(nome);
    campo.radio.definir(nome, { atrasoMs: 10 });
    // The code goes in with a space on either side, so the room is joined only if `entrar` copes
    // with them.
    await alvo.entrar(` ${ana.motor.ler().sala?.code} `, BLE);
    alvos.push(alvo);
  }
  await passar(500);
  // The cast promises two targets whatever the names. With one name the third element is
  // undefined, so such a test must not take it.
  return [ana, ...alvos] as [Jogador, Jogador, Jogador];
}

/** A coach and one target, who hear the server's own channel. */
async function salaOnline(diferente: Parameters<Campo['jogador']>[1] = {}) {
  // The field from `beforeEach` has to be closed here: `afterEach` sees only the one that replaces
  // it.
  await campo.fechar();
  campo = await criarCampo({ comCanal: true });
  const [ana, alvo] = [await campo.jogador('ana', diferente), await campo.jogador('alvo')];
  await ana.criar();
  await alvo.entrar(ana.motor.ler().sala?.code);
  await passar(1000);
  return [ana, alvo] as const;
}

test('over Bluetooth the finished runs reach the history as the coach saw them, and an abandoned one is nowhere', async () => {
  const [ana, um, dois] = await salaBle('um', 'dois');
  expect(um.motor.ler()).toMatchObject({ fase: 'target-lobby', sala: { params: { baseColor: '#3B82F6' } } });
  dois.reacaoMs = 500;
  // The two targets share the four lights evenly: two taps of 400 ms and two of 500 ms give the
  // 450 expected below.
  await ana.iniciar({ valor: '4', nivel: 10 });
  await passar(6000);
  expect([fase(ana), fase(um), acesos([um, dois])]).toEqual(['host-summary', 'target-running', []]);

  // One target times out by itself and the other is tapped just in time, counted from its first frame.
  await ana.fazer(ana.motor.novaRun);
  um.reacaoMs = null;
  // The light comes at 0, is seen at 20 and its tap is handled at 615. A timeout counted from the
  // arrival would end at 600 and make this a miss; from the first frame it ends at 620.
  dois.reacaoMs = 590;
  await ana.iniciar({ paragem: 'duration', valor: '3', comTimeout: true, timeout: '600', nivel: 7 });
  await passar(3200);
  expect(await guardados(ana)).toEqual([
    { drill: 'flash', pontos: 450, acertos: 4, erros: 0 },
    { drill: 'flash-timeout', pontos: 5_099_410, acertos: 1, erros: 1 },
  ]);
  expect(ana.motor.perdiaARun()).toBe(false);

  await ana.fazer(ana.motor.novaRun);
  await ana.iniciar({ comTimeout: true, timeout: '600' });
  await passar(5000);
  expect([ana.motor.perdiaARun(), await historico(ana)]).toEqual([true, []]);
  await ana.fazer(ana.motor.sair);
  await passar(10_000);
  expect([ana, um, dois].map(fase)).toEqual(['idle', 'target-done', 'target-done']);
  expect([await guardados(ana), await ana.ler('SELECT id FROM offline_runs')].map((l) => l.length)).toEqual([2, 2]);
  // Four reactions from the first run and two from the second; the abandoned run adds none.
  expect(await campo.servico.db.all('SELECT id FROM reacoes')).toHaveLength(6);
  expect(await historico(ana)).toEqual([
    [4, 0, 450],
    [1, 1, 590],
  ]);
});

test('a target that is out of reach is a miss, and its late report is not recorded', async () => {
  const [ana, um] = await salaBle('um');
  // 300 ms is inside the timeout of 500, so the target itself reports a hit for light 1. The null
  // expected below shows that the miss declared by the command phone stands.
  um.reacaoMs = 300;
  campo.radio.definir('um', { atrasoMs: 5000 });
  await ana.iniciar({ valor: '2', comTimeout: true, timeout: '500' });
  await passar(10_400);
  campo.radio.definir('um', {});
  await passar(15_000);
  expect(await anotados(ana)).toEqual([
    { n: 1, ms: null },
    { n: 2, ms: 300 },
  ]);
});

test('without a timeout a run outlives a lost light and a lost report, and a slow athlete keeps the whole time', async () => {
  const [ana, um] = await salaBle('um');
  campo.radio.definir('um', { cortado: true });
  await ana.iniciar({ valor: '3' });
  await passar(4000);
  campo.radio.definir('um', {});
  await passar(2200);
  campo.radio.definir('um', { cortado: true });
  await passar(4000);
  // One light seen and nothing recorded: a repeat of light 1 got through and was tapped, but its
  // report did not arrive.
  expect([um.luzes.length, await anotados(ana), um.motor.ler().erro]).toEqual([1, [], expect.stringMatching(/^BLE/)]);

  um.reacaoMs = 7000;
  campo.radio.definir('um', {});
  await passar(25_000);
  // Three lights for three sequences: a repeat of light 1 was answered with the kept report of 400
  // ms instead of lighting again, and repeats during the 7000 ms left the onset alone. Lighting
  // also cleared the error.
  expect([fase(ana), um.luzes.length, um.motor.ler().erro]).toEqual(['host-summary', 3, null]);
  expect(await anotados(ana)).toEqual([400, 7000, 7000].map((ms, i) => ({ n: i + 1, ms })));
});

test("the code of the other drill's room is told, online and over Bluetooth", async () => {
  const ana = await campo.jogador('ana');
  // A second engine on ana's phone, for the other drill. Its room's code is what the Flash target
  // tries.
  const sala = (await import('../sala/motorDaSala')).criarMotorDaSala(ana.ambiente);
  const um = await campo.jogador('um');
  for (const [ligacao, diz] of [
    ['online', /sala de reação/],
    ['offline', /código é deste drill/],
  ] as const) {
    await ana.fazer(() => sala.criar({ ...ESCOLHAS_INICIAIS, ligacao }));
    await um.entrar(sala.ler().sala?.code, { ligacao });
    await passar(11_000);
    expect(um.motor.ler().erro).toMatch(diz);
    await ana.fazer(sala.sair);
  }
});

test('back after 4 s the coach finds another target lit; after longer, the run is paused until she resumes', async () => {
  const [ana, ...alvos] = await salaBle('um', 'dois');
  const depoisDe = async (passo: () => unknown) => {
    await ana.fazer(passo);
    await passar(200);
    return [fase(ana), acesos(alvos).map((alvo) => alvos.indexOf(alvo))];
  };
  for (const alvo of alvos) alvo.reacaoMs = null;
  await ana.iniciar();
  await passar(200);
  const primeiro = alvos.findIndex(({ luzes }) => luzes.length > 0);
  // The absence is passed in, not waited for on the clock. 4000 ms is still within the limit, so
  // the other target lights at once; 4001 is over it and pauses.
  expect(await depoisDe(() => ana.motor.regressou(4000))).toEqual(['host-running', [1 - primeiro]]);
  expect(await depoisDe(() => ana.motor.regressou(4001))).toEqual(['host-paused', []]);
  expect(await depoisDe(ana.motor.retomar)).toEqual(['host-running', [primeiro]]);
  // A dropped light doesn't use up its number: two lights on the first target and one on the other
  // are all sequence 1.
  expect(alvos.flatMap(({ luzes }) => luzes.map(({ sequence }) => sequence))).toEqual([1, 1, 1]);
});

test('a target that comes back lights again, with a new onset, only when nothing else would end the wait', async () => {
  const [ana, um] = await salaBle('um');
  const regressar = () => um.fazer(() => um.motor.regressou(3000));
  um.reacaoMs = null;
  await ana.iniciar({ valor: '1' });
  await passar(3000);
  // An interrupted touch darkens the pad without a report, so the light is still owed and the
  // return lights it again.
  await um.fazer(() => um.motor.tocou(um.agora(), true));
  um.reacaoMs = 250;
  await regressar();
  await passar(1000);
  await regressar();
  // The 250 ms count from the second lighting, though the first was 3 s earlier. The second return
  // finds nothing left to report and lights nothing.
  expect([um.luzes.length, await anotados(ana)]).toEqual([2, [{ n: 1, ms: 250 }]]);

  um.reacaoMs = null;
  await ana.fazer(ana.motor.novaRun);
  await ana.iniciar({ valor: '1', comTimeout: true, timeout: '2000' });
  await passar(500);
  await regressar();
  await passar(8000);
  // The return darkened the pad and stopped the target's own timeout, so no report comes. After
  // 8.5 s the run still waits; 2 s later the command phone has declared the miss.
  expect([fase(ana), acesos([um])]).toEqual(['host-running', []]);
  await passar(2000);
  expect(ana.motor.ler().runs.at(-1)?.summary.misses).toBe(1);
});

test('with the smallest frames the room still ends after its last light, and its end is out whole', async () => {
  const ana = await campo.jogador('ana');
  const um = await campo.jogador('um');
  for (const nome of ['ana', 'um']) campo.radio.definir(nome, { mtu: 23, atrasoMs: 10 });
  await ana.criar(BLE);
  await um.entrar(ana.motor.ler().sala?.code, BLE);
  await passar(2000);
  um.reacaoMs = null;
  await ana.iniciar();
  // The end is sent close behind the light. If it overtook the light, the target would light after
  // `target-done` and stay lit, since a light that names it counts even then.
  await ana.fazer(ana.motor.sair);
  await passar(2000);
  expect([um.luzes.length, fase(um), acesos([um])]).toEqual([1, 'target-done', []]);
});

test('a way in that fails says why and leaves no room behind', async () => {
  const semNada = await campo.jogador('ana', { tempoReal: null, pedirPermissoesBle: async () => false });
  // A step that fails still resolves and leaves its reason in `erro`; a rejection would fail the
  // test here.
  const erro = async (quem: Jogador, passo: Promise<unknown>) => passo.then(() => quem.motor.ler().erro);
  expect(await erro(semNada, semNada.criar())).toMatch(/^Indisponível nesta build/);
  expect(await erro(semNada, semNada.criar(BLE))).toBe('Sem permissões de Bluetooth.');
  expect(await erro(semNada, semNada.entrar(' 123 '))).toBe('Código inválido.');

  const rui = await campo.jogador('rui');
  expect(await erro(rui, rui.entrar('4321'))).toMatch(/^Não há nenhuma sala com este código\.\nSala por Bluetooth/);
  expect(await erro(rui, rui.entrar('4321', BLE))).toBe('Sala não encontrada por BLE');
  campo.radio.definir('rui', { desligado: true });
  expect(await erro(rui, rui.criar(BLE))).toMatch(/Bluetooth/);
  expect([fase(rui), campo.radio.atividade('rui').fios]).toEqual(['idle', 0]);
  for (const quem of [semNada, rui]) expect(await quem.ler('SELECT id FROM offline_rooms')).toEqual([]);
  expect(await campo.servico.db.all('SELECT id FROM salas')).toEqual([]);
});

test('a run that ends without network comes into the history with the next sync, though the coach has left', async () => {
  const [ana] = await salaOnline();
  await ana.iniciar({ paragem: 'duration', valor: '3' });
  await passar(1500);
  campo.rede.definir(ana.processo, { cortado: 1 });
  await passar(3000);
  expect(fase(ana)).toBe('host-summary');
  // Closed while still offline. `finishRun` noted the run's end on the phone before its first
  // request, so the sync can still deliver it.
  await ana.fazer(ana.motor.fechar);
  campo.rede.definir(ana.processo);
  await ana.fazer(ana.app.sync.runSyncNow);
  expect(await historico(ana)).toEqual([[1, 0, 400]]);
});

test('a timed run goes on though the phone wrongly says that it has no network, and a return pauses it also after its light was dropped with the link', async () => {
  let dizer = (_comRede: boolean) => {};
  // Catches the engine's listener in `dizer`, so the test can claim a lost network while
  // `campo.rede` still works.
  const aoMudarRede = (ouvir: typeof dizer) => {
    dizer = ouvir;
    return () => {};
  };
  const [ana] = await salaOnline({ aoMudarRede });
  await ana.iniciar({ valor: '3', comTimeout: true, timeout: '1000', nivel: 10 });
  for (const comRede of [true, false, false]) await ana.fazer(() => dizer(comRede));
  await passar(10_000);
  expect(ana.motor.ler().runs).toMatchObject([{ summary: { successes: 3, misses: 0 } }]);

  await ana.fazer(ana.motor.novaRun);
  await ana.iniciar({ comTimeout: true, timeout: '1000' });
  campo.rede.definir(ana.processo, { cortado: 1 });
  ana.cortarCanal();
  await passar(8000);
  await ana.fazer(() => ana.motor.regressou(8000));
  campo.rede.definir(ana.processo);
  // The link is back for a whole minute, yet the counts stay at 0: only `retomar` may light the
  // next target.
  await passar(60_000);
  expect([fase(ana), ana.motor.ler().aoVivo]).toEqual(['host-paused', { successes: 0, misses: 0, alvo: null }]);
  await ana.fazer(ana.motor.retomar);
  await passar(1000);
  expect(ana.motor.ler().aoVivo).toMatchObject({ successes: 1, misses: 0 });
});

test('no target stays lit when the coach leaves a run while the server still waits for her', async () => {
  const [ana, alvo] = await salaOnline();
  alvo.reacaoMs = null;
  await ana.iniciar();
  ana.cortarCanal();
  await passar(1000);
  expect(acesos([alvo])).toEqual([alvo]);
  await ana.fazer(ana.motor.sair);
  await passar(1000);
  // It is `target-running`, not `target-done`, because the server hasn't ended the room. The dark
  // comes from abandoning the run; without a timeout the target would not go dark by itself.
  expect([fase(alvo), acesos([alvo])]).toEqual(['target-running', []]);
});
