/*
 * Drives the drawing guard through loads, saves, lost replies and conflicts against a server
 * started for the tests. The app's requests go through a stubbed `fetch`, which notes method and
 * body and lets the next entry of `falhas` decide their fate. A failure must therefore be queued
 * before the call that is to meet it. The phone's storage is the map `rascunhos`: boards opened
 * under the same name find each other's drafts, which is how a restart of the app is played.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Diagrama, diagramaVazio, novoDiagrama, serializar } from '@/catalogue/diagrama';
import type { DesenhoPorGravar } from '@/data/store';
import { cenario, type TelefoneDeTeste } from '@/server/cenario.apoio';
import type { Gravacao } from './criarEnvio';
import { criarGuarda } from './guarda';
import { repoApp } from './repositorio';

/**
 * Vitest moves `vi.mock` above the imports, so what a factory uses has to be hoisted as well. The
 * factory reads `auth` at each call, which lets a test sign out halfway.
 */
const telefone = vi.hoisted(() => ({ auth: null as { token: string } | null }));
vi.mock('@/data/api/auth', () => ({ getAuth: async () => telefone.auth }));
// The stub tells the app's requests from the others by this prefix.
vi.mock('@/data/api/ambiente', () => ({ API_BASE: 'app:' }));

/**
 * Gets the real sending as a function, and so decides both whether the server sees the request and
 * what the app hears of it.
 */
type Falha = (entregar: () => Promise<Response>) => Promise<Response>;
const semRede: Falha = () => Promise.reject(new Error('offline'));
/**
 * The server does the work before the app gets its network error; with `semRede` the request
 * doesn't arrive at all.
 */
const respostaPerdida: Falha = async (entregar) => entregar().then(() => semRede(entregar));
const semCorpo: Falha = (entregar) => entregar().then(() => new Response(''));
const responde =
  (status: number, corpo: string): Falha =>
  async () =>
    new Response(corpo, { status });

/** What happens to the app's next requests, one each; those after them go through. */
let falhas: Falha[];
let pedidos: string[];
/** What the app's last request carried. */
let corpo: unknown;

/** Holds the next request until it is let go. */
function reter(depois: Falha = (entregar) => entregar()): () => void {
  // A promise runs its executor at once, so by the time `largar` is returned it is the one that
  // resolves.
  let largar = () => {};
  const largado = new Promise<void>((resolve) => {
    largar = resolve;
  });
  // What is held is the sending itself: until the release, the server knows nothing of the
  // request.
  falhas.push((entregar) => largado.then(() => depois(entregar)));
  return largar;
}

let c: Awaited<ReturnType<typeof cenario>>;
let ana: TelefoneDeTeste;
let ex: string;
let contado: Gravacao['tipo'][];
const contar = ({ tipo }: Gravacao) => void contado.push(tipo);

beforeAll(async () => {
  c = await cenario();
  ana = await c.pessoa('treinadora', 'treinador_gr');
  // Kept before the stub takes its place, for the delivery to the test server and for requests
  // that aren't the app's.
  const real = fetch;
  vi.stubGlobal('fetch', (url: string, opcoes: RequestInit) => {
    if (!url.startsWith('app:')) return real(url, opcoes);
    pedidos.push(opcoes.method as string);
    corpo = opcoes.body;
    const entregar = () => real(url.replace('app:', c.servidor.api('treinadora.orvel')), opcoes);
    // Each request takes one entry off the queue. An entry returns a promise, so the right-hand
    // side is reached just when the queue is empty.
    return falhas.shift()?.(entregar) ?? entregar();
  });
});
afterAll(() => c.servidor.parar());
beforeEach(({ task }) => {
  // The id has a slash, a space and an accent, so that a path built without encoding would fail.
  // Signing in again undoes what a test did to `auth`.
  [falhas, pedidos, contado, ex, telefone.auth] = [[], [], [], `um/exercício ${task.id}`, ana];
  rascunhos = new Map();
});

const DE_ORIGEM = novoDiagrama({ steps: [[{ id: 1, t: 'gk', x: 0, y: 1, z: 0 }]], notes: 'de origem' });
const caminho = (id: string) => `/diagramas/${encodeURIComponent(id)}`;
/**
 * Asks as the test phone, past the app's repository: it isn't counted in `pedidos` and uses up no
 * failure.
 */
const noServidor = async (id = ex) =>
  JSON.parse((await ana.pedir<{ diagrama: string }>('GET', caminho(id))).corpo.diagrama);
const guardado = (partes: Partial<Diagrama>, id = ex) =>
  ana.pedir('PUT', caminho(id), { diagrama: serializar(novoDiagrama(partes)) });

/** What each phone keeps of drawings that aren't saved, by its name. */
let rascunhos: Map<string, DesenhoPorGravar>;

/** `originais` are those that the exercise was copied from, the nearest first; the last has the built-in drawing. */
function prancheta(deOrigem: Diagrama | null = DE_ORIGEM, originais: string[] = [], telefone = 'dela') {
  // The exercise comes first, so each id's original is the next entry. With `[ex, 'cópia',
  // 'modelo']`, `ex` leads to «cópia» and «modelo», at index 2, leads to (2 + 1) % 3 = 0, `ex`
  // again.
  const linhagem = [ex, ...originais];
  const relogios = new Set<() => void>();
  const guarda = criarGuarda(ex, {
    repositorio: repoApp(),
    rascunho: {
      ler: async () => rascunhos.get(telefone) ?? null,
      guardar: (desenho) => void (desenho ? rascunhos.set(telefone, desenho) : rascunhos.delete(telefone)),
    },
    // Cloned, so that no board can change the constant that the other tests compare with.
    daPlataforma: async (id) => (id === linhagem.at(-1) ? structuredClone(deOrigem) : null),
    // The last original leads back to the exercise itself: a search must not go round for ever.
    originalDe: async (id) => linhagem[(linhagem.indexOf(id) + 1) % linhagem.length] ?? null,
    // No time passes by itself here: the callback waits in the set until the test runs it or the
    // load cancels it.
    daquiA(_, fazer) {
      relogios.add(fazer);
      return () => relogios.delete(fazer);
    },
  });
  return {
    ...guarda,
    passarUmSegundo: () => Promise.all([...relogios].map((fazer) => fazer())),
    anotar: (notes: string) => guarda.mudar((d) => ({ ...d, notes })),
  };
}
async function aberta(...como: Parameters<typeof prancheta>) {
  const nova = prancheta(...como);
  await nova.abrir();
  return nova;
}

test.each([
  ['no network', semRede, 'Sem ligação ao servidor. Verifica a internet.'],
  ["a proxy's 404", responde(404, '<html>'), 'Erro 404'],
  ['an unreadable copy', responde(200, '{"diagrama":"{"}'), 'O diagrama guardado não é JSON válido.'],
])('after %s the built-in drawing is only shown, until a retry opens the stored one', async (_, falha, erro) => {
  await guardado({ notes: 'o meu' });
  falhas = [falha];
  const p = await aberta();
  p.anotar('por cima');
  expect([await p.gravar(contar), await p.gravarSePreciso(contar), pedidos]).toEqual([false, false, ['GET']]);
  expect(p.estado()).toMatchObject({ erro, provisorio: true, editavel: false, aAbrir: false, desenho: DE_ORIGEM });

  await p.abrir();
  expect(p.estado()).toMatchObject({ erro: null, provisorio: false, editavel: true, desenho: { notes: 'o meu' } });
  p.anotar('novo');
  // Opening again over unsaved work must leave that work in place.
  await p.abrir();
  expect(p.estado()).toMatchObject({ alterado: true, desenho: { notes: 'novo' } });
});

test('a slow load shows the built-in drawing, also of a copy, and it stays as framed when nothing is stored', async () => {
  const largar = reter();
  const p = prancheta(DE_ORIGEM, ['copiado']);
  const abertura = p.abrir();
  expect(p.estado().desenho).toEqual(diagramaVazio());
  await p.passarUmSegundo();
  expect(p.estado()).toMatchObject({
    aAbrir: true,
    provisorio: true,
    editavel: false,
    desenho: DE_ORIGEM,
    abertura: 1,
  });
  largar();
  await abertura;
  // `abertura` is still 1: nothing stored was found, the same drawing stays, and another value
  // would have the view framed anew.
  expect(p.estado()).toMatchObject({ aAbrir: false, provisorio: false, editavel: true, alterado: false, abertura: 1 });
});

test('a stored drawing opens unchanged, and a save keeps what the board does not show', async () => {
  const field = { f7: { L: 60, W: 40 }, f11: { L: 100, W: 64 } };
  await guardado({ nome: 'Da consola', field, template: 'futuro', view: 'frente' });
  const p = await aberta();
  // Writing a note and clearing it leads back to the stored text, and `alterado` goes by content,
  // not by whether there was an edit.
  p.anotar('a');
  p.anotar('');
  expect(p.estado().alterado).toBe(false);
  await p.gravar(contar);
  expect(await noServidor()).toMatchObject({ nome: 'Da consola', field, template: 'futuro', view: 'frente' });
  // The change names just the template; the view has to follow it from «frente» to «persp».
  p.mudar((d) => ({ ...d, template: 'perspE' }));
  await p.gravar(contar);
  expect(await noServidor()).toMatchObject({ template: 'perspE', view: 'persp' });
});

test.each([
  [['cópia', 'modelo'], 'cópia'],
  [['modelo'], 'modelo'],
  [[], 'de origem'],
])("with drawings of %j, a copy's copy opens with the nearest and then has its own", async (comDesenho, notes) => {
  const originais = ['cópia', 'modelo'].map((qual) => `${qual} ${ex}`);
  for (const qual of comDesenho) await guardado({ notes: qual, nome: qual }, `${qual} ${ex}`);
  const p = await aberta(DE_ORIGEM, originais);
  expect(p.estado()).toMatchObject({ alterado: false, editavel: true, desenho: { notes } });
  p.anotar('a minha');
  await p.gravar(contar);
  // The copy has no drawing of its own on the server yet, so the save must not carry a stamp that
  // belongs to the original's.
  expect(corpo).not.toContain('updated_at_esperado');
  expect([contado, await noServidor()]).toEqual([['gravado'], expect.not.objectContaining({ nome: notes })]);
  expect((await aberta(DE_ORIGEM, originais)).estado().desenho.notes).toBe('a minha');
  for (const qual of comDesenho) expect(await noServidor(`${qual} ${ex}`)).toMatchObject({ notes: qual });
});

test('of two phones the later one is told, and overwrites nothing however often it tries', async () => {
  const [um, outro] = [await aberta(null), await aberta(null)];
  um.anotar('do primeiro');
  outro.anotar('do segundo');
  // A refused save leaves the base as it was, so the second try still carries the old expectation
  // and is refused like the first.
  for (const p of [um, outro, outro]) await p.gravar(contar);
  expect(contado).toEqual(['gravado', 'conflito', 'conflito']);
  expect(outro.estado()).toMatchObject({ alterado: true, desenho: { notes: 'do segundo' } });
  expect((await noServidor()).notes).toBe('do primeiro');
});

test('without network it opens as this phone last knew it, and what is drawn on it outlives the end of the app', async () => {
  await guardado({ notes: 'de ontem' });
  const ontem = await aberta();
  expect(ontem.estado().deQuando).toBeNull();

  // One failure for the load and one for the save.
  falhas = [semRede, semRede];
  const noCampo = await aberta();
  expect(noCampo.estado()).toMatchObject({ editavel: true, erro: null, desenho: { notes: 'de ontem' } });
  expect(noCampo.estado().deQuando).toMatch(/^2/);
  noCampo.anotar('no campo');
  expect(await noCampo.gravar(contar)).toBe(false);
  expect(noCampo.estado()).toMatchObject({ alterado: false, emEspera: true });
  // From here the draft holds two drawings: «no campo», which waits to be sent, and «depois»,
  // which is just on screen.
  noCampo.anotar('depois');

  const reaberta = await aberta();
  expect(reaberta.estado()).toMatchObject({
    deQuando: null,
    outro: null,
    alterado: true,
    desenho: { notes: 'depois' },
  });
  // She leaves without what she drew after the save.
  reaberta.largar();
  const outraVez = await aberta();
  expect(outraVez.estado()).toMatchObject({ alterado: false, emEspera: true, desenho: { notes: 'no campo' } });
  // Entries are evaluated from left to right, so the server is read after the save has ended. It
  // is sent although `alterado` is false, because a drawing still waits.
  expect([await outraVez.gravarSePreciso(contar), (await noServidor()).notes]).toEqual([true, 'no campo']);
  expect(rascunhos.size).toBe(0);
});

test.each([
  ['daqui', 'do telemóvel'],
  ['outro', 'do tablet'],
] as const)(
  'changed here and elsewhere: nothing is written before the answer, and «%s» keeps that one',
  async (qual, fica) => {
    await guardado({ notes: 'ao princípio' });
    const antes = await aberta();
    antes.anotar('do telemóvel');
    const tablet = await aberta(DE_ORIGEM, [], 'tablet');
    tablet.anotar('do tablet');
    await tablet.gravar(contar);

    // The app was ended, and the board opens again without network, then with one.
    falhas = [semRede];
    const p = await aberta();
    expect(p.estado()).toMatchObject({ alterado: true, desenho: { notes: 'do telemóvel' } });
    await p.abrir();
    expect(p.estado().outro?.copia.diagrama.notes).toBe('do tablet');
    // While the question is open a save is refused, and the tablet's drawing stays on the server.
    expect([await p.gravar(contar), (await noServidor()).notes]).toEqual([false, 'do tablet']);
    await p.escolher(qual, contar);
    expect([p.estado().desenho.notes, p.estado().alterado, (await noServidor()).notes]).toEqual([fica, false, fica]);
  },
);

test('a save that waited for the network goes on once she keeps that drawing', async () => {
  const [p, tablet] = [await aberta(), await aberta(DE_ORIGEM, [], 'tablet')];
  falhas = [semRede];
  p.anotar('do campo');
  await p.gravar(contar);
  tablet.anotar('do tablet');
  await tablet.gravar(contar);
  await p.abrir();
  await p.escolher('daqui', contar);
  // The list mixes both boards: the failed save, the tablet's, and the one that the choice sent
  // without another press.
  expect([contado, (await noServidor()).notes]).toEqual([['falhou', 'gravado', 'gravado'], 'do campo']);
});

test.each([
  ['a lost reply', [respostaPerdida]],
  ['a reply without its body', [semCorpo]],
  ['a lost reply, then no network', [respostaPerdida, semRede]],
  ['a lost request, then two lost replies', [semRede, respostaPerdida, respostaPerdida]],
])('after %s the next save goes through', async (_, quais) => {
  const p = await aberta();
  for (const [n, falha] of quais.entries()) {
    falhas = [falha];
    p.anotar(`tentativa ${n}`);
    await p.gravar(contar);
  }
  p.anotar('a última');
  // Where an earlier try arrived, the server answers with a conflict. Its text is found in
  // `enviados`, so `enviar` takes over the stamp and sends again within the same call.
  expect([await p.gravar(contar), p.estado().alterado, (await noServidor()).notes]).toEqual([true, false, 'a última']);
  expect(contado).not.toContain('conflito');
});

test('what this phone itself left on the server, without hearing of it, is no change from elsewhere', async () => {
  const p = await aberta();
  for (const [notes, falha] of [
    ['chegou', respostaPerdida],
    ['depois', semRede],
  ] as const) {
    falhas = [falha];
    p.anotar(notes);
    await p.gravar(contar);
  }
  // The server has «chegou» and the draft waits with «depois». The draft also lists the texts
  // sent, by which `retomar` knows «chegou» as this phone's own.
  const reaberta = await aberta();
  expect(reaberta.estado()).toMatchObject({ outro: null, emEspera: true, desenho: { notes: 'depois' } });
  expect([await reaberta.gravarSePreciso(contar), (await noServidor()).notes]).toEqual([true, 'depois']);
});

test('a save that was on its way when the app ended is no change from elsewhere', async () => {
  const p = await aberta();
  p.anotar('a caminho');
  const largar = reter();
  const gravacao = p.gravar(contar);
  // A snapshot of the draft as the app's end would leave it; the running save goes on to change
  // the entry «dela».
  rascunhos.set('reaberto', structuredClone(rascunhos.get('dela') as DesenhoPorGravar));
  const reaberta = await aberta(DE_ORIGEM, [], 'reaberto');
  largar();
  await gravacao;
  reaberta.anotar('depois');
  expect([await reaberta.gravar(contar), (await noServidor()).notes]).toEqual([true, 'depois']);
});

test('of two saves only the later waits: a sync run that is under way never sends the earlier one over it', async () => {
  const p = await aberta();
  falhas = [respostaPerdida];
  p.anotar('primeira');
  await p.gravar(contar);
  p.anotar('segunda');
  const largar = reter();
  const gravacao = p.gravar(contar);
  p.anotar('entretanto');
  expect(JSON.parse(rascunhos.get('dela')?.pedido ?? '')).toMatchObject({ notes: 'segunda' });
  largar();
  await gravacao;
  // Null, not undefined: the draft is still there for «entretanto», with nothing waiting in it.
  expect([rascunhos.get('dela')?.pedido, (await noServidor()).notes]).toEqual([null, 'segunda']);
});

test('a drawing that she took back after saving it without network is not told as saved while the other waits', async () => {
  const p = await aberta();
  falhas = [semRede];
  p.anotar('pedido');
  await p.gravar(contar);
  // This is the text the board opened with, but `difere` compares with the waiting drawing as long
  // as there is one.
  p.anotar('de origem');
  await p.abrir();
  expect(p.estado()).toMatchObject({ emEspera: true, alterado: true, desenho: { notes: 'de origem' } });
});

test('an answer from before a save, which comes after it, brings the former drawing back no more', async () => {
  await guardado({ notes: 'de ontem' });
  await aberta();
  let chegar = () => {};
  const demora = new Promise<void>((resolve) => {
    chegar = resolve;
  });
  // Unlike `reter`, this lets the server answer at once and holds the reply, which therefore still
  // tells of «de ontem».
  falhas = [(entregar) => entregar().then((resposta) => demora.then(() => resposta))];
  const p = prancheta();
  const abertura = p.abrir();
  await p.passarUmSegundo();
  p.anotar('de hoje');
  await p.gravar(contar);
  chegar();
  await abertura;
  expect([contado, p.estado().desenho.notes]).toEqual([['gravado'], 'de hoje']);
});

test('whoever leaves under a running save without what came after it finds the saved drawing', async () => {
  const p = await aberta();
  p.anotar('gravado');
  const largar = reter();
  const gravacao = p.gravar(contar);
  p.anotar('largado');
  // The save is still held. When it ends, the draft keeps just what waits for the server, and
  // after a success that is nothing.
  p.largar();
  largar();
  await gravacao;
  expect([rascunhos.size, (await aberta()).estado().desenho.notes]).toEqual([0, 'gravado']);
});

test("a lost reply is no licence to overwrite another phone's later work", async () => {
  const p = await aberta();
  falhas = [respostaPerdida];
  await p.gravar(contar);
  const outro = await aberta();
  outro.anotar('do outro');
  await outro.gravar(contar);
  // The conflict brings «do outro», which this board neither sent nor loaded, so its stamp isn't
  // taken over.
  await p.gravar(contar);
  expect([contado, (await noServidor()).notes]).toEqual([['falhou', 'gravado', 'conflito'], 'do outro']);
});

test('one save runs at a time, and what is drawn meanwhile stays unsaved', async () => {
  const p = await aberta();
  const largar = reter();
  const gravacoes = [p.gravar(contar), p.gravar(contar)];
  p.anotar('entretanto');
  largar();
  await Promise.all(gravacoes);
  // Two presses make one PUT and one outcome; «entretanto» came after the text was taken for
  // sending.
  expect([pedidos, contado, p.estado().alterado]).toEqual([['GET', 'PUT'], ['gravado'], true]);
});

test('before attaching, a running save is waited for, and the server ends with what is on screen', async () => {
  const p = await aberta();
  expect([await p.gravarSePreciso(contar), pedidos]).toEqual([true, ['GET']]);

  p.anotar('chegou sem resposta');
  const largar = reter(respostaPerdida);
  void p.gravar(contar);
  const pronto = p.gravarSePreciso(contar);
  largar();
  expect([await pronto, contado]).toEqual([false, ['falhou']]);

  // The screen is back at what was opened, yet the server has the other drawing. A save in doubt
  // therefore has to be followed by another, even without a visible change.
  p.anotar('de origem');
  expect([await p.gravarSePreciso(contar), (await noServidor()).notes]).toEqual([true, 'de origem']);
});

test('the repository lists and deletes, passes on a conflict that it cannot read, and asks nothing signed out', async () => {
  const repo = repoApp();
  await repo.guardar(ex, DE_ORIGEM);
  expect(await repo.comDiagrama()).toContain(ex);
  await repo.apagar(ex);
  expect(await repo.carregar(ex)).toBeNull();

  // The server's copy in this answer can't be parsed, so the plain error with its message and
  // status has to come through.
  falhas = [responde(409, '{"message":"Ocupado","atual":{"diagrama":"{"}}')];
  await expect(repo.guardar(ex, DE_ORIGEM)).rejects.toMatchObject({ message: 'Ocupado', status: 409 });

  [telefone.auth, pedidos] = [null, []];
  for (const pedido of [repo.carregar(ex), repo.guardar(ex, DE_ORIGEM), repo.comDiagrama(), repo.apagar(ex)]) {
    await expect(pedido).rejects.toThrow('Sessão terminada. Inicia sessão para gravar o desenho.');
  }
  expect(pedidos).toEqual([]);
});
