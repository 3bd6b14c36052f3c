/*
 * Drives the telestration routes over HTTP against a test server filled with the sample, and
 * checks rights, refusals, clip limits, byte ranges, expiry and deletion. Before each test Ana
 * makes a telestration of Inês, uploads a clip and shares it; its path is kept in `dela`, on which
 * most helpers work. Time passes by raising `adiantado`, and `consegue` sums up a person's access
 * as a string of route names.
 */
import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { DadosDeTelestracao } from '@/data/api';
import { DIA_MS } from '../../amostra/amostra';
import { cenario, type TelefoneDeTeste } from '../../cenario.apoio';
import { FAMILIAS } from '../../familias';
import { apagarConta } from '../../nucleo/apagarOuFundir';
import { type Conta, contaDe } from '../../nucleo/conta';
import { CLIPE_DA_AMOSTRA } from './amostra';
import { LIMITES } from './registos';

type Uma = { telestracao: DadosDeTelestracao };
const CLIPE = readFileSync(CLIPE_DA_AMOSTRA);
/**
 * 1/3 has no finite decimal form, so getting an equal number back shows that coordinates are
 * stored without rounding.
 */
const CHAVE = { t: 0, x: 0.1, y: 1 / 3 };
const MARCA = { id: '1-0', tipo: 'seta', nome: 'Seta 1', cor: '#E6C57C', texto: null, chaves: [CHAVE] };
/**
 * The blank before the note and the line break after it have to come back too: a save must not
 * trim the text.
 */
const ESCRITA = { titulo: 'Queda', nota: ' Olha\n', visivel_ao_atleta: true, duracao_ms: 4000, marcas: [MARCA] };

let c: Awaited<ReturnType<typeof cenario>>;
/**
 * Milliseconds by which the server's clock runs ahead. The clock reads it at each call, so a new
 * value counts from the next request on.
 */
let adiantado: number;
let ana: TelefoneDeTeste;
let ines: TelefoneDeTeste;
/** A telestration of Inês, by Ana, with a clip, and shared. */
let dela: string;

const criar = (quem: TelefoneDeTeste, atleta_id = `self-${ines.id}`) =>
  quem.pedir<Uma>('POST', '/telestracoes', { atleta_id, instance_item_id: 'item', titulo: 'Queda' });
/**
 * An empty `ms` leaves the field out of the form altogether, which tests a missing duration, not a
 * blank one.
 */
function subir(quem: TelefoneDeTeste, { bytes = CLIPE, type = 'video/mp4', ms = '4000' } = {}) {
  const formulario = new FormData();
  formulario.set('ficheiro', new Blob([bytes], { type }), 'clip.mp4');
  if (ms) formulario.set('duracao_ms', ms);
  return quem.pedir<Uma>('POST', `${dela}/video`, formulario);
}
const endereco = async (quem: TelefoneDeTeste) =>
  (await quem.pedir<{ url: string }>('GET', `${dela}/video-url`)).corpo.url;
const estadoDe = async (url: string) => (await fetch(url)).status;
/**
 * Sets the link between a coach and Inês through the development route of
 * `server/atletas/acoes.ts`, which takes its fields as text.
 */
const ligar = (quem: TelefoneDeTeste, estado: string, so_leitura = '0') =>
  c.acao('ligacoes', { treinador: String(quem.id), atleta: 'ines', estado, so_leitura });
/**
 * The argument lands right after `FROM`, so it may bring its own `WHERE`, as in the last test.
 */
const quantas = async (tabela: string) => (await c.servidor.db.all(`SELECT 1 FROM ${tabela}`)).length;

/** What somebody gets of that telestration, asked of every route but the one that deletes it. */
async function consegue(quem: TelefoneDeTeste): Promise<string> {
  // For someone with the rights these requests leave traces: saving shares the telestration again,
  // the upload replaces the clip and so deletes addresses given before, and `visto` sets the time
  // it was seen.
  const respostas = {
    ler: await quem.pedir('GET', dela),
    clipe: await quem.pedir('GET', `${dela}/video-url`),
    gravar: await quem.pedir('PUT', dela, ESCRITA),
    subir: await subir(quem),
    visto: await quem.pedir('POST', `${dela}/visto`),
  };
  // 403 and 404 both count as getting nothing. Any other answer has to be 200, so a 422 or a 500
  // fails the test and doesn't pass for access.
  const pode = Object.entries(respostas).filter(([, { estado }]) => ![403, 404].includes(estado));
  for (const [, { estado }] of pode) expect(estado).toBe(200);
  const nomes = pode.map(([nome]) => nome);
  for (const [nome, lista] of Object.entries({ item: '/telestracoes?instance_item_id=item', me: '/me/telestracoes' })) {
    // A refusal brings no `telestracoes` in its body, and the default turns that into an empty
    // list.
    const { telestracoes = [] } = (await quem.pedir<{ telestracoes?: { id: number }[] }>('GET', lista)).corpo;
    if (telestracoes.some(({ id }) => dela === `/telestracoes/${id}`)) nomes.push(nome);
  }
  // Deleting is tried only by those who can't save, since a success would destroy the telestration
  // that the test still needs.
  if (!nomes.includes('gravar')) expect((await quem.pedir('DELETE', dela)).estado).toBe(403);
  return nomes.join(' ');
}
const DO_TREINADOR = 'ler clipe gravar subir item';
const DO_ATLETA = 'ler clipe visto me';

beforeEach(async () => {
  adiantado = 0;
  c = await cenario({ relogio: () => Date.now() + adiantado });
  [ana, ines] = [await c.daAmostra('ana'), await c.daAmostra('ines')];
  dela = `/telestracoes/${(await criar(ana)).corpo.telestracao.id}`;
  await subir(ana);
  await ana.pedir('PUT', dela, ESCRITA);
});
afterEach(() => {
  // Undoes the lowered clip limit, which would otherwise stay for the tests that follow.
  vi.restoreAllMocks();
  return c.servidor.parar();
});

test('only its coach and, while it is shared, its athlete get anything of it', async () => {
  const colega = await c.pessoa('colega', 'treinador_gr');
  // Without a link the colleague is refused. With one, the same athlete and item give a
  // telestration of their own, while Ana gets back the one she already has.
  expect((await criar(colega)).estado).toBe(403);
  await ligar(colega, 'aceite');
  expect(`/telestracoes/${(await criar(colega)).corpo.telestracao.id}`).not.toBe(dela);
  expect(`/telestracoes/${(await criar(ana)).corpo.telestracao.id}`).toBe(dela);
  expect([(await criar(ines)).estado, (await criar(ana, 'ninguem')).estado]).toEqual([403, 422]);
  // The colleague is linked to Inês by now, so this also shows that a link doesn't open what
  // another coach made.
  for (const outro of [colega, await c.daAmostra('tomas'), await c.daAmostra('helena')])
    expect(await consegue(outro)).toBe('');

  await c.acao('analise-tecnica', { atleta: `self-${ines.id}`, ligada: '0' });
  // The guardian was told that videos go; the marks stay.
  expect([await consegue(ana), await consegue(ines)]).toEqual(['ler gravar item', 'ler visto me']);
  await c.acao('analise-tecnica', { atleta: `self-${ines.id}`, ligada: '1' });
  // Switching the analysis on again doesn't bring the clip back; it takes a new upload.
  expect(await consegue(ines)).toBe('ler visto me');
  await subir(ana);
  expect(await consegue(ines)).toBe(DO_ATLETA);
  const { visto_em, posso_editar } = (await ines.pedir<Uma>('GET', dela)).corpo.telestracao;
  // An earlier `consegue(ines)` has already marked it as seen, so five seconds later the answer
  // still has to be that first time.
  adiantado = 5000;
  expect([posso_editar, (await ines.pedir('POST', `${dela}/visto`)).corpo]).toEqual([false, { visto_em }]);

  const url = await endereco(ines);
  // The address was given while the telestration was shared. It still leads to a clip, but the
  // rights are judged at each use, hence 403 and not 404.
  await ana.pedir('PUT', dela, { ...ESCRITA, visivel_ao_atleta: false });
  expect([await consegue(ines), await estadoDe(url)]).toEqual(['', 403]);
});

test('the coach loses it with the link, also at an address given before; the athlete keeps it, also without consent', async () => {
  const url = await endereco(ana);
  // First a link that is accepted but read only, then one that has ended: both take away the
  // coach's right to write, and seeing depends on that right.
  for (const [estado, so_leitura] of [['aceite', '1'], ['terminada']] as const) {
    await ligar(ana, estado, so_leitura);
    expect([await consegue(ana), await estadoDe(url), (await criar(ana)).estado]).toEqual(['', 403, 403]);
    expect(await consegue(ines)).toBe(DO_ATLETA);
  }
  await ligar(ana, 'aceite');
  // The address has to be tried before `consegue(ana)`, whose upload replaces the clip and deletes
  // the address.
  expect([await estadoDe(url), await consegue(ana)]).toEqual([200, DO_TREINADOR]);
  // Without consent Inês still reads and plays what was shared, but `visto` is missing from her
  // list, because marking as seen stores something that comes from her.
  await c.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'recusado' });
  expect([await consegue(ana), await consegue(ines)]).toEqual(['', 'ler clipe me']);
});

test('a save answers what was sent, and refuses what no editor could have made', async () => {
  const comMarca = (mudada: object) => ({ ...ESCRITA, marcas: [{ ...MARCA, ...mudada }] });
  // The times are 0, 1, 2 and so on, and each key has both points, so `chaves(2).reverse()` has
  // times 1, 0 and breaks only the order.
  const chaves = (quantas: number) => Array.from({ length: quantas }, (_, t) => ({ ...CHAVE, t, x2: 0, y2: 1 }));
  // 12 keys and 40 characters are the most that is accepted; the list below tries 13 and 41.
  const noLimite = comMarca({ chaves: chaves(12), texto: 'x'.repeat(40) });
  expect((await ana.pedir<Uma>('PUT', dela, noLimite)).corpo.telestracao).toMatchObject(noLimite);

  // Each entry breaks one rule, among them no key at all, the same instant twice, `x2` without
  // `y2`, a second point on a circle and an id used twice.
  const recusadas = [
    ...[[], chaves(13), chaves(2).reverse(), [CHAVE, CHAVE]].map((chaves) => comMarca({ chaves })),
    ...[{ x: 1.01 }, { t: 0.5 }, { t: -1 }, { x2: 1 }].map((de) => comMarca({ chaves: [{ ...CHAVE, ...de }] })),
    ...[{ tipo: 'pincel' }, { cor: 'red' }, { texto: 'x'.repeat(41) }].map(comMarca),
    comMarca({ tipo: 'circulo', chaves: chaves(1) }),
    { ...ESCRITA, marcas: [MARCA, MARCA] },
  ];
  // The document stands on both sides of the comparison so that a failure shows which one got
  // through.
  for (const escrita of recusadas)
    expect([escrita, (await ana.pedir('PUT', dela, escrita)).estado]).toEqual([escrita, 422]);
});

test('a clip is judged as the editor judges it, and must be a video', async () => {
  // Against a limit of 30 seconds, 30.4 still passes and 30.5 doesn't. A missing duration is
  // accepted, but one that isn't a number is refused.
  const envios = [{ ms: '30400' }, { ms: '' }, { ms: '30500' }, { ms: 'x' }, { type: 'text/html' }];
  const estados: number[] = [];
  for (const envio of envios) estados.push((await subir(ana, envio)).estado);
  expect(estados).toEqual([200, 200, 422, 422, 422]);

  const { limites } = (await ana.pedir<Uma>('GET', dela)).corpo.telestracao;
  expect(limites).toEqual({ segundos: 30, bytes: 60 * 1024 * 1024 });
  // The limit is lowered here: a clip beyond the real one would keep a busy computer for half a minute.
  vi.spyOn(LIMITES, 'bytes', 'get').mockReturnValue(1024 * 1024);
  const grande = await subir(ana, { bytes: Buffer.alloc(2 * 1024 * 1024) });
  expect(grande).toEqual({ estado: 422, corpo: { message: 'O clipe tem 2 MB e o limite é 1 MB.' } });
});

test('its address answers ranges for an hour and is in no log; after 30 days the clip is gone and the marks stay', async () => {
  const url = await endereco(ines);
  const fim = CLIPE.length;
  // The header counts its last byte in, while `subarray` leaves its end out: `10-19` is compared
  // with `subarray(10, 20)`. An end past the file is cut to its length, a range that runs
  // backwards is ignored and gives the whole clip with 200, and a start at the very end gives 416
  // with an empty body.
  for (const [Range, estado, de, ate] of [
    ['bytes=10-19', 206, 10, 20],
    ['bytes=100-', 206, 100, fim],
    ['bytes=-5', 206, fim - 5, fim],
    [`bytes=5-${fim * 2}`, 206, 5, fim],
    ['bytes=9-3', 200, 0, fim],
    [`bytes=${fim}-`, 416, 0, 0],
  ] as const) {
    const resposta = await fetch(url, { headers: { Range } });
    const iguais = CLIPE.subarray(de, ate).equals(Buffer.from(await resposta.arrayBuffer()));
    expect([Range, resposta.status, iguais]).toEqual([Range, estado, true]);
    if (estado === 206) expect(resposta.headers.get('Content-Range')).toBe(`bytes ${de}-${ate - 1}/${fim}`);
  }
  // What follows the `=` is the token itself, which must not turn up in the server's record of
  // requests.
  expect(JSON.stringify(c.servidor.telefones.registo())).not.toContain(url.split('=')[1]);
  expect(await estadoDe(`${url}x`)).toBe(404);

  adiantado = 3_600_000;
  expect(await estadoDe(url)).toBe(404);
  // Ten minutes before the clip's end a new address still gets its full hour. At 30 days that
  // address is therefore valid, and the 404 comes from the clip.
  adiantado = 30 * DIA_MS - 600_000;
  const ultimo = await endereco(ines);
  expect(await estadoDe(ultimo)).toBe(200);
  adiantado = 30 * DIA_MS;
  expect(await estadoDe(ultimo)).toBe(404);
  expect((await ines.pedir<Uma>('GET', dela)).corpo.telestracao).toMatchObject({ ...ESCRITA, tem_video: false });
});

test('its address ends with the session that asked for it, and with no other', async () => {
  // A second sign-in of the same account, so the two addresses differ only in the sign-in that
  // asked for them.
  const outro = await c.daAmostra('ines');
  const urls = [await endereco(ines), await endereco(outro)];
  const estados = () => Promise.all(urls.map(estadoDe));
  await ines.pedir('POST', '/logout');
  expect(await estados()).toEqual([404, 200]);
  // The password is changed from a third sign-in, which ends the second one and its address with
  // it.
  await (await c.daAmostra('ines')).pedir('POST', '/password', { atual: 'treino123', nova: 'outra123' });
  expect(await estados()).toEqual([404, 404]);
});

test("a merge keeps both athletes' of one exercise, and a coach's account takes along only what no athlete was shown", async () => {
  await criar(ana, 'plantel-1');
  await c.fundir(ana, 'plantel-1', `self-${ines.id}`);
  const juntas = { telestracoes: [{ atleta_id: `self-${ines.id}` }, { atleta_id: `self-${ines.id}` }] };
  expect((await ana.pedir('GET', '/telestracoes?instance_item_id=item')).corpo).toMatchObject(juntas);

  const apagar = ({ id }: TelefoneDeTeste) =>
    c.servidor.db.transaction(async (db) =>
      apagarConta({ db, agora: new Date().toISOString(), tabelas: FAMILIAS.tabelas }, (await contaDe(db, id)) as Conta),
    );
  const antes = await quantas('telestracoes');
  await apagar(await c.daAmostra('tomas'));
  // The three are the sample's telestrations of `tomas`: they go with the athlete, whether shared
  // or not.
  expect(await quantas('telestracoes')).toBe(antes - 3);
  await apagar(ana);
  // Three are left before Ana's account goes: the shared one of Inês from the sample, `dela`, and
  // the one made for `plantel-1`. The last was never shared, so it is deleted and two remain.
  expect([await quantas('telestracoes'), await quantas('telestracoes WHERE visivel')]).toEqual([2, 2]);
});
