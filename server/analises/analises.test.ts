/*
 * Drives the analysis routes through real requests, with a new scenario set up before each test
 * and its server stopped after it. Phones of sample accounts film, push, pull and ask, while
 * `c.acao` plays what changes links, the guardian's switch and the analysis service. The first two
 * tests ask every route the same questions before and after a change and compare the answers with
 * `TUDO`, so a route that forgets a rule shows up as one differing field. Time moves only forward,
 * through `c.passar`, and jobs need it to move before they are finished.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { SugestaoClinica } from '@/data/api';
import type { TelefoneDeTeste } from '../cenario.apoio';
import { pessoa } from '../dev/pessoa';
import { FAMILIAS } from '../familias';
import { apagarConta } from '../nucleo/apagarOuFundir';
import { cenarioDeAnalises } from './analises.apoio';

let c: Awaited<ReturnType<typeof cenarioDeAnalises>>;
let ana: TelefoneDeTeste;
let ines: TelefoneDeTeste;
let helena: TelefoneDeTeste;
let INES: string;
beforeEach(async () => {
  c = await cenarioDeAnalises();
  [ana, ines, helena] = await Promise.all([c.entrar('ana'), c.entrar('ines'), c.entrar('helena')]);
  // The profile's id contains the number of the account, so it can be built only once Inês has
  // signed in.
  INES = `self-${ines.id}`;
});
afterEach(() => c.servidor.parar());

const DIA = 86_400_000;
/**
 * A body decides the method, so a POST that has nothing to say must still pass `{}`, or it would
 * go out as a GET.
 */
const estado = async (quem: TelefoneDeTeste, caminho: string, corpo?: object) =>
  (await quem.pedir(corpo ? 'POST' : 'GET', caminho, corpo)).estado;
/**
 * Looks for the id with its quotes in the raw JSON, so 'a' isn't found inside a longer word such
 * as "aceite".
 */
const nomeia = async (quem: TelefoneDeTeste, caminho: string, id: string) =>
  JSON.stringify((await quem.pedir('GET', caminho)).corpo).includes(`"${id}"`);
const ligar = (quem: TelefoneDeTeste, estado: string) =>
  c.acao('ligacoes', { treinador: String(quem.id), atleta: 'ines', estado });
const decidir = (quem: TelefoneDeTeste, analiseId: string, decisao: string, atletaId = INES) =>
  estado(quem, '/pose-decisoes', { analiseId, faltaId: 'valgo', atletaId, decisao });
const sugerir = (quem: TelefoneDeTeste, analise_id: string) =>
  estado(quem, '/coach/sugestoes-clinicas', { analise_id });
/**
 * The sample already holds one about Inês, so the tests take the last of the list or cut off those
 * that were there before.
 */
const sugestoes = async (quem = helena) =>
  (await quem.pedir<{ sugestoes: SugestaoClinica[] }>('GET', '/guardian/sugestoes')).corpo.sugestoes;

/** What a pull says of an analysis. */
async function noPull(quem: TelefoneDeTeste, id: string, desde = '') {
  // With `desde` the pull tells only what changed since then, so 'nada' can mean unchanged as well
  // as unknown. Without it the pull is that of a new phone, which should get everything that it
  // may see.
  const { poseAnalises, deletions } = await quem.pull(desde);
  if (deletions?.some((d) => d.collection === 'pose_analyses' && d.id === id)) return 'apagada';
  return poseAnalises?.some((a) => a.id === id) ? 'vem' : 'nada';
}

/** Ana films Inês, decides and suggests. Gives a way to ask every route about that analysis, each time anew. */
async function analiseDaInes() {
  const fotograma = await c.filmar(ana, INES, 'a');
  await decidir(ana, 'a', 'aceite');
  await sugerir(ana, 'a');
  const sugestao = (await sugestoes()).at(-1)?.id;
  let desde = '';
  let vez = 0;
  return async () => {
    // Each round needs an id of its own: 'novo-1' reaches Inês in the first round, and sending it
    // again after access is lost would still find it on her phone.
    const novo = `novo-${++vez}`;
    // Must be the first question of a round, before the push below, as it tells what the step
    // between two rounds changed on phones that were already up to date.
    const noTelefone = { ana: await noPull(ana, 'a', desde), ines: await noPull(ines, 'a', desde) };
    await ana.push({ poseAnalises: [{ id: novo, atletaId: INES }] });
    // Pairs hold Ana's answer first and then Inês's. The still is sent under a `sem-` id that has
    // no analysis, so that its answer depends on the athlete and the job and not on the first
    // still of 'a'.
    const visto = {
      noTelefone,
      numTelefoneNovo: { ana: await noPull(ana, 'a'), ines: await noPull(ines, 'a') },
      envioChega: (await noPull(ines, novo)) === 'vem',
      token: [await estado(ana, '/pose/upload-token', fotograma), await estado(ines, '/pose/upload-token', fotograma)],
      verFotograma: [await c.verFotograma(ana, 'a'), await c.verFotograma(ines, 'a')],
      guardarFotograma: await estado(ana, '/pose/snapshot', { ...fotograma, analise_id: `sem-${novo}` }),
      decisao: await nomeia(ana, '/pose-decisoes/minhas', 'a'),
      sugerir: await sugerir(ana, 'a'),
      sugestoesDela: await estado(ana, `/coach/sugestoes-clinicas?atleta_id=${INES}`),
      sugerida: await nomeia(ana, '/coach/sugestoes-clinicas', 'a'),
      naHelena: (await sugestoes()).some((s) => s.id === sugestao),
    };
    // The mark for the next round is taken a second later than this round's writes, so that they
    // aren't mistaken for an effect of the next step.
    c.passar(1000);
    desde = (await ana.pull()).serverTime;
    return visto;
  };
}

/**
 * The answers while Ana is linked and the switch is on. `sugerir` gives 204 although a suggestion
 * is already open, because asking again isn't an error.
 */
const TUDO = {
  noTelefone: { ana: 'vem', ines: 'vem' },
  numTelefoneNovo: { ana: 'vem', ines: 'vem' },
  envioChega: true,
  token: [200, 200],
  verFotograma: [200, 200],
  guardarFotograma: 204,
  decisao: true,
  sugerir: 204,
  sugestoesDela: 200,
  sugerida: true,
  naHelena: true,
};
/**
 * What Ana loses both when the switch is off and when her link ends. Each test adds the fields in
 * which the two cases differ, such as what Inês herself still gets.
 */
const RECUSADO_A_ANA = {
  envioChega: false,
  guardarFotograma: 403,
  decisao: false,
  sugerir: 403,
  sugestoesDela: 403,
  sugerida: false,
};

test("while the guardian's switch is off no route gives or takes an analysis; on again, all returns but the stills", async () => {
  const perguntar = await analiseDaInes();
  expect(await perguntar()).toEqual(TUDO);
  const [aberta] = await sugestoes();

  await c.acao('analise-tecnica', { atleta: INES, ligada: '0' });
  // Phones that had the analysis and new ones alike are told of a deletion, rather than hearing
  // nothing.
  const apagada = { ana: 'apagada', ines: 'apagada' };
  expect(await perguntar()).toEqual({
    ...RECUSADO_A_ANA,
    noTelefone: apagada,
    numTelefoneNovo: apagada,
    token: [403, 403],
    verFotograma: [403, 403],
    naHelena: false,
  });
  // The message matters here, as a plain 403 would look the same as a coach without rights.
  expect((await ana.pedir('POST', '/pose/upload-token', { atleta_id: INES })).corpo.message).toMatch(/desligou/);
  expect(await estado(helena, `/guardian/sugestoes/${aberta?.id}/aceitar`, {})).toBe(403);
  const rui = await c.entrar('rui');
  // A coach who is linked while the switch is off must be told of a deletion too, and gets the
  // analysis once it is on again.
  await ligar(rui, 'aceite');
  expect(await noPull(rui, 'a')).toBe('apagada');

  await c.acao('analise-tecnica', { atleta: INES, ligada: '1' });
  // The stills give 404 and no longer 403: access is back, but the pictures were deleted when the
  // switch went off.
  expect(await perguntar()).toEqual({ ...TUDO, verFotograma: [404, 404] });
  // 'novo-2' was pushed in the round with the switch off. It was refused for good, so switching on
  // doesn't bring it to Inês.
  expect([await noPull(rui, 'a'), await noPull(ines, 'novo-2')]).toEqual(['vem', 'nada']);
});

test('a coach whose link ends loses even the analyses that she made; the athlete keeps them, and a new link brings them back', async () => {
  const perguntar = await analiseDaInes();
  // The answers are those of the test above. The call is needed for the mark it leaves, without
  // which the next round would pull from the start.
  await perguntar();

  await ligar(ana, 'terminada');
  expect(await perguntar()).toEqual({
    ...RECUSADO_A_ANA,
    noTelefone: { ana: 'apagada', ines: 'nada' },
    numTelefoneNovo: { ana: 'apagada', ines: 'vem' },
    token: [403, 200],
    verFotograma: [403, 200],
    naHelena: false,
  });
  // Ana tries to take 'a' along, first to an athlete of her own and then to none, and at last to
  // delete it. Without a link none of this may touch what Inês has.
  await ana.push({
    poseAnalises: [
      { id: 'a', atletaId: 'plantel-1' },
      { id: 'a', atletaId: null },
    ],
  });
  await ana.pedir('DELETE', '/sync/pose_analyses/a');
  expect((await ines.pull()).poseAnalises).toContainEqual(expect.objectContaining({ id: 'a', atletaId: INES }));

  await ligar(ana, 'aceite');
  // Only Ana's phone has news. For Inês nothing changed since the last mark, and her still was
  // never deleted, so both can see it again.
  expect(await perguntar()).toEqual({ ...TUDO, noTelefone: { ana: 'vem', ines: 'nada' } });
});

test('who may film whom', async () => {
  const [matilde, duarte, rui] = await Promise.all([c.entrar('matilde'), c.entrar('duarte'), c.entrar('rui')]);
  const casos: [string, TelefoneDeTeste, string, number][] = [
    ['the coach who made the athlete', ana, 'plantel-1', 200],
    ['another coach', rui, 'plantel-1', 403],
    ['a read-only coach', ana, `self-${matilde.id}`, 403],
    ['another athlete', matilde, INES, 403],
    ['the guardian', helena, INES, 403],
    ['a minor without consent', duarte, `self-${duarte.id}`, 403],
    ['an unknown athlete', ana, 'ninguem', 422],
  ];
  for (const [nome, quem, atletaId, esperado] of casos) {
    await quem.push({ poseAnalises: [{ id: nome, atletaId }] });
    // The two routes must agree: a sender who gets a 200 for the token also finds the pushed
    // analysis in the next pull, and one who is refused doesn't.
    const visto = [
      await estado(quem, '/pose/upload-token', { atleta_id: atletaId }),
      (await noPull(quem, nome)) === 'vem',
    ];
    expect(visto, nome).toEqual([esperado, esperado === 200]);
  }

  // An analysis without an athlete belongs to who pushed it first. Rui's push under the same id
  // doesn't change hands: his phone is told to drop it and Ana keeps hers.
  await ana.push({ poseAnalises: [{ id: 'solta', atletaId: null }] });
  await rui.push({ poseAnalises: [{ id: 'solta', atletaId: null, vista: 'lateral' }] });
  expect([await noPull(ana, 'solta'), await noPull(rui, 'solta')]).toEqual(['vem', 'apagada']);
});

test('a still takes a finished job of that athlete, and is for the athlete and who filmed, for six months', async () => {
  const rui = await c.entrar('rui');
  await ligar(rui, 'aceite');
  const daInes = await c.filmar(ana, INES, 'a');
  const deOutro = await c.filmar(ana, 'plantel-1', 'b');
  await c.filmar(ines, INES, 'dela');
  // Comes after the three clips above, because `filmar` waits only five seconds and a job that
  // takes ten minutes would not be finished by then.
  await c.acao('servico-de-analise', { telefone: 'ana.orvel', tipo: 'boa', demoraMs: 600_000 });
  const porAcabar = (await (await c.licenca(ana, INES)).subir()).corpo;
  const nova = { ...daInes, analise_id: 'nova' };
  // Each breaks one condition and keeps the others: a job that isn't finished, a read token of
  // another job, a job of another athlete, and a good job sent for an analysis that belongs to
  // someone else.
  const recusados = [
    { ...nova, ...porAcabar },
    { ...nova, read_token: deOutro.read_token },
    { ...deOutro, analise_id: 'nova', atleta_id: INES },
    { ...deOutro, analise_id: 'a' },
  ];
  for (const pedido of recusados) expect(await estado(ana, '/pose/snapshot', pedido)).toBe(403);

  // The answers come in the order athlete, Ana, Rui, guardian. Rui is linked but didn't film, and
  // for the clip that Inês sent herself Ana is refused as well.
  const veem = (id: string) => Promise.all([ines, ana, rui, helena].map((quem) => c.verFotograma(quem, id)));
  expect(await veem('a')).toEqual([200, 200, 403, 403]);
  expect(await veem('dela')).toEqual([200, 403, 403, 403]);
  expect(await veem('nova')).toEqual([404, 404, 404, 404]);
  // Six calendar months last from 181 to 184 days, so after 180 days the still is there whatever
  // the date of the run, and after 185 it is gone.
  c.passar(180 * DIA);
  expect(await c.verFotograma(ines, 'a')).toBe(200);
  c.passar(5 * DIA);
  expect(await c.verFotograma(ines, 'a')).toBe(404);
});

test("decisions are each caller's own, taken before the analysis arrives; the last one counts", async () => {
  const minhas = async (quem: TelefoneDeTeste) => (await quem.pedir('GET', '/pose-decisoes/minhas')).corpo.decisoes;
  for (const decisao of ['aceite', 'descartada']) expect(await decidir(ana, 'a', decisao)).toBe(204);
  expect(await decidir(ana, 'a', 'talvez')).toBe(422);
  // The decisions are already stored, but the list shows only those about analyses that the
  // account can see, so the analysis has to arrive before asking.
  await c.filmar(ana, INES, 'a');
  expect(await minhas(ana)).toEqual([{ analiseId: 'a', faltaId: 'valgo', decisao: 'descartada' }]);
  expect(await minhas(ines)).toEqual([]);
});

test('an analysis has one open suggestion, and another once the guardian has dismissed it', async () => {
  const daAmostra = (await sugestoes()).length;
  const novas = async () => (await sugestoes()).slice(daAmostra);
  const responder = (id: unknown, verbo: string, quem = helena) =>
    estado(quem, `/guardian/sugestoes/${id}/${verbo}`, {});
  await c.filmar(ines, INES, 'a');
  await c.filmar(ana, 'plantel-1', 'b');
  // In order: an athlete whose analysis can't be suggested, an analysis that doesn't exist, and an
  // athlete who isn't a coach.
  expect([await sugerir(ana, 'b'), await sugerir(ana, 'nenhuma'), await sugerir(ines, 'a')]).toEqual([422, 422, 403]);

  expect([await sugerir(ana, 'a'), await sugerir(ana, 'a')]).toEqual([204, 204]);
  expect(await novas()).toMatchObject([{ treinador: 'Ana Figueiredo', vista: 'frontal', atleta_id: INES }]);
  // The stored date is moved so that the day of the analysis can be told from the moment of the
  // suggestion, which would otherwise be nearly the same.
  await c.servidor.db.run(
    "UPDATE linhas SET dados = json_set(dados, '$.createdAt', '2026-03-01T10:00:00Z') WHERE id = 'a'",
  );
  const id = (await novas())[0]?.id;
  expect((await novas())[0]?.em, 'the day of the analysis').toBe('2026-03-01T10:00:00Z');
  const vasco = await c.entrar('vasco');
  expect([await sugestoes(vasco), await responder(id, 'aceitar', vasco)]).toEqual([[], 403]);
  // Repeating the same answer is harmless, while a different one after the first is a conflict:
  // 204, 204 and then 409.
  const respostas = [
    await responder(id, 'dispensar'),
    await responder(id, 'dispensar'),
    await responder(id, 'aceitar'),
  ];
  expect([respostas, await novas()]).toEqual([[204, 204, 409], []]);

  await sugerir(ana, 'a');
  await responder((await novas())[0]?.id, 'aceitar');
  expect(
    (await ana.pedir<{ sugestoes: unknown[] }>('GET', '/coach/sugestoes-clinicas')).corpo.sugestoes.slice(-2),
  ).toEqual([
    { analise_id: 'a', estado: 'dispensada' },
    { analise_id: 'a', estado: 'aceite' },
  ]);
});

test('a suggestion goes with the link of its coach, and makes room for a colleague', async () => {
  const rui = await c.entrar('rui');
  await c.filmar(ines, INES, 'a');
  await ligar(rui, 'aceite');
  await sugerir(ana, 'a');
  const deQuem = async () => (await sugestoes()).map(({ treinador }) => treinador);
  const id = (await sugestoes()).at(-1)?.id;
  await ligar(ana, 'terminada');
  expect([await deQuem(), await estado(helena, `/guardian/sugestoes/${id}/aceitar`, {})]).toEqual([[], 403]);
  // Ana's suggestion about 'a' doesn't block Rui's while her link is ended. When she is back his
  // stays, and of hers only the sample's returns.
  await sugerir(rui, 'a');
  await ligar(ana, 'aceite');
  expect(await deQuem(), 'hers about another analysis is back').toEqual(['Ana Figueiredo', 'Rui Tavares']);
  // From 18 on a guardian can show the analysis to nobody.
  await c.servidor.db.run("UPDATE contas SET nascimento = '2000-01-01' WHERE id = ?", [ines.id]);
  await c.filmar(ines, INES, 'b');
  expect([await deQuem(), await sugerir(ana, 'b')]).toEqual([[], 422]);
});

test("a merge moves analyses, stills and jobs, and the athlete keeps them when the coach's account goes", async () => {
  const fotograma = await c.filmar(ana, 'plantel-1', 'a');
  await decidir(ana, 'a', 'aceite', 'plantel-1');
  await c.fundir(ana, 'plantel-1', INES);
  // The job was made for 'plantel-1' and the request still names that id, as a phone that hasn't
  // heard of the merge would. Both must lead to Inês.
  expect(await estado(ana, '/pose/snapshot', { ...fotograma, analise_id: 'tardia' })).toBe(204);
  await ana.push({ poseAnalises: [{ id: 'tardia', atletaId: 'plantel-1' }] });
  expect(await nomeia(ana, '/pose-decisoes/minhas', 'a')).toBe(true);

  // Deletes Ana's account directly. The stills lose their author by this, but the athlete's own
  // right to them doesn't depend on it.
  await c.servidor.db.transaction(async (db) =>
    apagarConta({ db, agora: new Date().toISOString(), tabelas: FAMILIAS.tabelas }, await pessoa(db, 'ana')),
  );
  const dela = (await ines.pull()).poseAnalises;
  for (const id of ['a', 'tardia']) {
    expect([dela?.find((a) => a.id === id)?.atletaId, await c.verFotograma(ines, id)]).toEqual([INES, 200]);
  }
});

test.each(['origem', 'destino'] as const)(
  "the guardian's no for the %s of a merge holds for the analyses of both",
  async (de) => {
    // The merge goes from 'plantel-1' into Inês in both cases, and `de` only picks whose switch is
    // off beforehand.
    const atletas = { origem: 'plantel-1', destino: INES };
    for (const [id, atleta] of Object.entries(atletas)) await c.filmar(ana, atleta, id);
    await c.acao('analise-tecnica', { atleta: atletas[de], ligada: '0' });
    await c.fundir(ana, 'plantel-1', INES);
    const visto = () => Promise.all(Object.keys(atletas).flatMap((id) => [noPull(ines, id), c.verFotograma(ines, id)]));
    expect(await visto()).toEqual(['apagada', 403, 'apagada', 403]);
    await c.acao('analise-tecnica', { atleta: INES, ligada: '1' });
    // One of the two had the switch on until the merge, yet its picture is gone as well: the "no"
    // deletes the stills of both.
    expect(await visto()).toEqual(['vem', 404, 'vem', 404]);
  },
);

test.each(['atletas/plantel-1', 'pose_analyses/a'])('deleting %s leaves nothing of the analysis', async (apagado) => {
  await c.filmar(ana, 'plantel-1', 'a');
  await decidir(ana, 'a', 'aceite', 'plantel-1');
  await ana.pedir('DELETE', `/sync/${apagado}`);
  // A decision that a phone sends late is answered but not stored, or it would leave a row about
  // something that no longer exists.
  await decidir(ana, 'a', 'reposta', 'plantel-1');
  const restos =
    "SELECT 1 FROM fotogramas WHERE analise = 'a' UNION SELECT 1 FROM decisoes_de_pose WHERE analise = 'a'";
  expect([await noPull(ana, 'a'), await c.servidor.db.all(restos)]).toEqual(['apagada', []]);
});
