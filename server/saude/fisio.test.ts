/*
 * Tests physiotherapy through a running test server, with the people of the sample as its callers.
 * They cover notes and plans, the weekly load, exercises, the athlete's record, and what returns
 * when a removed physiotherapist is let in again. Each test gets its own scenario, with Filipa and
 * Nuno as physiotherapists and Matilde as the usual athlete. `passaram` moves the server's clock
 * but not the test's own, so dates made with `new Date()` stay on the real day.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { apiFisiosEE, CargaSemanal, FichaFisio, ItemPlanoFisio, NotaFisio, PlanoDoFisio } from '@/data/api';
import { addDays, startOfWeek } from '@/data/dias';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
let filipa: TelefoneDeTeste;
let nuno: TelefoneDeTeste;
let dela: string;
/** How many days the server's clock is ahead. */
let passaram: number;

const ler = async <T>(quem: TelefoneDeTeste, caminho: string) => (await quem.pedir<T>('GET', caminho)).corpo;

beforeEach(async () => {
  passaram = 0;
  // The clock reads `passaram` each time it is asked, so a test can move it while the server runs:
  // 21 puts the server 21 times 86,400,000 ms ahead. It has to be back at 0 before the next
  // scenario starts.
  c = await cenario({ relogio: () => Date.now() + passaram * 86_400_000 });
  filipa = await c.daAmostra('filipa');
  nuno = await c.daAmostra('nuno');
  // The routes want the id of the athlete's row, which is `self-` and the account id, not the
  // account id alone.
  dela = `self-${(await c.daAmostra('matilde')).id}`;
});
afterEach(() => c.servidor.parar());

/**
 * Ten minutes at `media` are worth 50 `au` in the weekly load, which the load test relies on.
 */
const ITEM: ItemPlanoFisio = {
  nome: 'Prancha',
  categoria: 'forca',
  series: 3,
  repeticoes: '10',
  execucao: 'Devagar',
  minutos: 10,
  intensidade: 'media',
};

test('two physiotherapists of one athlete each have their own notes and plans', async () => {
  const notas = async (quem: TelefoneDeTeste) =>
    (await ler<{ notas: NotaFisio[] }>(quem, `/fisio/notas?atleta_id=${dela}`)).notas;
  const planos = async (quem: TelefoneDeTeste) =>
    (await ler<{ planos: PlanoDoFisio[] }>(quem, `/fisio/planos?atleta_id=${dela}`)).planos;
  const hoje = new Date().toISOString().slice(0, 10);
  // The blanks are there on purpose: text is expected back trimmed, and a summary of blanks alone
  // as null.
  await filipa.pedir('POST', '/fisio/notas', { atleta_id: dela, nota: ' Dói ao saltar ', resumo: '  ' });
  await filipa.pedir('POST', '/fisio/planos', { atleta_id: dela, titulo: ' Anca ', inicio: hoje, itens: [ITEM] });

  const [nota] = await notas(filipa);
  const [plano] = await planos(filipa);
  expect(nota).toMatchObject({ nota: 'Dói ao saltar', resumo: null });
  expect(plano).toMatchObject({ titulo: 'Anca', objetivo: null, arquivado: false, itens: [ITEM] });
  expect([await notas(nuno), await planos(nuno)]).toEqual([[], []]);

  const agir = async (quem: TelefoneDeTeste) => [
    (await quem.pedir('DELETE', `/fisio/notas/${nota?.id}`)).estado,
    (await quem.pedir('POST', `/fisio/planos/${plano?.id}/arquivar`)).estado,
  ];
  // The order matters, as the calls run from left to right. Nuno tries while the note still
  // exists, so his 403 is about the right and not about a missing note. Filipa's second round
  // finds the note gone, 404, while archiving an archived plan still gives 204.
  expect([await agir(nuno), await agir(filipa), await agir(filipa)]).toEqual([
    [403, 403],
    [204, 204],
    [404, 204],
  ]);
  // Archiving keeps the plan in its writer's list, unlike deleting the note.
  expect(await planos(filipa)).toMatchObject([{ titulo: 'Anca', arquivado: true }]);
});

test('a plan counts in the weekly load to the week in which it is archived, unless another takes its place in it', async () => {
  const ana = await c.daAmostra('ana');
  const hoje = new Date().toISOString().slice(0, 10);
  const carga = async (dia: string) =>
    (await ler<{ carga: CargaSemanal }>(ana, `/atletas/${dela}/carga?dia=${dia}`)).carga.fisio;
  // The day before this week begins, so the plan starts on the last day of last week. That one day
  // must be enough for the whole of that week to count.
  const inicio = addDays(startOfWeek(hoje), -1);
  // The second exercise has no minutes and must add nothing: the plan weighs 10 minutes, not 20.
  const itens = [ITEM, { ...ITEM, minutos: null }];
  expect((await filipa.pedir('POST', '/fisio/planos', { atleta_id: dela, titulo: 'x', inicio, itens })).estado).toBe(
    204,
  );
  // Nothing for the week before the plan starts, then the same weight for its first week and for
  // this one.
  expect([await carga(addDays(inicio, -7)), await carga(inicio), await carga(hoje)]).toEqual([
    { au: 0, minutos: 0 },
    { au: 50, minutos: 10 },
    { au: 50, minutos: 10 },
  ]);

  const { planos } = await ler<{ planos: PlanoDoFisio[] }>(filipa, `/fisio/planos?atleta_id=${dela}`);
  await filipa.pedir('POST', `/fisio/planos/${planos[0]?.id}/arquivar`);
  expect((await carga(hoje)).minutos, 'archived on Sunday evening').toBe(10);
  const outro = { atleta_id: dela, titulo: 'y', inicio: hoje, itens: [{ ...ITEM, minutos: 7 }] };
  await nuno.pedir('POST', '/fisio/planos', outro);
  expect((await carga(hoje)).minutos, "a colleague's stands beside it").toBe(17);
  // Filipa's new plan takes the place of her archived one this week, so 7 of hers and 7 of Nuno's
  // make 14. Last week is not touched and keeps her 10.
  await filipa.pedir('POST', '/fisio/planos', { ...outro, titulo: 'z' });
  expect([(await carga(hoje)).minutos, (await carga(inicio)).minutos]).toEqual([14, 10]);
});

test.each<[string, object]>([
  ['no exercise', { itens: [] }],
  ['no sets at all', { itens: [{ ...ITEM, series: 0 }] }],
  ['time below zero', { itens: [{ ...ITEM, minutos: -5 }] }],
  ['sets in words', { itens: [{ ...ITEM, series: '3' }] }],
  ['a blank title', { titulo: '  ' }],
  ['a day that does not exist', { inicio: '2026-02-30' }],
])('a plan with %s is refused', async (_, mudanca) => {
  // The change is spread last over a plan that is otherwise valid, so a 422 can only come from the
  // one field under test.
  const plano = { atleta_id: dela, titulo: 'x', inicio: '2026-02-02', itens: [ITEM], ...mudanca };
  expect((await filipa.pedir('POST', '/fisio/planos', plano)).estado).toBe(422);
});

test('a new exercise is its writer’s at once, and one proposal, also when it is sent twice', async () => {
  const novo = { nome: ' Ponte a uma perna ', categoria: 'forca', descricao: 'Anca alta.' };
  const criar = async () => (await filipa.pedir('POST', '/fisio/exercicios', novo)).corpo;
  // The second request goes out after the first was answered. Equal answers mean the same id, so
  // no second row was made.
  expect(await criar()).toEqual(await criar());
  const doFisio = await ler<{ exercicios: object[] }>(filipa, '/fisio/exercicios');
  expect(doFisio.exercicios).toContainEqual({ id: expect.any(Number), nome: 'Ponte a uma perna', categoria: 'forca' });
  expect(await ler(nuno, '/fisio/exercicios')).toEqual({ exercicios: [] });
  // Read straight from the table, to count the proposals. `Ponte` picks out this exercise among
  // others she may have proposed.
  const propostas = await c.servidor.db.all<{ dados: string }>(
    "SELECT dados FROM propostas WHERE de = ? AND dados LIKE '%Ponte%'",
    [filipa.id],
  );
  expect(propostas.map(({ dados }) => JSON.parse(dados))).toEqual([{ ...novo, nome: 'Ponte a uma perna' }]);
});

test('the record has finished analyses in plain words, and none while the guardian has them switched off', async () => {
  const ines = await c.daAmostra('ines');
  const id = `self-${ines.id}`;
  // A failed analysis is added so that the exact list of ids below also proves that it is left
  // out.
  await ines.push({ poseAnalises: [{ id: 'por-acabar', atletaId: id, vista: 'frontal', status: 'falhou' }] });
  const ficha = () => ler<FichaFisio>(nuno, `/fisio/ficha?atleta_id=${id}`);
  const antes = await ficha();
  expect(antes.analises.map((a) => a.id)).toEqual([
    'analise-ines-frontal-aceitavel',
    'analise-ines-lateral-boa',
    'analise-ines-frontal-sensivel',
  ]);
  expect(antes.analises[2]?.observacoes).toContainEqual(
    expect.objectContaining({ titulo: 'Vale a pena um treinador ver isto' }),
  );
  expect(antes.medicoes.filter(({ tipo }) => tipo === 'altura').at(-1)).toEqual({ tipo: 'altura', valor: 156 });

  await c.acao('analise-tecnica', { atleta: id, ligada: '0' });
  // Compared with the whole earlier record: switching the analyses off must change these two
  // fields and leave the person and the measurements as they were.
  expect(await ficha()).toEqual({ ...antes, analises: [], poseDesligada: true });
});

// The three numbers are the minutes in the weeks that hold day 0, 7 and 21 after the start. Back
// in the same week, there is no gap: 10, 10, 10. Back after 21 days, the week in between has
// nothing: 10, 0, 10.
test.each([
  ['in the same week', 0, [10, 10, 10]],
  ['weeks later', 21, [10, 0, 10]],
])(
  'a plan that the removal of its physiotherapist archived comes back with her, %s; one that she ended stays so',
  async (_, dias, semanas) => {
    const [paulo, matilde] = [await c.daAmostra('paulo'), await c.daAmostra('matilde')];
    const hoje = new Date().toISOString();
    const inicio = startOfWeek(hoje);
    // 'Acabado' is made and archived before 'Anca' exists, so `planos[0]` can only be the one that
    // is meant to end.
    for (const titulo of ['Acabado', 'Anca']) {
      await filipa.pedir('POST', '/fisio/planos', { atleta_id: dela, titulo, inicio, itens: [ITEM] });
      if (titulo === 'Anca') continue;
      const { planos } = await ler<{ planos: PlanoDoFisio[] }>(filipa, `/fisio/planos?atleta_id=${dela}`);
      await filipa.pedir('POST', `/fisio/planos/${planos[0]?.id}/arquivar`);
    }
    const emVigor = async () =>
      (await ler<{ planos: PlanoDoFisio[] }>(matilde, '/me/fisio-planos')).planos.map(({ titulo }) => titulo);
    const { fisios } = await ler<Awaited<ReturnType<typeof apiFisiosEE>>>(paulo, '/guardian/fisios');
    const seu = fisios.find((f) => f.fisio_nome === 'Filipa Andrade');
    // The answer to the first was lost.
    for (const _vez of [1, 2]) await paulo.pedir('POST', `/guardian/fisios/${seu?.id}/retirar`);
    expect(await emVigor()).toEqual([]);

    passaram = dias;
    const conta = await c.servidor.db.first<{ codigo: string }>('SELECT codigo FROM contas WHERE id = ?', [filipa.id]);
    await paulo.pedir('POST', '/guardian/fisios', { atleta_id: dela, codigo: conta?.codigo });
    // Asking again is not enough: the plans stay away until the physiotherapist accepts.
    expect(await emVigor()).toEqual([]);
    // The id is the one from before the removal, so the new request has to have taken up the same
    // link.
    await filipa.pedir('POST', `/fisio/vinculos/${seu?.id}/accept`);
    // Only the plan that the removal had archived returns. 'Acabado' was ended by Filipa herself
    // and stays ended.
    expect(await emVigor()).toEqual(['Anca']);
    // Both cases are read from the same day, also the one in which she came back at once, so that
    // the last of the three weeks has begun.
    passaram = 21;
    const ana = await c.daAmostra('ana');
    const minutos = [0, 7, 21].map(async (mais) => {
      const carga = `/atletas/${dela}/carga?dia=${addDays(inicio, mais)}`;
      return (await ler<{ carga: CargaSemanal }>(ana, carga)).carga.fisio.minutos;
    });
    expect(await Promise.all(minutos)).toEqual(semanas);
  },
);

test('nothing comes back with a physiotherapist whom a blocked stranger had let in and removed', async () => {
  const [paulo, matilde, alice] = [
    await c.daAmostra('paulo'),
    await c.daAmostra('matilde'),
    await c.daAmostra('alice'),
  ];
  const chat = `/atletas/${dela}/chat-clinico`;
  const plano = { atleta_id: dela, titulo: 'Anca', inicio: new Date().toISOString().slice(0, 10), itens: [ITEM] };
  // A plan and a message from before the removal, so that there is something that could wrongly
  // come back.
  await filipa.pedir('POST', '/fisio/planos', plano);
  await paulo.pedir('POST', chat, { texto: 'Sou o pai' });
  const ligar = async (encarregado: TelefoneDeTeste) => {
    const conta = await c.servidor.db.first<{ codigo: string }>('SELECT codigo FROM contas WHERE id = ?', [filipa.id]);
    await encarregado.pedir('POST', '/guardian/fisios', { atleta_id: dela, codigo: conta?.codigo });
  };
  const { fisios } = await ler<Awaited<ReturnType<typeof apiFisiosEE>>>(paulo, '/guardian/fisios');
  const seu = fisios.find((f) => f.fisio_nome === 'Filipa Andrade')?.id;
  await paulo.pedir('POST', `/guardian/fisios/${seu}/retirar`);
  // Checked at once, because without the block the rest would test an ordinary return. The order
  // counts too: he removes her first, while he still can.
  expect((await alice.pedir('POST', `/admin/users/${paulo.id}/block`)).estado).toBe(204);

  // A new guardian, with a consent of her own, has to let Filipa in, as the blocked one no longer
  // can.
  const mae = await c.pessoa('mae', 'encarregado');
  await matilde.pedir('POST', '/consents', { atleta_id: dela, guardian_email: 'mae@teste.test' });
  const { codigo } = await c.acao('consentimentos', { atleta: 'matilde', genero: 'dados', estado: 'aceite' });
  await mae.pedir('POST', '/guardian/claim', { codigo });
  await ligar(mae);
  // The 204 shows that the link stands again. Without it, the empty lists below could just mean
  // that she was never let in.
  expect((await filipa.pedir('POST', `/fisio/vinculos/${seu}/accept`)).estado).toBe(204);
  expect(await ler(matilde, '/me/fisio-planos')).toEqual({ planos: [] });
  // The old message must stay hidden too, though she can open the chat again.
  expect(await ler(filipa, chat)).toMatchObject({ mensagens: [] });
});
