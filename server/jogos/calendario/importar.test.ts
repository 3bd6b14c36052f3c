import { expect, onTestFinished, test, vi } from 'vitest';
import type { apiJogos, DadosDaFicha, JogoDoCalendario, PreVisualizacaoDoCalendario } from '@/data/api';
import { escreverPdf } from '../../amostra/escreverPdf';
import { jogoNovo } from '../jogos.apoio';

const CALENDARIO = `Competição: Distrital
Escalão: Sub-13
Época: 2040/2041
Jornada 1
1; 2040-09-20; 10:30; Ribeira; Vale; Campo da Ribeira
2; 2040-09-20; 10:30; Dunas; Pinhal;
Jornada 2
3; 2040-09-27; ; Dunas; Ribeira;`;

function emFormulario(bytes: Uint8Array): FormData {
  const formulario = new FormData();
  formulario.set('ficheiro', new Blob([new Uint8Array(bytes)], { type: 'application/pdf' }), 'calendario.pdf');
  return formulario;
}

async function importacao() {
  const mundo = await jogoNovo();
  const { ana, equipa } = mundo;
  const ler = (corpo: object) =>
    ana.pedir<PreVisualizacaoDoCalendario>('POST', `${equipa}/calendario/pre-visualizar`, corpo);

  /** Reads a text and chooses Ribeira in it. */
  async function escolher(texto: string) {
    const { token, clubes, clube_sugerido } = (await ler({ texto })).corpo;
    const escolha = { token, clube_externo_id: Object.keys(clubes).find((chave) => clubes[chave] === 'Ribeira') };
    const { corpo } = await ana.pedir<{ jogos: JogoDoCalendario[] }>('POST', `${equipa}/calendario/clube`, escolha);
    const jaImportados = corpo.jogos.filter((jogo) => jogo.ja_importado).map(({ numero }) => numero);
    async function importar(...excluir: number[]) {
      const a_mao = jaImportados.filter((numero) => !excluir.includes(numero));
      return (await ana.pedir('POST', `${equipa}/calendario/importar`, { ...escolha, excluir, a_mao })).corpo;
    }
    return { escolha, importar, jogos: corpo.jogos, sugerido: clubes[clube_sugerido ?? ''] };
  }
  async function lista() {
    const { corpo } = await ana.pedir<Awaited<ReturnType<typeof apiJogos>>>('GET', `${equipa}/jogos`);
    return { clube: corpo.clube_externo_nome, jogos: corpo.jogos.filter(({ data }) => data >= '2040') };
  }
  return { ...mundo, ler, escolher, lista };
}

test('a changed calendar updates the ticked games, keeps their sheet and doubles none', async () => {
  const { ana, ids, escolher, lista } = await importacao();
  const primeira = await escolher(CALENDARIO);
  expect(primeira.jogos).toEqual([
    {
      numero: 1,
      jornada: 1,
      data: '2040-09-20',
      hora: '10:30',
      em_casa: true,
      adversario: 'Vale',
      ja_importado: false,
    },
    { numero: 3, jornada: 2, data: '2040-09-27', hora: null, em_casa: false, adversario: 'Dunas', ja_importado: false },
  ]);
  expect([primeira.sugerido, await lista()]).toEqual([undefined, { clube: null, jogos: [] }]);
  expect(await primeira.importar(3)).toEqual({ criados: 1, atualizados: 0 });
  expect(await primeira.importar(3)).toEqual({ criados: 0, atualizados: 1 });
  const soALinha = await escolher('1; 2040-09-20; 11:00; Ribeira; Vale; Campo da Ribeira');
  expect(soALinha.jogos, 'told without headings').toMatchObject([
    { jornada: 1, hora: '11:00', antes: { hora: '10:30' } },
  ]);
  const { clube, jogos } = await lista();
  expect([clube, jogos]).toMatchObject(['Ribeira', [{ competicao: 'Distrital', recinto: 'Campo da Ribeira' }]]);

  const jogo = `/jogos/${jogos[0]?.id}`;
  await ana.pedir('PUT', `${jogo}/convocatoria`, { atletas: [{ atleta_id: ids.enzo, estado: 'convocado' }] });
  await ana.pedir('POST', `${jogo}/eventos`, { tipo: 'golo', minuto: 5, atleta_id: ids.enzo, client_op_id: 'golo' });
  const mudado = CALENDARIO.replace('20; 10:30; Ribeira; Vale; Campo da Ribeira', '21; 16:00; Vale; Ribeira;');
  const segunda = await escolher(mudado.replace('Escalão: Sub-13', ''));
  const antes = { data: '2040-09-20', hora: '10:30', em_casa: true, recinto: 'Campo da Ribeira' };
  expect([segunda.sugerido, segunda.jogos]).toMatchObject([
    'Ribeira',
    [{ ja_importado: false, recinto: null, antes }, { ja_importado: false }],
  ]);
  expect(segunda.jogos[1]).not.toHaveProperty('antes');
  expect(await segunda.importar(1, 3)).toEqual({ criados: 0, atualizados: 0 });
  expect((await lista()).jogos).toMatchObject([{ data: '2040-09-20' }]);
  expect(await segunda.importar()).toEqual({ criados: 1, atualizados: 1 });
  expect((await ana.pedir('GET', `${jogo}/ficha`)).corpo).toMatchObject({
    jogo: { data: '2040-09-21', hora: '16:00', recinto: null, escalao: 'Sub-13', em_casa: false, golos_fora: 1 },
    convocatoria: [{ atleta_id: ids.enzo }],
    eventos: [{ tipo: 'golo' }],
  });
  // What the coach has filled in since stays, where the calendar has nothing.
  const { jogos: agora } = await lista();
  await ana.pedir('PATCH', `/jogos/${agora[1]?.id}`, { hora: '11:00' });
  expect((await escolher(mudado)).jogos).toMatchObject([{ ja_importado: true }, { ja_importado: true, hora: '11:00' }]);

  for (const outro of [CALENDARIO.replace('Distrital', 'Taça'), CALENDARIO.replace('2040/2041', '2041/2042')]) {
    expect(await (await escolher(outro)).importar()).toEqual({ criados: 2, atualizados: 0 });
  }
  const semTitulos = await escolher(CALENDARIO.slice(CALENDARIO.indexOf('Jornada')));
  await semTitulos.importar();
  expect(await semTitulos.importar()).toEqual({ criados: 0, atualizados: 2 });
});

test('a second phase under the same headings leaves the first one’s played games alone, and what changes finds its own', async () => {
  const { ana, escolher, lista } = await importacao();
  await (await escolher(CALENDARIO)).importar();
  for (const { id } of (await lista()).jogos)
    await ana.pedir('PATCH', `/jogos/${id}`, { golos_casa: 2, golos_fora: 1 });
  const segunda = await escolher(
    `${TITULOS}1; 2041-02-07; 10:30; Vale; Ribeira;\n3; 2040-11-14; 10:30; Ribeira; Vale;`,
  );
  expect(await segunda.importar()).toEqual({ criados: 2, atualizados: 0 });
  expect(await segunda.importar(), 'after a lost reply').toEqual({ criados: 0, atualizados: 2 });
  const primeira = await escolher(CALENDARIO);
  expect(primeira.jogos, 'read once more').toMatchObject([{ ja_importado: true }, { ja_importado: true }]);
  const aviso = await escolher(
    'Competição: Distrital\n1; 2041-04-20; 10:30; GD Vale; Ribeira;\n3; 2040-11-21; 10:30; Ribeira; Vale;',
  );
  expect(await aviso.importar()).toEqual({ criados: 0, atualizados: 2 });
  expect((await lista()).jogos).toMatchObject([
    { data: '2040-09-20', adversario: 'Vale', golos_casa: 2 },
    { data: '2040-09-27', adversario: 'Dunas', golos_casa: 2 },
    { data: '2040-11-21', adversario: 'Vale', golos_casa: null },
    { data: '2041-04-20', adversario: 'GD Vale', golos_casa: null },
  ]);
});

const TITULOS = CALENDARIO.slice(0, CALENDARIO.indexOf('Jornada'));
const PRIMEIRA = `1; 2040-09-20; 10:30; Ribeira; Vale;
2; 2040-09-27; 10:30; Dunas; Ribeira;
3; 2040-10-04; 10:30; Ribeira; Pinhal;`;
const DE_VOLTA = `1; 2041-02-07; 10:30; Vale; Ribeira;
2; 2041-02-14; 10:30; Ribeira; Dunas;
3; 2041-02-21; 10:30; Pinhal; Ribeira;`;

test.each<[porque: string, terceiro: object, segunda: string]>([
  ['nobody has typed a result', {}, DE_VOLTA],
  ['one was moved by hand, and played late', { data: '2041-01-10', golos_casa: 1, golos_fora: 0 }, DE_VOLTA],
  [
    'one is still to be played when the newly drawn phase begins',
    { data: '2041-02-20' },
    DE_VOLTA.replace('Pinhal', 'Lagoa').replace('Vale; Ribeira', 'Ribeira; Serra'),
  ],
  [
    'they are four clubs, and it begins after three weeks',
    {},
    DE_VOLTA.replace('2041-02-07', '2040-10-11')
      .replace('2041-02-14', '2040-10-18')
      .replace('2041-02-21', '2040-10-25'),
  ],
])('a second phase takes no game of the first: %s', async (_, terceiro, segunda) => {
  vi.setSystemTime('2040-12-28');
  onTestFinished(() => void vi.useRealTimers());
  const { ana, escolher, lista } = await importacao();
  await (await escolher(TITULOS + PRIMEIRA)).importar();
  await ana.pedir('PATCH', `/jogos/${(await lista()).jogos[2]?.id}`, terceiro);
  const { jogos: antes } = await lista();
  expect(await (await escolher(TITULOS + segunda)).importar()).toEqual({ criados: 3, atualizados: 0 });
  expect((await lista()).jogos).toEqual(expect.arrayContaining(antes));
});

const SORTEADA = `1; 2041-02-07; 10:30; Serra; Dunas;
2; 2041-02-07; 10:30; Vale; Ribeira;
5; 2041-02-14; 10:30; Ribeira; Dunas;`;

test.each([
  ['its games, under the competition alone', `Competição: Distrital\n${SORTEADA.replaceAll('10:30', '15:00')}`, 2],
  ['that of one round, in which others play too', SORTEADA.replaceAll('02-07', '02-08').replace(/\n5.*/, ''), 1],
  ['that of the first phase, still to be played', `${TITULOS}2; 2041-02-08; ; Dunas; Ribeira;`, 1],
])('after a newly drawn second phase a notice finds %s', async (_, aviso, atualizados) => {
  const { escolher, lista } = await importacao();
  for (const fase of [PRIMEIRA, SORTEADA]) await (await escolher(TITULOS + fase)).importar();
  expect(await (await escolher(aviso)).importar()).toEqual({ criados: 0, atualizados });
  const adversarios = (await lista()).jogos.map(({ adversario }) => adversario);
  expect(adversarios.sort()).toEqual(['Dunas', 'Dunas', 'Pinhal', 'Vale', 'Vale']);
});

const DA_TACA = CALENDARIO.replace('Distrital', 'Taça')
  .replace(/Jornada 2.*/s, '')
  .replace(/20(; 10:30;) Ribeira; Vale/, '25$1 Vale; Ribeira');

test.each([
  ['a changed game, however its clubs are written', '1; 2040-10-20; 11:00; GD RIBEIRA; GD vale;', 'Distrital'],
  ['a game of the other competition', '1; 2040-09-28; 11:00; Vale; Ribeira;', 'Taça'],
  ['a game that changes sides', '3; 2040-09-28; 11:00; Ribeira; Dunas;', 'Distrital'],
  ['a tournament with one game alike', '1; 2040-09-21; ; Ribeira; Pinhal;\n3; 2040-09-21; ; Dunas; Ribeira;', null],
  [
    'a tournament in which others play under that number',
    '1; 2040-09-21; ; Vale; Pinhal;\n4; 2040-09-21; ; Ribeira; Vale;',
    null,
  ],
  ['the next season', '1; 2041-09-20; 11:00; Ribeira; Vale;', null],
])('without headings, %s', async (_, linhas, competicao) => {
  const { escolher, ler } = await importacao();
  for (const calendario of [DA_TACA, CALENDARIO]) await (await escolher(calendario)).importar();
  expect((await ler({ texto: linhas })).corpo).toMatchObject({ competicao });
});

test('without headings, a second tournament takes no game from the first', async () => {
  const { escolher, lista } = await importacao();
  await (await escolher('1; 2040-09-20; 10:30; Ribeira; Vale;')).importar();
  const segundo = await escolher('1; 2040-10-21; 11:00; Ribeira; Lagoa;');
  expect(await segundo.importar()).toEqual({ criados: 1, atualizados: 0 });
  const { jogos } = await escolher('1; 2040-10-21; 11:00; Ribeira; Lagoa FC;');
  expect(jogos, 'a club that is now written otherwise').toMatchObject([{ ja_importado: true }]);
  const adiado = await escolher('1; 2040-09-27; 10:30; Ribeira; Vale;');
  expect(await adiado.importar()).toEqual({ criados: 0, atualizados: 1 });
  expect((await lista()).jogos).toMatchObject([
    { adversario: 'Vale', data: '2040-09-27' },
    { adversario: 'Lagoa', data: '2040-10-21' },
  ]);
});

test.each<[porque: string, linhas: string, feito?: object]>([
  [
    'its other game is against another club',
    '1; 2040-10-20; 11:00; Ribeira; Vale;\n2; 2040-10-21; 11:00; Ribeira; Dunas;',
  ],
  ['its other game is of other clubs', '1; 2040-10-20; 11:00; Ribeira; Vale;\n2; 2040-10-20; 11:00; Pinhal; Serra;'],
  ['the first was played', '1; 2040-10-20; 11:00; Ribeira; Vale;', { golos_casa: 3, golos_fora: 1 }],
  ['it is the same day, but later', '1; 2040-09-20; 15:00; Ribeira; Dunas;'],
])(
  'without headings, a game against the same club or on the same day is another one: %s',
  async (_, linhas, feito = {}) => {
    const { ana, escolher, lista } = await importacao();
    await (await escolher('1; 2040-09-20; 10:30; Ribeira; Vale;\n2; 2040-09-21; 10:30; Ribeira; Lagoa;')).importar();
    await ana.pedir('PATCH', `/jogos/${(await lista()).jogos[0]?.id}`, feito);
    const n = linhas.split('Ribeira').length - 1;
    const segundo = await escolher(linhas);
    expect(await segundo.importar()).toEqual({ criados: n, atualizados: 0 });
    expect(await segundo.importar(), 'after a lost reply').toEqual({ criados: 0, atualizados: n });
  },
);

test('the lines of what has changed find their games also after the coach has moved one and it was played', async () => {
  const { ana, escolher, lista } = await importacao();
  await (await escolher(CALENDARIO)).importar();
  const jogo = `/jogos/${(await lista()).jogos[0]?.id}`;
  for (const mudanca of [{ data: '2040-10-02' }, { golos_casa: 2, golos_fora: 1 }])
    await ana.pedir('PATCH', jogo, mudanca);
  // The second is put off for weeks, and to the other ground.
  const linhas = '1; 2040-10-02; 10:30; Ribeira; Vale;\n3; 2040-11-01; 15:00; Ribeira; Dunas;';
  expect(await (await escolher(linhas)).importar()).toEqual({ criados: 0, atualizados: 2 });
});

test.each(['', 'Competição: Distrital\n'])(
  'a calendar of "%s" that names no season leaves the last one’s games alone',
  async (titulo) => {
    const { escolher, lista } = await importacao();
    for (const dia of ['2040-05-30', '2040-11-07']) {
      const calendario = await escolher(`${titulo}1; ${dia}; 10:30; Ribeira; Vale;`);
      expect(await calendario.importar()).toEqual({ criados: 1, atualizados: 0 });
      expect(await calendario.importar()).toEqual({ criados: 0, atualizados: 1 });
    }
    expect((await lista()).jogos).toMatchObject([{ data: '2040-05-30' }, { data: '2040-11-07' }]);
  },
);

/** What the coach has changed of game 1, what its line in the calendar says now, and what an import changes by itself. */
const MUDADOS_DOS_DOIS_LADOS: [quem: string, treinador: object, linha: string, muda: object][] = [
  ['the coach, the day', { data: '2040-09-27' }, '20; 10:30; Ribeira; Vale; Campo da Ribeira', {}],
  ['the coach, the time', { hora: '11:00' }, '20; 10:30; Ribeira; Vale; Campo da Ribeira', {}],
  [
    'the coach the day, the calendar the ground',
    { data: '2040-09-27' },
    '20; 10:30; Ribeira; Vale; Campo do Vale',
    { recinto: 'Campo do Vale' },
  ],
  [
    'the coach the day, the calendar the old one’s time',
    { data: '2040-09-27' },
    '20; 16:00; Ribeira; Vale; Campo da Ribeira',
    {},
  ],
  ['both the day', { data: '2040-09-27' }, '21; 10:30; Ribeira; Vale; Campo da Ribeira', { data: '2040-09-21' }],
  ['both the time', { hora: '11:00' }, '20; 16:00; Ribeira; Vale; Campo da Ribeira', { hora: '16:00' }],
  ['both the same', { data: '2040-09-27' }, '27; 10:30; Ribeira; Vale; Campo da Ribeira', {}],
];

test.each(MUDADOS_DOS_DOIS_LADOS)('changed since the import by %s', async (_, treinador, linha, muda) => {
  const { ana, como, ids, escolher, lista, avisos } = await importacao();
  await como('ines');
  await (await escolher(CALENDARIO)).importar(3);
  const jogo = `/jogos/${(await lista()).jogos[0]?.id}`;
  const guardado = async () => (await ana.pedir<DadosDaFicha>('GET', `${jogo}/ficha`)).corpo;
  await ana.pedir('PATCH', jogo, { ...treinador, escalao: 'Sub-15' });
  await ana.pedir('PUT', `${jogo}/convocatoria`, { atletas: [{ atleta_id: ids.ines, estado: 'convocado' }] });
  expect(avisos()).toHaveLength(1);
  const antes = await guardado();

  const mudado = CALENDARIO.replace('20; 10:30; Ribeira; Vale; Campo da Ribeira', linha);
  const { jogos, importar } = await escolher(mudado);
  expect(jogos[0]?.ja_importado).toBe(!Object.keys(muda).length);
  const excluir = jogos.filter((j) => j.ja_importado).map((j) => j.numero);
  // The second is the repeat after a lost reply.
  for (let vez = 0; vez < 2; vez++) {
    await importar(...excluir);
    expect((await guardado()).jogo).toEqual({ ...antes.jogo, ...muda });
  }
  expect(avisos()).toHaveLength('data' in muda ? 1 : 0);
  // Whatever the coach does next, this calendar has nothing new to say.
  await ana.pedir('PATCH', jogo, { data: '2040-10-04' });
  const depois = await escolher(mudado);
  expect(depois.jogos[0]).toMatchObject({ ja_importado: true, antes: { data: '2040-10-04' } });
  // Ticked by hand, the game becomes the calendar's.
  await depois.importar();
  expect((await escolher(mudado)).jogos[0]).not.toHaveProperty('antes');
});

test('a match that was postponed while another coach had the list open stays, and asks no family again', async () => {
  const { ana, como, ids, escolher, lista, avisos } = await importacao();
  await como('ines');
  const aCriar = await escolher(CALENDARIO);
  await (await escolher(CALENDARIO)).importar(3);
  const jogo = `/jogos/${(await lista()).jogos[0]?.id}`;
  await ana.pedir('PUT', `${jogo}/convocatoria`, { atletas: [{ atleta_id: ids.ines, estado: 'convocado' }] });
  const aMudar = await escolher(CALENDARIO.replace('10:30', '16:00'));
  await ana.pedir('PATCH', jogo, { data: '2040-09-26' });
  avisos();
  for (const { importar } of [aCriar, aMudar]) {
    await importar(3);
    expect([(await lista()).jogos, avisos()]).toMatchObject([[{ data: '2040-09-26', hora: '10:30' }], []]);
  }
});

test('a reading serves only its account and its team, and only staff make one', async () => {
  const { ana, como, equipa, escolher, lista } = await importacao();
  const { escolha } = await escolher(CALENDARIO);
  const { teams } = (await ana.pedir<{ teams: { id: number }[] }>('GET', '/teams')).corpo;
  const outra = teams.map(({ id }) => `/teams/${id}`).find((caminho) => caminho !== equipa);
  const [sonia, ines] = [await como('sonia'), await como('ines')];
  const estados = async (quem: typeof ana, onde = equipa, mais = {}) => {
    const corpo = { ...escolha, texto: CALENDARIO, excluir: [], ...mais };
    const passos = ['pre-visualizar', 'clube', 'importar'].map((p) =>
      quem.pedir('POST', `${onde}/calendario/${p}`, corpo),
    );
    return (await Promise.all(passos)).map(({ estado }) => estado);
  };
  expect(await estados(ines)).toEqual([403, 403, 403]);
  expect(await estados(sonia)).toEqual([200, 404, 404]);
  expect(await estados(ana, outra)).toEqual([200, 404, 404]);
  expect(await estados(ana, equipa, { clube_externo_id: 'constructor' })).toEqual([200, 422, 422]);
  expect(await lista()).toEqual({ clube: null, jogos: [] });
});

test('the sample reads the same as text and as PDF; what holds no game is refused', async () => {
  const { c, ler } = await importacao();
  const exemplo = (extensao: string) => fetch(`http://127.0.0.1:${c.servidor.porta}/_dev/calendario.${extensao}`);
  const { corpo: doTexto } = await ler({ texto: await (await exemplo('txt')).text() });
  const { corpo: doPdf } = await ler(emFormulario(new Uint8Array(await (await exemplo('pdf')).arrayBuffer())));
  expect(doTexto).toMatchObject({ total_jogos: 12, escalao: 'Sub-17', avisos: [expect.any(String)] });
  expect(doPdf).toEqual({ ...doTexto, token: expect.any(String) });

  const recusados: [object, string][] = [
    [{ texto: 'Competição: Distrital\nJornada 1' }, 'nenhum jogo'],
    [emFormulario(escreverPdf([])), 'não tem texto'],
    [emFormulario(Buffer.from(CALENDARIO)), 'Não consegui abrir'],
  ];
  for (const [corpo, diz] of recusados) {
    expect(await ler(corpo)).toMatchObject({ estado: 422, corpo: { message: expect.stringContaining(diz) } });
  }
});
