/*
 * Plays whole rooms of the reaction drill in a simulated gym, with several phones, a radio and a
 * server on one clock, which `passar` runs on. A new gym is built before each test and closed
 * after it, so rooms and stored rows don't carry over. Tests act through a player's `motor`, then
 * compare its state, the lights recorded in `luzes`, the phone's database and the server's.
 * Players answer lights by themselves after `reacaoMs`, unless a test sets that to null.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { buildOfflineSchedule } from './buildOfflineSchedule';
import { ESCOLHAS_INICIAIS, type Escolhas } from './regras';
import { criarGinasio, type Ginasio } from './salas.apoio';

let ginasio: Ginasio;
beforeEach(async () => {
  ginasio = await criarGinasio();
});
afterEach(() => ginasio.fechar());

type Jogador = Awaited<ReturnType<Ginasio['jogador']>>;
const BLE = { ligacao: 'offline' } as const;
const passar = (ms: number) => ginasio.relogio.correr(ms);
const guardados = (quem: Jogador) => quem.ler('SELECT levelId, pontos, acertos FROM resultados');
/**
 * One pair for each athlete, in ranking order: best time and number of reactions. Names are left
 * out, so the different reaction times show who is who.
 */
const totais = ({ motor }: Jogador) => motor.ler().classificacao.map((c) => [c.bestReactionMs, c.totalReactions]);
const noServidor = async () =>
  (await ginasio.servico.db.all<{ ms: number }>('SELECT reaction_time_ms AS ms FROM reacoes ORDER BY ms')).map(
    ({ ms }) => ms,
  );

/**
 * Opens a Bluetooth room hosted by ana, who reacts after 200 ms, and lets the named guests in one
 * by one. They react after 300 ms, 400 ms and so on. The last half second gives the delayed
 * messages time to arrive.
 */
async function salaBle(escolhas: Partial<Escolhas>, ...nomes: string[]) {
  const ana = await ginasio.jogador('ana');
  await ana.criar({ ...BLE, ...escolhas });
  const convidados: Jogador[] = [];
  for (const nome of nomes) {
    const convidado = await ginasio.jogador(nome);
    convidado.reacaoMs = 300 + 100 * convidados.length;
    ginasio.radio.definir(nome, { atrasoMs: 10 });
    await convidado.entrar(ana.motor.ler().sala?.code, BLE);
    convidados.push(convidado);
  }
  await passar(500);
  return [ana, ...convidados] as [Jogador, Jogador, Jogador];
}

test('over Bluetooth the phones light in turn, agree on the ranking, and the room goes up when the host leaves', async () => {
  const todos = await salaBle(
    { nivel: 7, valor: '6', cores: { baseColor: '#3B82F6', targetColor: '#FFFFFF' } },
    'rui',
    'eva',
  );
  const [ana, rui, eva] = todos;
  expect(ana.motor.ler().deviceIds).toHaveLength(3);
  expect(rui.motor.ler()).toMatchObject({ fase: 'lobby', sala: { params: { baseColor: '#3B82F6' } } });

  await ana.fazer(ana.motor.comecar);
  await passar(12_000);
  const luzes = todos.flatMap((quem) => quem.luzes).sort((a, b) => a.em - b.em);
  expect(luzes.map(({ sequence }) => sequence)).toEqual([0, 1, 2, 3, 4, 5]);
  // Lights are 1100 ms apart at this level, so taking `sequence * 1100` off each leaves the start
  // as that phone saw it. The spread shows how far the phones disagree: under 5 ms, despite a
  // radio delay of 10 ms.
  const inicios = luzes.map(({ sequence, em }) => em - sequence * 1100);
  expect(Math.max(...inicios) - Math.min(...inicios)).toBeLessThan(5);
  for (const quem of todos) {
    expect(quem.motor.ler().fase).toBe('finished');
    expect(totais(quem)).toEqual([
      [200, 2],
      [300, 2],
      [400, 2],
    ]);
    expect(await guardados(quem)).toEqual([{ levelId: '7', pontos: quem.reacaoMs, acertos: 2 }]);
  }

  // Ten seconds after the end the server still has nothing; the 3 × 2 reactions go up once the
  // host leaves.
  await passar(10_000);
  expect(await noServidor()).toEqual([]);
  await ana.fazer(ana.motor.sair);
  await passar(10_000);
  expect(await noServidor()).toEqual([200, 200, 300, 300, 400, 400]);
  const participantes = await ginasio.servico.db.all('SELECT user_id AS id FROM participantes ORDER BY rowid');
  expect(participantes).toEqual([ana, rui, eva].map(({ auth }) => ({ id: auth.user.id })));
});

test('a guest whose link breaks plays on, and each of its results counts once when the link is back', async () => {
  const [ana, rui] = await salaBle({ valor: '8' }, 'rui');
  // The link breaks when the host has the guest's first result and the guest doesn't know it yet.
  const deixarDeOuvir = ana.motor.ouvir(() => {
    // The host's ranking shows a best of 300 as soon as rui's first result is counted. The
    // listener removes itself before cutting the link, or later changes would cut it again after
    // the test has restored it.
    if (!totais(ana).some(([melhor]) => melhor === 300)) return;
    deixarDeOuvir();
    ginasio.radio.definir('rui', { cortado: true });
  });
  await ana.fazer(ana.motor.comecar);
  await passar(18_000);
  expect(rui.motor.ler()).toMatchObject({ fase: 'running', ligacao: 'a-religar' });
  expect(totais(ana)).toEqual([
    [200, 4],
    [300, 1],
  ]);

  ginasio.radio.definir('rui', {});
  await passar(15_000);
  for (const quem of [ana, rui])
    expect(totais(quem)).toEqual([
      [200, 4],
      [300, 4],
    ]);
  // Rui may send the unconfirmed result again along with the three newer ones; 4 + 4 rows show
  // that the host stored it once.
  expect(await ana.ler('SELECT count(*) AS n FROM offline_results')).toEqual([{ n: 8 }]);
  expect(await guardados(rui)).toMatchObject([{ acertos: 4 }]);
});

test('a guest that never hears of the end finishes 8 s after the last stimulus, by the clock of the host', async () => {
  const [ana, rui] = await salaBle({ valor: '2' }, 'rui');
  await ana.fazer(ana.motor.comecar);
  await passar(500);
  ginasio.radio.definir('rui', { cortado: true });
  // Rui still runs after 11.1 s and has finished by 11.7 s, so 8 s of waiting put the last
  // stimulus about 3.1 to 3.7 s after the start. One of the two turns was his.
  await passar(10_600);
  expect(rui.motor.ler().fase).toBe('running');
  await passar(600);
  expect(rui.motor.ler().fase).toBe('finished');
  expect(await guardados(rui)).toMatchObject([{ acertos: 1 }]);
});

// `cortado` breaks the link, so rui has to connect again; with `perda: 1` the link stays up and
// only the frames are lost.
test.each([{ cortado: true }, { perda: 1 }])(
  'a guest that misses the start by %o still gets its turns, each once',
  async (falha) => {
    const [ana, rui, eva] = await salaBle({ valor: '9' }, 'rui', 'eva');
    ginasio.radio.definir('rui', falha);
    // The frames of the schedule are out before "RoomStarted": from then on a link that only lost frames works again.
    const { notifyTx } = ana.ambiente.aparelho.getOrvelBleModule() ?? {};
    Object.assign(ana.ambiente.aparelho.getOrvelBleModule() ?? {}, {
      notifyTx(base64: string) {
        // The loss ends just before the frame with the start goes out, so rui hears that the room
        // has started but has no schedule to play.
        if ('perda' in falha && atob(base64).includes('RoomStarted')) ginasio.radio.definir('rui', {});
        return notifyTx?.(base64);
      },
    });
    await ana.fazer(ana.motor.comecar);
    await passar(500);
    ginasio.radio.definir('rui', {});
    await passar(30_000);
    // Nine turns for three phones: a fourth light on one of them would be a turn played twice.
    expect([ana, rui, eva].map(({ luzes }) => luzes.length)).toEqual([3, 3, 3]);
    expect(totais(ana).map(([, total]) => total)).toEqual([3, 3, 3]);
  },
);

test('nobody is left waiting for a Bluetooth host that has finished or left', async () => {
  const [ana, rui] = await salaBle({}, 'rui');
  await ana.fazer(ana.motor.sair);
  await passar(500);
  expect(rui.motor.ler().fase).toBe('finished');

  await rui.fazer(rui.motor.sair);
  await ana.criar({ ...BLE, valor: '1' });
  await ana.fazer(ana.motor.comecar);
  await passar(10_000);
  await rui.entrar(ana.motor.ler().sala?.code, BLE);
  await passar(500);
  expect(rui.motor.ler().fase).toBe('finished');
});

/** A real link takes a frame at a time: a message as long as it may be is on its way for seconds. */
function aoRitmoDoAr({ ambiente }: Jogador): void {
  const modulo = ambiente.aparelho.getOrvelBleModule();
  const notifyTx = modulo?.notifyTx;
  // The module's own `notifyTx` was read above, so the wrapper calls that and not itself. Using
  // this twice on one player would wrap the wrapper and hold each frame for 20 ms.
  Object.assign(modulo ?? {}, {
    async notifyTx(base64: string) {
      await new Promise((passou) => setTimeout(passou, 10));
      await notifyTx?.(base64);
    },
  });
}

test('a schedule too long for one message lights to its end; an early end lights nothing more', async () => {
  const ana = await ginasio.jogador('ana');
  const rui = await ginasio.jogador('rui');
  ginasio.radio.definir('rui', { mtu: 23 });
  await ana.criar({ ...BLE, valor: '70' });
  await rui.entrar(ana.motor.ler().sala?.code, BLE);
  aoRitmoDoAr(ana);
  await ana.fazer(ana.motor.comecar);
  await passar(175_000);
  expect([ana, rui].map(({ luzes, motor }) => [luzes.length, motor.ler().fase])).toEqual([
    [35, 'finished'],
    [35, 'finished'],
  ]);

  await ana.fazer(ana.motor.sair);
  await ana.criar(BLE);
  // Start and end are asked for together. The count stays at the 35 lights of the room before, and
  // `[{}]` demands exactly one stored result, the earlier one.
  await ana.fazer(() => Promise.all([ana.motor.comecar(), ana.motor.terminar()]));
  await passar(30_000);
  expect([ana.motor.ler().fase, ana.luzes.length, await guardados(ana)]).toMatchObject(['finished', 35, [{}]]);
});

test.each([3500, 3666])(
  'a link that breaks for a moment after %i ms costs the other phones no light, and all end with one ranking',
  async (ms) => {
    const ana = await ginasio.jogador('ana');
    await ana.criar({ ...BLE, nivel: 11, valor: '16' });
    const convidados: Jogador[] = [];
    for (const nome of ['rui', 'eva', 'gil']) {
      const convidado = await ginasio.jogador(nome);
      convidado.reacaoMs = 220 + 30 * convidados.length;
      ginasio.radio.definir(nome, { mtu: 23, atrasoMs: 5 });
      await convidado.entrar(ana.motor.ler().sala?.code, BLE);
      convidados.push(convidado);
    }
    aoRitmoDoAr(ana);
    await passar(500);
    await ana.fazer(ana.motor.comecar);
    await passar(ms);
    // Nothing in the test restores the link: eva has to get back by herself, and her 4 of the 16
    // reactions must still reach all four rankings.
    ginasio.radio.cortar('eva');
    await passar(40_000);
    for (const quem of [ana, ...convidados]) {
      expect(totais(quem)).toEqual([
        [200, 4],
        [220, 4],
        [250, 4],
        [280, 4],
      ]);
    }
  },
);

test('a room of eight with old phones lights every turn from the first one on', async () => {
  const todos = [await ginasio.jogador('ana')] as [Jogador, ...Jogador[]];
  const [ana] = todos;
  await ana.criar({ ...BLE, nivel: 9, valor: '30' });
  for (let i = 1; i < 8; i++) {
    const convidado = await ginasio.jogador(`convidado ${i}`);
    ginasio.radio.definir(convidado.nome, { mtu: 23 });
    await convidado.entrar(ana.motor.ler().sala?.code, BLE);
    todos.push(convidado);
  }
  aoRitmoDoAr(ana);
  await passar(500);
  await ana.fazer(ana.motor.comecar);
  await passar(40_000);
  // Comparing the sorted list with 0 to 29 catches both a lost turn and one that two phones lit.
  const luzes = todos.flatMap((quem) => quem.luzes.map(({ sequence }) => sequence));
  expect(luzes.sort((a, b) => a - b)).toEqual(Array.from({ length: 30 }, (_, i) => i));
});

test('whoever taps without pause has no reactions, and is told why the light stays', async () => {
  const ana = await ginasio.jogador('ana');
  ana.reacaoMs = null;
  await ana.criar({ ...BLE, valor: '10' });
  // A tap every 90 ms leaves less than the 250 ms of rest that `criarJuiz` asks for, and each
  // refused tap starts that wait anew, so no light is answered.
  const tocar = () => {
    ana.motor.tocou();
    setTimeout(tocar, 90);
  };
  await ana.fazer(tocar);
  const avisados = new Set<unknown>();
  ana.motor.ouvir(() => avisados.add(ana.motor.ler().apressado?.sequence));
  await ana.fazer(ana.motor.comecar);
  await passar(30_000);
  expect(ana.motor.ler()).toMatchObject({ fase: 'finished', classificacao: [] });
  // Ten lights bring ten different sequences; `undefined`, for no warning, is the eleventh value.
  expect(avisados.size).toBe(11);
  expect([ana.luzes.length, await guardados(ana)]).toEqual([10, []]);
});

test('a room stores its result for the current athlete, and for nobody while none is chosen', async () => {
  const ana = await ginasio.jogador('ana');
  // With `atleta` left out the room takes the current athlete, if there is one; null means nobody.
  // `guardados` counts the rows of all runs so far, so the last [1, 1] also shows that the earlier
  // runs stored none.
  const jogar = async (atleta?: null) => {
    ana.luzes.length = 0;
    await ana.criar({ ...BLE, valor: '1', atleta });
    await ana.fazer(ana.motor.comecar);
    await passar(10_000);
    const { classificacao } = ana.motor.ler();
    await ana.fazer(ana.motor.sair);
    return [classificacao.length, (await guardados(ana)).length];
  };
  expect(await jogar()).toEqual([1, 0]);
  await ana.fazer(() => ana.app.store.escolherAtletaAtual(ana.atleta.id));
  expect(await jogar(null)).toEqual([1, 0]);
  expect(await jogar()).toEqual([1, 1]);
});

test('what fails on the way in is told, and leaves no room behind and nothing on the air', async () => {
  const semNada = await ginasio.jogador('rui', { pedirPermissoesBle: async () => false, tempoReal: null });
  const ana = await ginasio.jogador('ana');
  // An attempt that fails still resolves, with the reason in `erro`. The phone must also be idle,
  // no longer busy, and without a room in its database.
  const falha = async (quem: Jogador, tentativa: Promise<void>, diz: RegExp) => {
    await tentativa;
    expect(quem.motor.ler()).toMatchObject({ fase: 'idle', ocupado: false, erro: expect.stringMatching(diz) });
    expect(await quem.ler('SELECT id FROM offline_rooms')).toEqual([]);
  };
  await falha(semNada, semNada.criar(BLE), /Sem permissões de Bluetooth/);
  await falha(semNada, semNada.criar({}), /build de preview/);
  await falha(ana, ana.entrar(' 123 '), /Código inválido/);
  await falha(ana, ana.entrar('123456'), /nenhuma sala com este código/);
  // A code of four digits belongs to Bluetooth and one of six to the server, so a code typed in
  // the wrong mode brings a hint to change the mode.
  await falha(ana, ana.entrar('1234'), /escolhe «Offline \(Bluetooth\)»/);
  await falha(ana, ana.entrar('1234', BLE), /^Sala não encontrada por BLE$/);
  await falha(ana, ana.entrar('123456', BLE), /Sala não encontrada.*\n.*escolhe «Online»/);
  ginasio.radio.definir('ana', { desligado: true });
  await falha(ana, ana.criar(BLE), /./);
  expect(await ginasio.servico.db.all('SELECT id FROM salas')).toEqual([]);
  expect(ginasio.radio.atividade('ana')).toMatchObject({ anuncia: null, procura: false, ligacoes: 0 });
});

/** Gives a phone in an online room a schedule of its own, whose first stimulus is 1 s ahead. */
async function agendar(quem: Jogador, rounds: number) {
  const [telefone] = await quem.ler<{ value: string }>("SELECT value FROM settings WHERE key = 'deviceId'");
  const serverNowMs = await quem.fazer(quem.agora);
  const pedido = { syncMode: 'single_random', difficultyLevel: 1, params: { rounds }, serverNowMs, leadMs: 1000 };
  await quem.ouvirDoCanal('EventsScheduled', {
    events: buildOfflineSchedule({ ...pedido, deviceIds: [telefone?.value ?? ''] }),
  });
}

test('a schedule that comes before the clock estimate is armed after it, and the return to the app darkens the phone', async () => {
  const ana = await ginasio.jogador('ana');
  ana.reacaoMs = null;
  // Not awaited, because the test has to step in when the room is there and the clock estimate
  // isn't. The loop below moves time on in steps of 10 ms to catch that moment.
  await ana.fazer(() => void ana.motor.criar(ESCOLHAS_INICIAIS));
  while (!ana.motor.ler().sala) await passar(10);
  await agendar(ana, 3);
  await ana.ouvirDoCanal('RoomStarted');
  expect(ana.motor.ler().fase).toBe('idle');
  await passar(1200);
  expect(ana.motor.ler()).toMatchObject({ fase: 'running', estimulo: { sequence: 0 } });

  // The stimulus has been up for some 200 ms at most, so a touch dated 900 ms back came before it
  // and must not put it out.
  await ana.fazer(() => ana.motor.tocou(ana.agora() - 900));
  expect(ana.motor.ler().estimulo).not.toBeNull();
  await ana.fazer(() => ana.motor.regressou(4001));
  await ana.fazer(() => ana.motor.tocou());
  expect(ana.motor.ler()).toMatchObject({ estimulo: null, ausenciaMs: 4001, classificacao: [] });
  await passar(2200);
  expect(ana.motor.ler()).toMatchObject({ estimulo: { sequence: 1 }, ausenciaMs: null });
});

test('a guest in the lobby that hears a reaction, and gets no schedule soon after, is told that the others play', async () => {
  const [ana, rui] = [await ginasio.jogador('ana'), await ginasio.jogador('rui')];
  await ana.criar({});
  await rui.entrar(ana.motor.ler().sala?.code);
  // Another participant's reaction is the sign that play goes on. After 2 s a schedule may still
  // come; by 4 s `semVez` is set.
  await rui.ouvirDoCanal('ResultRecorded', { participant_id: 999, reaction_time_ms: 300, correct: true });
  await passar(2000);
  expect(rui.motor.ler()).toMatchObject({ fase: 'lobby', semVez: false });
  await passar(2000);
  expect(rui.motor.ler()).toMatchObject({ fase: 'lobby', semVez: true });
});

test('an online phone that never hears of the end finishes by itself and saves its result', async () => {
  const [ana, rui] = [await ginasio.jogador('ana'), await ginasio.jogador('rui')];
  await ana.criar({ valor: '2' });
  await rui.entrar(ana.motor.ler().sala?.code);
  await agendar(rui, 2);
  await passar(11_000);
  expect(rui.motor.ler().fase).toBe('running');
  await passar(600);
  expect([rui.motor.ler().fase, await guardados(rui)]).toMatchObject(['finished', [{ acertos: 2 }]]);
});

test('results that the server could not take go when the wait ends, or in the next room after a new sign-in', async () => {
  const { servico } = ginasio;
  const { responder } = servico;
  let estado = 503;
  // While `estado` is 503, requests that end in /results fail with it. Setting it to 0 passes them
  // to the real `responder` again.
  servico.responder = async (pedido) =>
    estado && pedido.caminho.endsWith('/results') ? { estado, corpo: {}, conta: null } : responder(pedido);
  const ana = await ginasio.jogador('ana');
  await ana.criar({});
  await agendar(ana, 1);
  await passar(2000);
  estado = 0;
  await passar(2000);
  expect(await noServidor()).toEqual([200]);

  await servico.esquecerLogins();
  ana.reacaoMs = 250;
  ana.luzes.length = 0;
  await agendar(ana, 2);
  // With the sign-in forgotten, the two results of 250 ms don't get through in five minutes, nor
  // on leaving. They must stay in the phone's queue until a room opened after the new sign-in
  // sends them.
  await passar(300_000);
  await ana.fazer(ana.motor.sair);
  expect(await noServidor()).toEqual([200]);

  const auth = await servico.entrar(ana.auth.user.id);
  await ana.fazer(() => ana.app.login.comecarLogin(auth));
  await ana.criar({});
  await passar(1000);
  expect(await noServidor()).toEqual([200, 250, 250]);
});

test('the last pass of a room that was left does not erase what the next room has queued', async () => {
  const ana = await ginasio.jogador('ana');
  const { createKeyValueStorageAdapter } = await import('./createKeyValueStorageAdapter');
  const op = (id: string) => ({ id, endpoint: '/', method: 'POST', createdAt: 0, attempts: 0, nextAttemptAt: 0 });
  const ficou = await ana.fazer(async () => {
    const [antiga, nova] = [createKeyValueStorageAdapter(), createKeyValueStorageAdapter()];
    await ana.app.store.setSetting('orvelquane:offline-queue', '{"estragada');
    await antiga.save([...(await antiga.load()), op('a')]);
    await nova.save([...(await nova.load()), op('b')]);
    // `antiga` knows of a alone, so its empty list may remove only a. Storing the list as it
    // stands would wipe out b, which `nova` has added since.
    await antiga.save([]);
    return nova.load();
  });
  expect(ficou).toEqual([op('b')]);
});

test('a sync that is asked for during play waits for the end', async () => {
  const [ana] = await salaBle({ valor: '4' });
  const enviada = () => ginasio.servico.db.first("SELECT 1 FROM linhas WHERE dados LIKE '%Rita%'");
  await passar(5000);
  await ana.fazer(ana.motor.comecar);
  // The new athlete is what the sync would carry: absent from the server 10 s later, while the
  // play holds it back, and there after 20 s.
  await ana.fazer(() => ana.app.store.createAtleta({ nome: 'Rita', dataNascimento: '2000-01-01' }));
  await passar(10_000);
  expect(await enviada()).toBeNull();
  await passar(10_000);
  expect(await enviada()).not.toBeNull();
});

test('alone at the quickest level, whoever is slower than the lights reads that they come too late', async () => {
  const ana = await ginasio.jogador('ana');
  ana.reacaoMs = 300;
  await ana.criar({ ...BLE, nivel: 15, valor: '30' });
  const avisos: boolean[] = [];
  ana.motor.ouvir(() => {
    const { apressado, estimulo, tarde } = ana.motor.ler();
    // A touch 300 ms after a light finds the next one already up and is refused as late. That
    // happens to the answers to lights 0 to 28, hence 29 warnings. Light 29 has no successor, so
    // its answer counts, as the single reaction of 300 ms.
    if (apressado && apressado === estimulo) avisos.push(tarde);
  });
  await ana.fazer(ana.motor.comecar);
  await passar(15_000);
  expect([totais(ana), avisos]).toEqual([[[300, 1]], Array(29).fill(true)]);
});
