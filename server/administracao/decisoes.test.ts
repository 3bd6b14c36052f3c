/*
 * Follows proposals from the people who send them to the administrator's decision and back, for
 * exercises, verification documents and metrics. People made for the test or found in the sample
 * are the authors, and alice decides through the routes under /admin. Each test checks that the
 * item leaves the pending list, that a second decision is refused with 422, and that the outcome
 * reaches its author, by the next pull, by the verification's state or by e-mail. The server is
 * shared, so the lists also hold what the sample put there.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { ExercicioProposto, MetricaProposta, VerificacaoPendente } from '@/data/api';
import { emailDe } from '../amostra/amostra';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
let alice: TelefoneDeTeste;
beforeAll(async () => {
  c = await cenario();
  alice = await c.daAmostra('alice', 'brenn');
});
afterAll(() => c.servidor.parar());

const decidir = async (caminho: string, corpo: object = {}) =>
  (await alice.pedir('POST', `/admin/${caminho}`, corpo)).estado;
/**
 * Oldest first, so at(-1) on the result is the latest mail to that address.
 */
const emailsDe = async (para: string) =>
  (await c.servidor.db.all<{ texto: string }>('SELECT texto FROM emails WHERE para = ? ORDER BY id', [para])).map(
    ({ texto }) => texto,
  );

test('an exercise is approved for the chosen audience, whichever way it came and whoever has one with the same id', async () => {
  const [lara, ivo] = [await c.pessoa('lara', 'treinador_gr'), await c.pessoa('ivo', 'treinador_gr')];
  const descricao = 'Cai de lado.';
  // Both authors use the id "igual". Ids made on a phone are only unique for their owner, so the
  // server has to keep the two proposals apart.
  const exercicio = { id: 'igual', categoria: 'tecnica', descricao, publico: 'gr', proposalStatus: 'pending' };
  await lara.push({ exercicios: [{ ...exercicio, nome: 'Da Lara' }] });
  await ivo.push({ exercicios: [{ ...exercicio, nome: 'Do Ivo' }] });
  // The answer to the first was lost.
  for (const _ of [1, 2]) await lara.pedir('POST', '/exercicios', { nome: 'Enviado', categoria: 'forca', descricao });
  // The names filter out the proposals that come with the sample.
  const pendentes = async () => {
    const { corpo } = await alice.pedir<ExercicioProposto[]>('GET', '/admin/exercicios/pending');
    return corpo.filter((e) => /Lara|Ivo|Enviado/.test(e.nome));
  };
  // The rest element catches surplus proposals: the array must match in length, so a second
  // "Enviado" from the repeated request would make this fail.
  const [daLara, doIvo, enviado, ...repetidos] = await pendentes();
  expect([daLara, doIvo, enviado, ...repetidos]).toMatchObject([
    { nome: 'Da Lara', categoria: 'tecnica', descricao, autor: 'lara@teste.test', publico: 'gr' },
    { nome: 'Do Ivo' },
    { nome: 'Enviado', descricao, publico: null },
  ]);
  // The id goes into the path, so it is encoded. A missing proposal gives an empty id, and the
  // expected state then fails the test.
  const aprovar = (proposta?: ExercicioProposto, publico?: string) =>
    decidir(`exercicios/${encodeURIComponent(proposta?.id ?? '')}/approve`, { publico });

  // The author proposed "gr" and the administrator chooses "campo"; the library below has to show
  // the administrator's choice.
  expect(await aprovar(daLara, 'campo')).toBe(204);
  expect(await pendentes()).toEqual([doIvo, enviado]);
  expect([await aprovar(doIvo, 'gr'), await aprovar(enviado, 'ambos')]).toEqual([204, 204]);
  // A proposal that was decided gives 422, one that never existed 404.
  expect([await aprovar(daLara, 'gr'), await decidir('exercicios/999/reject')]).toEqual([422, 404]);

  const { corpo } = await alice.pedir<{ exercicios: Record<string, string>[] }>('GET', '/library/global');
  const naBiblioteca = (nome: string) => corpo.exercicios.find((e) => e.nome === nome);
  expect(['Da Lara', 'Do Ivo', 'Enviado'].map((nome) => naBiblioteca(nome)?.publico)).toEqual(['campo', 'gr', 'ambos']);

  // Her phone sends it once more before it has heard of the decision, and then changes the audience herself.
  const vista = async () => (await lara.pull()).exercicios?.map((e) => [e.proposal_status, e.publico]);
  // The phone still says "pending" and "gr". That is the old proposal again and no new one, so the
  // decision and its audience stand.
  await lara.push({ exercicios: [{ ...exercicio, nome: 'Da Lara' }] });
  expect(await vista()).toEqual([['approved', 'campo']]);
  // Now the phone knows of the approval, so "gr" in place of "campo" is a change of her own, and
  // the exercise has to be approved again.
  await lara.push({ exercicios: [{ ...exercicio, nome: 'Da Lara', proposalStatus: 'approved' }] });
  expect(await vista()).toEqual([['pending', 'gr']]);
});

test('nobody approves a document that was replaced meanwhile, and none is kept once it is decided', async () => {
  const carlos = await c.pessoa('carlos', 'treinador');
  const enviar = async () => {
    const corpo = new FormData();
    // Random content makes the two documents differ, so the second really replaces something.
    corpo.append('ficheiro', new File([`${Math.random()}`], 'x.pdf', { type: 'application/pdf' }));
    corpo.append('tipo_documento', 'certificado_curso');
    corpo.append('consentimento', '1');
    await carlos.pedir('POST', '/verificacoes', corpo);
    const { corpo: pendentes } = await alice.pedir<VerificacaoPendente[]>('GET', '/admin/verificacoes/pending');
    // The newest request is expected at the end of the list.
    return pendentes.at(-1) as VerificacaoPendente;
  };
  const antigo = await enviar();
  const novo = await enviar();
  expect(novo).toMatchObject({ email: 'carlos@teste.test', perfil: 'treinador', ehPdf: true });
  const documento = `/admin/verificacoes/${novo.id}/documento`;
  // Uses fetch directly, because the answer is a file and the test needs its content type.
  const ler = (quem: TelefoneDeTeste) =>
    fetch(c.servidor.api('x.orvel') + documento, { headers: { Authorization: `Bearer ${quem.token}` } });
  const lido = await ler(alice);
  // Even the person who sent the document gets 403 here, since the route belongs to the
  // administration.
  expect([lido.status, lido.headers.get('content-type'), (await ler(carlos)).status]).toEqual([
    200,
    'application/pdf',
    403,
  ]);

  // The first request stopped existing when the second came in, so an administrator with an old
  // list can't approve a document without having seen the current one.
  expect(await decidir(`verificacoes/${antigo.id}/approve`)).toBe(404);
  expect(await decidir(`verificacoes/${novo.id}/reject`, { motivo: 'Está caducado.' })).toBe(204);
  expect(await decidir(`verificacoes/${novo.id}/approve`)).toBe(422);
  const { verificacao } = (await carlos.pedir<{ verificacao: object }>('GET', '/me/verificacao')).corpo;
  expect(verificacao).toMatchObject({ pedido: 'rejeitada', motivo: 'Está caducado.' });
  expect((await emailsDe('carlos@teste.test')).at(-1)).toContain('Está caducado.');
  // Finds a row only if the document itself is still stored; the request's record may remain
  // without it.
  const guardado = await c.servidor.db.first('SELECT 1 FROM verificacoes WHERE id = ? AND documento IS NOT NULL', [
    novo.id,
  ]);
  expect(guardado).toBeNull();
});

test('a metric leaves the list with its decision, which its author reads by e-mail', async () => {
  const pendentes = async () =>
    (await alice.pedir<{ metricas: MetricaProposta[] }>('GET', '/admin/metricas/pendentes')).corpo.metricas;
  // The sample's proposals come oldest first: one by Rui, one without an author, and the
  // remainder, which has to stay untouched.
  const [doRui, semAutor, ...resto] = await pendentes();
  expect([doRui?.proposta_por, semAutor?.proposta_por]).toEqual(['Rui Tavares', null]);
  expect(await decidir(`metricas/${doRui?.id}/devolver`, { nota: 'Faltam os limiares' })).toBe(204);
  // The opposite decision is refused just like the same one would be.
  expect(await decidir(`metricas/${doRui?.id}/aprovar`)).toBe(422);
  // There is nobody to write to here, and the decision must go through all the same.
  expect(await decidir(`metricas/${semAutor?.id}/aprovar`)).toBe(204);
  expect(await pendentes()).toEqual(resto);
  expect((await emailsDe(emailDe('rui'))).at(-1)).toContain('Faltam os limiares');
});
