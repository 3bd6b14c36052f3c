import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario();
});
afterAll(() => c.servidor.parar());

const atleta = (id: string, mais = {}) => ({ id, nome: id, dataNascimento: '2000-01-01', user_id: null, ...mais });
const resultado = (id: string, atletaId: string, pontos = 1) => ({ id, atletaId, drill: 'simon', pontos });
const ids = (linhas: { id?: unknown }[] = []) => linhas.map((l) => l.id).sort();
const apagados = (pull: { deletions?: { id: string }[] }) => ids(pull.deletions);

async function comPerfil(quem: string): Promise<TelefoneDeTeste> {
  const telefone = await c.pessoa(quem, 'atleta');
  await telefone.push({ atletas: [atleta(`self-${telefone.id}`, { user_id: telefone.id })] });
  return telefone;
}
const ligar = (treinador: TelefoneDeTeste, deles: TelefoneDeTeste, mais = {}) =>
  c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(deles.id), estado: 'aceite', ...mais });

test('a phone gets what the others of its account changed, and not what it sent itself', async () => {
  const um = await c.pessoa('marta', 'treinador_gr');
  const outro = c.telefone('marta2.orvel');
  await outro.entrar('marta@teste.test');
  const { serverTime } = await outro.pull();

  await um.push({
    atletas: [atleta('m1')],
    exercicios: [{ id: 'e1', nome: 'X', copiaDe: 'base', proposalStatus: 'none' }],
  });

  const novo = await outro.pull(serverTime);
  expect(ids(novo.atletas)).toEqual(['m1']);
  expect(novo.exercicios).toMatchObject([{ id: 'e1', copia_de: 'base', proposal_status: 'none' }]);
  expect((await um.pull(serverTime)).atletas).toEqual([]);
  expect(ids((await um.pull()).atletas)).toEqual(['m1']);
});

test('after a start with the clock set back the other phone still hears of what is new', async () => {
  const dados = mkdtempSync(join(tmpdir(), 'servidor-'));
  const amanha = await cenario({ dados, relogio: () => Date.now() + 86_400_000 });
  const { serverTime } = await (await amanha.pessoa('lena', 'treinador_gr')).pull();
  await amanha.servidor.parar();

  const hoje = await cenario({ dados });
  const [um, outro] = [hoje.telefone('um.orvel'), hoje.telefone('dois.orvel')];
  for (const telefone of [um, outro]) await telefone.entrar('lena@teste.test');
  await um.push({ atletas: [atleta('novo')] });
  expect(ids((await outro.pull(serverTime)).atletas)).toEqual(['novo']);
  await hoje.servidor.parar();
  rmSync(dados, { recursive: true });
});

test('a deletion wins over later edits, also in a full pull, and takes the items of a plan along', async () => {
  const um = await c.pessoa('nuno', 'treinador_gr');
  const outro = c.telefone('nuno2.orvel');
  await outro.entrar('nuno@teste.test');
  const plano = { sessionPlans: [{ id: 'sp-1', nome: 'A' }], sessionPlanItems: [{ id: 'spi-1', planId: 'sp-1' }] };
  await um.push(plano);
  await um.pedir('DELETE', '/sync/session_plans/sp-1');

  const { serverTime } = await outro.push({ ...plano, sessionPlanItems: [{ id: 'spi-2', planId: 'sp-1' }] });

  for (const pull of [await outro.pull(serverTime), await outro.pull()]) {
    expect(pull.sessionPlans).toEqual([]);
    expect(pull.sessionPlanItems).toEqual([]);
    expect(apagados(pull)).toEqual(expect.arrayContaining(['sp-1', 'spi-2']));
  }
});

test('two coaches each have their own built-in plan, and neither reaches the athletes of the other', async () => {
  const a = await c.pessoa('olga', 'treinador_gr');
  const b = await c.pessoa('paulo', 'treinador_gr');
  await a.push({
    sessionPlans: [{ id: 'sp-1', nome: 'da Olga' }],
    atletas: [atleta('o1')],
    resultados: [resultado('ro', 'o1')],
  });

  await b.push({
    sessionPlans: [{ id: 'sp-1', nome: 'do Paulo' }],
    atletas: [atleta('o1', { nome: 'roubado' }), atleta(`self-${a.id + 100}`)],
    resultados: [resultado('ro', 'o1', 99), resultado('rp', 'o1'), resultado('rs', `self-${a.id + 100}`)],
  });
  await b.pedir('DELETE', '/sync/atletas/o1');

  const [daOlga, doPaulo] = [await a.pull(), await b.pull()];
  expect(daOlga.sessionPlans).toMatchObject([{ nome: 'da Olga' }]);
  expect(daOlga.atletas).toMatchObject([{ id: 'o1', nome: 'o1' }]);
  expect(daOlga.resultados).toMatchObject([{ id: 'ro', pontos: 1 }]);
  expect(doPaulo.sessionPlans).toMatchObject([{ nome: 'do Paulo' }]);
  expect([doPaulo.atletas, doPaulo.resultados]).toEqual([[], []]);
  expect(apagados(doPaulo)).toEqual(['o1', 'ro', 'rp', 'rs', `self-${a.id + 100}`].sort());
});

test('a coach sees and writes a linked athlete from the answer to the end of the link', async () => {
  const treinador = await c.pessoa('quim', 'treinador_gr');
  const rita = await comPerfil('rita');
  const dela = `self-${rita.id}`;
  await rita.push({ resultados: [resultado('r1', dela)], measurements: [{ id: 'm1', atleta_id: dela, valor: 50 }] });
  const { serverTime: antes } = await treinador.pull();

  await ligar(treinador, rita);
  const ligado = await treinador.pull(antes);
  expect([ids(ligado.atletas), ids(ligado.resultados), ids(ligado.measurements)]).toEqual([[dela], ['r1'], ['m1']]);
  expect(ligado.atletas?.[0]?.user_id).toBe(rita.id);

  const { serverTime } = await treinador.push({
    atletas: [atleta(dela, { nome: 'Rita', user_id: null }), atleta('meu')],
    resultados: [resultado('r2', dela), resultado('r1', 'meu')],
  });
  const daRita = await rita.pull(serverTime);
  expect(daRita.atletas).toMatchObject([{ nome: 'Rita', user_id: rita.id }]);
  expect(ids(daRita.resultados)).toEqual(['r2']);

  await treinador.pedir('DELETE', `/sync/atletas/${dela}`);
  expect(apagados(await treinador.pull(serverTime))).toEqual(['m1', 'r1', 'r2', dela].sort());
  const depois = await rita.pull();
  expect([ids(depois.atletas), ids(depois.resultados), depois.deletions]).toEqual([[dela], ['r1', 'r2'], []]);
});

test('a linked coach adds to an athlete’s history, and can neither change nor delete what stands there', async () => {
  const [ana, tomas] = [await c.daAmostra('ana'), await c.daAmostra('tomas')];
  const historia = ({ resultados = [], measurements = [] }: Awaited<ReturnType<typeof ana.pull>>) => {
    const seus = [...resultados, ...measurements].filter((l) => [l.atletaId, l.atleta_id].includes(`self-${tomas.id}`));
    return seus.sort((a, b) => String(a.id).localeCompare(String(b.id)));
  };
  const antes = await tomas.pull();
  const { resultados = [], measurements = [] } = antes;
  expect([resultados.length, measurements.length]).not.toContain(0);
  const { serverTime } = await ana.push({
    resultados: resultados.map((r) => ({ ...r, pontos: 9999 })),
    measurements: measurements.map((m) => ({ ...m, valor: 9999 })),
  });
  for (const { id } of resultados) await ana.pedir('DELETE', `/sync/resultados/${id}`);
  for (const { id } of measurements) await ana.pedir('DELETE', `/sync/athlete_measurements/${id}`);

  expect(historia(await tomas.pull())).toEqual(historia(antes));
  const devolvidas = await ana.pull(serverTime);
  expect([historia(devolvidas), devolvidas.deletions]).toEqual([historia(antes), []]);
});

test('an athlete whom a coach may only read comes back as the server has it', async () => {
  const treinador = await c.pessoa('sara', 'treinador_gr');
  const tito = await comPerfil('tito');
  const dele = `self-${tito.id}`;
  await ligar(treinador, tito, { so_leitura: '1' });
  const { serverTime, soLeitura } = await treinador.pull();
  expect(soLeitura).toEqual([dele]);

  await treinador.push({ atletas: [atleta(dele, { nome: 'Outro' })], resultados: [resultado('x1', dele)] });

  const pull = await treinador.pull(serverTime);
  expect(pull.atletas).toMatchObject([{ nome: dele }]);
  expect(apagados(pull)).toEqual(['x1']);
});

test('nothing of a minor is kept, nor shown to a coach, until the guardian consents', async () => {
  const treinador = await c.pessoa('ulisses', 'treinador_gr');
  const vera = await c.pessoa('vera', 'atleta');
  const dela = `self-${vera.id}`;
  const nascida = `${new Date().getFullYear() - 12}-01-01`;
  const linhas = { atletas: [atleta(dela, { user_id: vera.id, dataNascimento: nascida })] };
  await ligar(treinador, vera);

  expect((await vera.push(linhas)).pending).toBe(true);
  expect((await vera.pull()).atletas).toEqual([]);
  const codigo = (await treinador.pedir('GET', '/coach/code')).corpo.coach_code;
  expect((await vera.pedir('POST', '/coach-links', { coach_code: codigo })).estado).toBe(403);

  await vera.pedir('POST', '/consents', { atleta_id: dela, guardian_email: 'Mae@Teste.test ' });
  expect((await vera.push(linhas)).pending).toBe(true);
  await c.acao('consentimentos', { atleta: String(vera.id), genero: 'dados', estado: 'aceite' });
  expect((await vera.push(linhas)).pending).toBe(false);
  expect(ids((await treinador.pull()).atletas)).toEqual([dela]);
  await vera.pedir('POST', '/consents', { atleta_id: dela, guardian_email: 'outro@teste.test' });
  const autorizacao = (await vera.pedir('GET', '/consents/status')).corpo;
  expect(autorizacao).toMatchObject({ status: 'aceite', guardian_email: 'mae@teste.test' });

  await c.acao('consentimentos', { atleta: String(vera.id), genero: 'dados', estado: 'recusado' });
  expect(apagados(await treinador.pull())).toEqual([dela]);
});

test('a merged athlete leaves everything to the other, also what arrives later', async () => {
  const treinador = await c.pessoa('xavier', 'treinador_gr');
  const zita = await comPerfil('zita');
  const dela = `self-${zita.id}`;
  await ligar(treinador, zita);
  const sessao = { id: 's1', presencas: ['feito-a-mao', 'outro'], ausencias: {}, date: '2026-01-01' };
  await treinador.push({
    atletas: [atleta('feito-a-mao')],
    resultados: [resultado('f1', 'feito-a-mao')],
    sessionInstances: [sessao],
  });
  const { serverTime } = await treinador.pull();

  expect((await zita.pedir('POST', `/atletas/feito-a-mao/merge-into/${dela}`)).estado).toBe(403);
  expect((await treinador.pedir('POST', `/atletas/feito-a-mao/merge-into/${dela}`)).estado).toBe(204);
  await treinador.push({ resultados: [resultado('f2', 'feito-a-mao')] });

  const pull = await treinador.pull(serverTime);
  expect(apagados(pull)).toEqual(['feito-a-mao']);
  expect(pull.resultados).toMatchObject([
    { id: 'f1', atletaId: dela },
    { id: 'f2', atletaId: dela },
  ]);
  expect(pull.sessionInstances).toMatchObject([{ presencas: [dela, 'outro'] }]);
  // Marked on a phone that hasn't heard of the merge.
  await treinador.push({
    sessionInstances: [{ ...sessao, presencas: ['outro'], ausencias: { 'feito-a-mao': 'falta' } }],
    mudancas: { s1: ['presencas', 'ausencias', 'plantel', 'presencas.feito-a-mao'] },
  });
  const [marcada] = (await treinador.pull(serverTime)).sessionInstances ?? [];
  expect(marcada).toMatchObject({ presencas: ['outro'], ausencias: { [dela]: 'falta' } });
  expect(ids((await zita.pull()).resultados)).toEqual(['f1', 'f2']);
});

test.each([
  // What an older phone shows is what it read before, but for its own change.
  [['presencas', 'ausencias'], { presencas: ['b', 'c'], ausencias: { a: 'falta' } }, 'b c', { a: 'falta' }],
  [['ausencias'], { presencas: ['c'], ausencias: { a: 'falta', b: 'dispensado' } }, 'a c', { b: 'dispensado' }],
  [['presencas'], { presencas: ['c', 'd'], ausencias: { a: 'falta', b: 'falta' } }, 'c d a', { b: 'falta' }],
  [undefined, { presencas: ['c'], ausencias: { a: 'falta' } }, 'c', { a: 'falta' }],
])('an older phone names columns alone (%s), and leaves nobody marked twice', async (colunas, vindas, ...ficam) => {
  const vasco = await c.pessoa(`vasco-${colunas}`, 'treinador_gr');
  const sessao = { id: 's', date: '2026-01-01' };
  await vasco.push({ sessionInstances: [{ ...sessao, presencas: ['a', 'c'], ausencias: { b: 'falta' } }] });
  await vasco.push({ sessionInstances: [{ ...sessao, ...vindas }], ...(colunas && { mudancas: { s: colunas } }) });
  const lidas = (await vasco.pull()).sessionInstances ?? [];
  const estados = lidas.flatMap(({ presencas, ausencias }) => [(presencas as string[]).join(' '), ausencias]);
  expect(estados).toEqual(ficam);
});

test('own profiles made on two phones without network become one', async () => {
  const um = await comPerfil('abel');
  const outro = c.telefone('abel2.orvel');
  await outro.entrar('abel@teste.test');
  await outro.push({
    atletas: [atleta('adotado', { user_id: um.id })],
    resultados: [resultado('ad1', 'adotado')],
  });
  const pull = await outro.pull();
  expect(ids(pull.atletas)).toEqual([`self-${um.id}`]);
  expect(pull.resultados).toMatchObject([{ id: 'ad1', atletaId: `self-${um.id}` }]);
  expect(apagados(pull)).toEqual(['adotado']);
});

test('a push that arrives after a newer one of the same phone changes nothing', async () => {
  const bia = await c.pessoa('bia', 'treinador_gr');
  await bia.push({ envio: { de: 'bia', ordem: 2, respondida: 0 }, atletas: [atleta('b1', { nome: 'novo' })] });
  const atrasado = await bia.pedir('POST', '/sync/push', {
    envio: { de: 'bia', ordem: 1, respondida: 0 },
    atletas: [atleta('b1', { nome: 'velho' })],
  });
  expect(atrasado.estado).toBe(409);
  expect((await bia.pull()).atletas).toMatchObject([{ nome: 'novo' }]);
});

test('a deleted account leaves nothing behind, and goes from the phone of the coach', async () => {
  const treinador = await c.pessoa('celso', 'treinador_gr');
  const dina = await comPerfil('dina');
  await dina.push({ resultados: [resultado('d1', `self-${dina.id}`)] });
  await ligar(treinador, dina);
  const { serverTime } = await treinador.pull();
  await c.acao('contas', { pessoa: String(dina.id), faz: 'apagar' });

  expect((await dina.pedir('GET', '/me')).estado).toBe(401);
  expect(apagados(await treinador.pull(serverTime))).toEqual(['d1', `self-${dina.id}`]);
  const restos = await c.servidor.db.all('SELECT 1 FROM linhas WHERE dono = ? AND dados <> ?', [dina.id, '{}']);
  expect(restos).toEqual([]);
});

test('rows that no phone would make are skipped, and those beside them are kept', async () => {
  const eva = await comPerfil('eva');
  const reacao = (id: unknown, mais = {}) => ({
    ...resultado('', `self-${eva.id}`, 300),
    id,
    drill: 'reacao',
    levelId: 'da-eva',
    ...mais,
  });
  const { pending } = await eva.push({
    envio: { de: 'eva', ordem: 1, respondida: 0 },
    resultados: [
      reacao({ toString: 1 }),
      reacao('texto', { pontos: 'muitos' }),
      reacao('sem', { pontos: null }),
      reacao('negativa', { pontos: -5 }),
      reacao('melhor-negativa', { duracaoMs: -5 }),
      reacao('impossivel', { pontos: 99 }),
      reacao('pontos-negativos', { drill: 'pose', pontos: -75 }),
      reacao('boa'),
    ],
  });

  expect(pending).toBe(false);
  expect(ids((await eva.pull()).resultados)).toEqual(['boa', 'pontos-negativos']);
  const { corpo } = await eva.pedir('GET', '/ranking/global?drill=reacao&levelId=da-eva&order=ASC');
  expect(corpo.rows).toMatchObject([{ best: 300, tentativas: 1 }]);
});

test('a Flash run in which nobody touched a target has no place among the times', async () => {
  const eva = await comPerfil('eva');
  const runs = { flash: [99_999, 412], 'flash-timeout': [1, 8_599_650] };
  const resultados = Object.entries(runs).flatMap(([drill, pontos]) =>
    pontos.map((p) => ({ ...resultado(`${drill}-${p}`, `self-${eva.id}`, p), drill, levelId: 'da-eva' })),
  );
  await eva.push({ resultados });
  for (const [drill, [, best]] of Object.entries(runs)) {
    const order = drill === 'flash' ? 'ASC' : 'DESC';
    const { corpo } = await eva.pedir('GET', `/ranking/global?drill=${drill}&levelId=da-eva&order=${order}`);
    expect(corpo.rows).toMatchObject([{ best, tentativas: 1 }]);
  }
});
