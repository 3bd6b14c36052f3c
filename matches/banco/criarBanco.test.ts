import { expect, test } from 'vitest';
import { ApiError, type DadosDaFicha, type DadosDoJogo } from '@/data/api';
import { criarBanco } from './criarBanco';
import { BANCO_VAZIO, type EstadoDoBanco } from './criarVista';
import { evento, fichaCom } from './ficha.apoio';
import { eventosVistos } from './fila';
import { comecouCedo, mostrador, pelosRegistos, podeTerSidoEnsaio, segundosDeJogo } from './relogio';

const MINUTO = 60_000;
const assentar = () => new Promise((resolve) => setImmediate(resolve));
const daApi = (status: number, corpo = {}) => new ApiError(`Erro ${status}`, status, corpo, true);
const com = (...ids: number[]) => fichaCom({ eventos: ids.map((id) => evento(id)) });

/** An open bench whose requests wait until the test answers them. */
function abrir(ficha = com()) {
  const pedidos = new Map<string, (resposta: unknown) => void>();
  const pedir = (nome: string) =>
    new Promise<DadosDaFicha>((resolve, reject) => {
      pedidos.set(nome, (resposta) => (resposta instanceof Error ? reject(resposta) : resolve(resposta as never)));
    });
  const telefone = {
    agora: 0,
    cheio: false,
    login: true,
    guardado: BANCO_VAZIO as EstadoDoBanco,
    alarme: () => {},
    minuto: () => {},
  };
  const recusas: string[][] = [];
  let cops = 0;
  const banco = criarBanco(
    { ...BANCO_VAZIO, ficha },
    {
      async guardar(estado) {
        await null;
        if (telefone.cheio) throw new Error('disk full');
        telefone.guardado = estado;
      },
      servidor: async () =>
        telefone.login
          ? {
              ficha: () => pedir('ficha'),
              fechar: () => pedir('fechar'),
              enviar: (o) => pedir(o.op === 'apagar' ? `apagar ${o.eventoId}` : o.cop),
            }
          : null,
      agora: () => telefone.agora,
      novoCop: () => `op-${++cops}`,
      daquiA(ms, fazer) {
        const qual = ms === MINUTO ? 'minuto' : 'alarme';
        telefone[qual] = fazer;
        return () => Object.assign(telefone, { [qual]: () => {} });
      },
    },
  );
  return {
    banco,
    telefone,
    recusas,
    fechar: banco.abrir((mensagens) => recusas.push(mensagens)),
    async aEspera() {
      await assentar();
      return [...pedidos.keys()];
    },
    async responder(nome: string, resposta: unknown) {
      await assentar();
      const dar = pedidos.get(nome);
      if (!dar) throw new Error(`Nobody asked for ${nome}.`);
      pedidos.delete(nome);
      dar(resposta);
      await assentar();
    },
    vistos: () => eventosVistos(banco.ver().ficha?.eventos ?? [], banco.ver().fila).map((e) => e.client_op_id),
  };
}

test.each([
  ['no network', new ApiError('Sem ligação'), 'rede'],
  ['a server failure', daApi(503), 'rede'],
  ['too many requests', daApi(429), 'rede'],
  ["a proxy's refusal", new ApiError('Erro 403', 403, {}), 'rede'],
  ['an empty success', {}, 'rede'],
  ['a refusal of access', daApi(403, { modulo: 'registo' }), 'recusa'],
])('%s stops the run and keeps every record for the next', async (_caso, resposta, tipo) => {
  const { banco, telefone, responder, aEspera, vistos, recusas } = abrir();
  banco.registar('golo', 0);
  banco.registar('golo', 0);
  await responder('op-1', resposta);
  expect(banco.ver().entrave?.tipo).toBe(tipo);
  expect([await aEspera(), vistos(), telefone.guardado.fila.length, recusas]).toEqual([[], ['op-1', 'op-2'], 2, []]);

  telefone.alarme();
  await responder('op-1', com(1));
  await responder('op-2', com(1, 2));
  expect(banco.ver()).toMatchObject({ fila: [], entrave: null });
});

test('whoever has lost access keeps what was recorded, but not what was undone', async () => {
  const { banco, responder, recusas } = abrir();
  const [semRede, semAcesso] = [new ApiError('Sem ligação'), daApi(403, { modulo: 'registo' })];
  banco.registar('golo', 0);
  banco.registar('golo', 0);
  await responder('op-1', semRede);
  banco.desfazer(evento(1));
  await responder('op-1', semRede);
  void banco.carregar();
  await responder('ficha', semAcesso);
  await responder('op-1', semAcesso);
  await responder('op-2', semAcesso);
  expect([banco.ver().fila, recusas]).toMatchObject([[{ cop: 'op-2' }], []]);
});

test('refused records go and are told once; a refused delete shows its record again', async () => {
  const { banco, responder, vistos, recusas, telefone } = abrir(com(7));
  banco.registar('golo', 0);
  banco.registar('golo', 0);
  banco.desfazer(evento(7));
  await responder('op-1', daApi(422));
  await responder('op-2', com(7, 2));
  await responder('apagar 7', daApi(403));
  expect([vistos(), recusas, telefone.guardado.fila]).toEqual([['op-7', 'op-2'], [['Erro 422', 'Erro 403']], []]);
});

test('a run skips what is undone before its turn, and deletes what is undone on its way', async () => {
  const { banco, responder, aEspera, vistos, telefone } = abrir();
  banco.registar('golo', 0);
  banco.registar('golo', 0);
  expect(await aEspera()).toEqual(['op-1']);
  expect(telefone.guardado.fila).toMatchObject([{ fase: 'tentada' }, { cop: 'op-2' }]);
  banco.desfazer(evento(2));
  banco.desfazer(evento(1));
  expect(vistos()).toEqual([]);
  await responder('op-1', com(1));
  expect([await aEspera(), vistos()]).toEqual([['apagar 1'], []]);
});

test('of a deleted game one message is left, and nothing more to record', async () => {
  const { banco, responder, aEspera, recusas, telefone } = abrir();
  banco.registar('golo', 0);
  banco.registar('golo', 0);
  await responder('op-1', daApi(404));
  await responder('ficha', daApi(404, { message: 'Este jogo já não existe.' }));
  expect(banco.ver()).toMatchObject({ ficha: null, entrave: { tipo: 'semJogo' } });
  telefone.alarme();
  expect([await aEspera(), recusas, telefone.guardado.fila]).toEqual([[], [], []]);
});

test('a record that names somebody who is gone is refused alone', async () => {
  const { banco, responder, vistos, recusas } = abrir();
  banco.registar('golo', 0);
  banco.registar('golo', 0);
  await responder('op-1', daApi(404));
  await responder('ficha', com());
  await responder('op-2', com(2));
  expect([vistos(), banco.ver().fila, recusas]).toEqual([['op-2'], [], [['Erro 404']]]);
});

test('a record whose answer was lost no longer waits once a load brings it', async () => {
  const { banco, responder, vistos } = abrir();
  banco.registar('golo', 0);
  banco.registar('golo', 0);
  await responder('op-1', new ApiError('Sem ligação'));
  void banco.carregar();
  await responder('ficha', com(1));
  expect([vistos(), banco.ver().fila]).toMatchObject([['op-1', 'op-2'], [{ cop: 'op-2' }]]);
});

test.each([null, undefined])(
  'of two records made elsewhere, with the id %s, the one that was tapped is undone',
  async (id) => {
    const eventos = [7, 8].map((n) => evento(n, { client_op_id: id }));
    const { banco, aEspera } = abrir(fichaCom({ eventos }));
    banco.desfazer(eventos[1] as (typeof eventos)[1]);
    expect(await aEspera()).toEqual(['apagar 8']);
  },
);

test('a delete of what is gone already is done, also when the new load fails', async () => {
  const { banco, responder, vistos, recusas } = abrir(com(7));
  banco.desfazer(evento(7));
  await responder('apagar 7', daApi(404));
  await responder('ficha', new ApiError('Sem ligação'));
  expect([vistos(), banco.ver().fila, recusas]).toEqual([[], [], []]);
});

test('neither a late load nor a late closing takes a record off the bench', async () => {
  const { banco, responder, aEspera, vistos } = abrir();
  void banco.carregar();
  banco.registar('golo', 0);
  await responder('op-1', com(1));
  await responder('ficha', com());
  expect(vistos()).toEqual(['op-1']);

  banco.andar();
  void banco.fechar(90);
  banco.registar('golo', 0);
  expect(await aEspera()).toEqual(['fechar']);
  await responder('fechar', com(1));
  await responder('op-2', com(1, 2));
  expect([vistos(), banco.ver().relogio.desde]).toEqual([['op-1', 'op-2'], null]);
});

test('a sheet that was closed elsewhere stops the clock at that moment, and only once', async () => {
  const { banco, telefone, responder } = abrir(com(7));
  const jogo = { id: 1, ficha_fechada_em: '1970-01-01T01:30:00Z' } as DadosDoJogo;
  banco.andar();
  telefone.agora = 86_400_000;
  void banco.carregar();
  await responder('ficha', fichaCom({ jogo }));
  expect(banco.ver().relogio).toMatchObject({ parte: 1, desde: null, acumulado: 90 * 60_000 });

  banco.andar();
  void banco.carregar();
  await responder('ficha', fichaCom({ jogo }));
  expect(banco.ver().relogio.desde).toBe(telefone.agora);
});

test.each([
  ['a clock left running two days before begins anew', 2 * 24 * 60, true, '00:00'],
  ['a clock that was stopped a day before waits to be asked about', 24 * 60, false, '10:00'],
])('without a record, %s', async (_caso, depois, aAndar, esperado) => {
  const { banco, telefone } = abrir();
  banco.andar();
  telefone.agora = 10 * MINUTO;
  if (!aAndar) banco.pausar();
  telefone.agora += depois * MINUTO;
  void banco.carregar();
  expect(mostrador(segundosDeJogo(banco.ver().relogio, telefone.agora, 90))).toBe(esperado);
  banco.andar();
  telefone.agora += MINUTO;
  banco.registar('golo_sofrido', 0);
  expect(banco.ver().fila).toMatchObject([{ dados: { minuto: esperado === '00:00' ? 1 : 11 } }]);
  banco.comecarDeNovo();
  expect(segundosDeJogo(banco.ver().relogio, telefone.agora, 90)).toBe(0);
});

test.each([
  ['in the first half', 30, 1, 35],
  ["in the first half's added time", 47, 1, 52],
  ['in the second half', 63, 2, 68],
])('a clock begins at the latest record of another phone: %s', (_caso, minuto, parte, esperado) => {
  const { banco, telefone } = abrir(fichaCom({ eventos: [evento(7, { minuto })] }));
  banco.andar();
  telefone.agora = 4.5 * MINUTO;
  banco.registar('golo_sofrido', 0);
  expect(banco.ver()).toMatchObject({ relogio: { parte }, fila: [{ dados: { minuto: esperado } }] });
});

test.each([
  [1, 1, true],
  [42, 1, false],
  [1, 12, false],
])('a match whose halves have run for %i and %i minutes may have been a try: %s', (primeira, segunda, ensaio) => {
  const { banco, telefone } = abrir();
  banco.andar();
  telefone.agora = primeira * MINUTO;
  banco.segundaParte();
  banco.andar();
  telefone.agora += segunda * MINUTO;
  banco.pausar();
  expect(podeTerSidoEnsaio(banco.ver().relogio, telefone.agora + 20 * MINUTO)).toBe(ensaio);
});

test.each([
  ['changes', 'substituicao', false, [52, 52, 52]],
  ['changes that are undone then', 'substituicao', true, [41]],
  ['a goal', 'golo_sofrido', false, [52, 40, 41]],
] as const)(
  'a second half begins at its minute after a break with the clock running on, and comes after %s of then',
  (_c, tipo, desfeitas, minutos) => {
    const { banco, telefone } = abrir(fichaCom({ duracao: 80 }));
    banco.andar();
    telefone.agora = 51.5 * MINUTO;
    banco.registar(tipo, 0, 'Alice', 'Berta');
    banco.segundaParte();
    banco.registar('substituicao', 0, 'Carla', 'Diana');
    banco.andar();
    expect(mostrador(segundosDeJogo(banco.ver().relogio, telefone.agora, 80))).toBe('40:00');
    if (desfeitas) for (const { cop } of banco.ver().fila) banco.desfazer({ client_op_id: cop });
    telefone.agora += MINUTO / 2;
    banco.registar('golo_sofrido', 0);
    expect(banco.ver().fila.map((o) => o.op === 'criar' && o.dados.minuto)).toEqual(minutos);
  },
);

test('a second half can begin at its minute also after changes that another phone, still in the first, told of the break', async () => {
  const { banco, telefone, responder } = abrir(fichaCom({ duracao: 80 }));
  banco.andar();
  telefone.agora = 42 * MINUTO;
  banco.segundaParte();
  void banco.carregar();
  await responder('ficha', fichaCom({ duracao: 80, eventos: [evento(7, { tipo: 'substituicao', minuto: 52 })] }));
  telefone.agora = 53 * MINUTO;
  expect(comecouCedo(pelosRegistos(banco.ver().relogio, 52, 80), 52, 80)).toBe(true);
  banco.comecarSegundaDeNovo();
  expect(mostrador(segundosDeJogo(banco.ver().relogio, telefone.agora, 80))).toBe('40:00');
  banco.registar('golo_sofrido', 0);
  expect(banco.ver().fila).toMatchObject([{ dados: { minuto: 52 } }]);
});

test('a goal of the second half comes after the change of goalkeeper that another phone, still in the first, told of the break', async () => {
  const { banco, telefone, responder } = abrir(fichaCom({ duracao: 80 }));
  banco.andar();
  telefone.agora = 42 * MINUTO;
  banco.segundaParte();
  void banco.carregar();
  await responder('ficha', fichaCom({ duracao: 80, eventos: [evento(7, { tipo: 'substituicao', minuto: 46 })] }));
  telefone.agora = 53 * MINUTO;
  banco.andar();
  expect(mostrador(segundosDeJogo(banco.ver().relogio, telefone.agora, 80))).toBe('40:00');
  telefone.agora = 55.5 * MINUTO;
  banco.registar('golo_sofrido', 0);
  expect(banco.ver().fila).toMatchObject([{ dados: { minuto: 46 } }]);
});

test('a phone whose clock has never run follows the latest record, and no minute is beyond the longest match', async () => {
  const { banco, telefone } = abrir(fichaCom({ eventos: [evento(7, { minuto: 30 })] }));
  banco.registar('golo_sofrido', -1);
  banco.andar();
  telefone.agora = 500 * MINUTO;
  banco.registar('golo_sofrido', 0);
  expect(banco.ver().fila).toMatchObject([{ dados: { minuto: 29 } }, { dados: { minuto: 150 } }]);
});

test('a failed write is told until it succeeds; nothing goes without a session or once the bench is closed', async () => {
  const { banco, telefone, aEspera, fechar } = abrir();
  Object.assign(telefone, { cheio: true, login: false });
  banco.registar('golo', 0);
  expect([await aEspera(), banco.ver().porGuardar]).toEqual([[], true]);
  telefone.cheio = false;
  telefone.alarme();
  expect([await aEspera(), banco.ver().porGuardar, telefone.guardado.fila.length]).toEqual([[], false, 1]);

  telefone.login = true;
  fechar();
  banco.insistir();
  expect(await aEspera()).toEqual([]);
});

test('with nothing to send, an open bench fetches what another phone has recorded', async () => {
  const { banco, telefone, responder, vistos, aEspera, fechar } = abrir();
  void banco.carregar();
  await responder('ficha', com());
  telefone.alarme();
  await responder('ficha', com(7));
  expect([vistos(), await aEspera()]).toEqual([['op-7'], []]);
  fechar();
  telefone.alarme();
  expect(await aEspera()).toEqual([]);
});

test.each([
  ['the answer', ({ banco }) => banco.assistir('B'), ['Alice B']],
  ['no answer', ({ banco }) => banco.assistir(null), ['Alice null']],
  ['the next goal', ({ banco }) => banco.corrigirMarcador() || banco.marcar(0, 'Berta'), ['Alice null', 'Berta null']],
  ['another record', ({ banco }) => banco.registar('golo_sofrido', 0), ['Alice null', 'null null']],
  ['the undo of an earlier one', ({ banco }) => banco.desfazer(evento(7)), ['Alice null']],
  ['the end of the app', () => {}, ['Alice null']],
] satisfies [string, (aberto: ReturnType<typeof abrir>) => void, string[]][])(
  'a goal that has its scorer outlasts %s, at its own minute',
  async (_caso, sair, esperado) => {
    const aberto = abrir(com(7));
    const { banco, telefone } = aberto;
    telefone.login = false;
    banco.andar();
    telefone.agora = 12.5 * 60_000;
    banco.marcar(-1, 'Alice');
    telefone.agora = 20 * 60_000;
    sair(aberto);
    await assentar();
    const dados = telefone.guardado.fila.flatMap((o) => (o.op === 'criar' ? [o.dados] : []));
    expect(dados.map(({ atleta_id, atleta2_id }) => `${atleta_id} ${atleta2_id}`)).toEqual(esperado);
    expect(dados[0]?.minuto).toBe(12);
  },
);

test.each([
  ['its question has stood for a minute', ({ telefone }) => telefone.minuto()],
  ['the app leaves the front', ({ banco }) => banco.soltarGolo()],
  ['the clock is stopped', ({ banco }) => banco.pausar()],
] satisfies [string, (aberto: ReturnType<typeof abrir>) => void][])(
  'a goal goes up without its assist once %s, and gets it when it is told',
  async (_caso, sair) => {
    const aberto = abrir();
    const { banco, aEspera, responder, vistos } = aberto;
    banco.marcar(0, 'Alice');
    expect([vistos(), await aEspera()]).toEqual([['op-1'], []]);
    sair(aberto);
    expect([vistos(), await aEspera()]).toEqual([['op-1'], ['op-1']]);
    banco.assistir('Berta');
    await responder('op-1', fichaCom({ eventos: [evento(1, { atleta_id: 'Alice' })] }));
    expect(await aEspera()).toEqual(['op-2']);
    expect(eventosVistos(banco.ver().ficha?.eventos ?? [], banco.ver().fila)).toMatchObject([{ atleta2_id: 'Berta' }]);
  },
);

test.each([
  ['before the goal has gone up', false, 30_000, 1, ['Berta 12']],
  ['after it', true, 30_000, 0, ['Berta 11']],
  ['and left open for a minute, is that of the next goal', false, 90_000, 0, ['Alice 11', 'Berta 13']],
])('who scored, asked again %s', async (_caso, enviado, espera, acerto, esperado) => {
  const { banco, telefone, responder, vistos } = abrir();
  banco.andar();
  telefone.agora = 10.9 * MINUTO;
  banco.marcar(0, 'Alice');
  if (enviado) {
    banco.soltarGolo();
    await responder('op-1', fichaCom({ eventos: [evento(1, { atleta_id: 'Alice', minuto: 11 })] }));
  }
  telefone.agora += 30_000;
  expect(banco.corrigirMarcador()).toBe(true);
  expect(vistos()).toEqual(['op-1']);
  telefone.agora += espera;
  if (espera > MINUTO) telefone.minuto();
  banco.marcar(acerto, 'Berta');
  const { ficha, fila } = banco.ver();
  expect(eventosVistos(ficha?.eventos ?? [], fila).map((e) => `${e.atleta_id} ${e.minuto}`)).toEqual(esperado);
});

test.each([
  ['at once', true],
  ['while its scorer is being put right', false],
])("a goal that %s turns out to be another phone's is followed by another one", async (_caso, sabido) => {
  const doOutro = fichaCom({ eventos: [evento(7, { atleta_id: 'Alice', minuto: 1, de_outro: true })] });
  const { banco, responder, vistos } = abrir(sabido ? doOutro : com());
  banco.marcar(0, 'Alice');
  expect(banco.corrigirMarcador()).toBe(!sabido);
  void banco.carregar();
  await responder('ficha', doOutro);
  expect([vistos(), banco.ver().repetidos.length]).toEqual([['op-7'], 1]);
  banco.marcar(0, 'Alice');
  expect([vistos().length, banco.ver().repetidos]).toEqual([2, []]);
});

test.each([
  ['no network', new ApiError('Sem ligação')],
  ['no session', null],
])('with %s a length waits like a record, and counts meanwhile', async (_caso, falha) => {
  const { banco, telefone, responder, aEspera } = abrir(fichaCom({ duracao: null }));
  telefone.login = !!falha;
  const curta = expect(banco.definirDuracao(8)).rejects.toThrow(/10.*150/);
  if (falha) await responder('op-1', falha);
  await curta;

  void banco.definirDuracao(60);
  if (falha) for (const _vez of ['asked', 'queued']) await responder('op-2', falha);
  await assentar();
  banco.segundaParte();
  banco.andar();
  telefone.agora = 60_000;
  banco.registar('golo_sofrido', 0);
  telefone.login = true;
  if (falha) await responder('op-2', falha);
  telefone.alarme();
  expect(await aEspera()).toEqual(['op-2']);
  await responder('op-2', fichaCom({ duracao: 60 }));
  expect(telefone.guardado.fila).toMatchObject([{ dados: { minuto: 31 } }]);
});

test('a length that the server refuses is told, and never kept', async () => {
  const { banco, responder } = abrir(fichaCom({ duracao: null }));
  const pedido = banco.definirDuracao(60);
  await Promise.all([responder('op-1', daApi(403)), expect(pedido).rejects.toThrow('Erro 403')]);
  expect(banco.ver().fila).toEqual([]);
});

test.each([
  ['on show here for two minutes is followed by another one', true, 2],
  ['fetched two minutes before a screen shows it is still the same', false, 1],
])("another phone's goal that was %s", async (_caso, aVista, golos) => {
  const { banco, telefone, responder, vistos, fechar } = abrir();
  if (!aVista) fechar();
  void banco.carregar();
  await responder('ficha', fichaCom({ eventos: [evento(7, { tipo: 'golo_sofrido', de_outro: true })] }));
  telefone.agora = 2 * MINUTO;
  banco.abrir(() => {});
  banco.registar('golo_sofrido', 0);
  expect(vistos()).toHaveLength(golos);
});

test('what another phone has told already counts once at once, and is undone although it changes its name meanwhile', async () => {
  const cartao = { tipo: 'amarelo', atleta_id: 'ema' } as const;
  const { banco, responder, vistos, aEspera } = abrir(
    fichaCom({ eventos: [evento(7, { ...cartao, de_outro: true })] }),
  );
  banco.registar('amarelo', 2, 'ema');
  expect(vistos()).toEqual(['op-7']);
  const [visto = evento(7)] = banco.ver().ficha?.eventos ?? [];
  await responder('op-1', fichaCom({ eventos: [evento(7, { ...cartao, client_op_id: 'op-1' })] }));
  // The same player gets a second card at once, for protesting.
  banco.registar('amarelo', 2, 'ema');
  expect(vistos()).toEqual(['op-1', 'op-2']);
  await responder('op-2', fichaCom({ eventos: [evento(7, { ...cartao, client_op_id: 'op-1' }), evento(2, cartao)] }));
  banco.desfazer(visto);
  expect([vistos(), await aEspera()]).toEqual([['op-2'], ['apagar 7']]);
});
