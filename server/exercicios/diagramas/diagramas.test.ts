import { afterAll, beforeAll, expect, test } from 'vitest';
import type { DiagramaGuardado, SessaoDoCalendario, SessaoPartilhada } from '@/data/api';
import { emailDe } from '../../amostra/amostra';
import { cenario, type TelefoneDeTeste } from '../../cenario.apoio';
import { tirarNomesDaBiblioteca } from './desenhoDoAutor';

// The clock stands still, half an hour into July in Lisbon: every write falls in the same millisecond.
const AGORA = Date.parse('2027-06-30T23:30:00Z');

let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario({ relogio: () => AGORA });
});
afterAll(() => c.servidor.parar());

async function como(quem: string, nome = quem) {
  const telefone = c.telefone(`${nome}.orvel`);
  await telefone.entrar(emailDe(quem));
  return telefone;
}

const desenho = (notes: string) => `{ "steps": [[]], "notes": "${notes}", "deOutraVersao": 1 }`;
const gravar = (quem: TelefoneDeTeste, diagrama: string, updated_at_esperado?: string) =>
  quem.pedir<DiagramaGuardado>('PUT', '/diagramas/qualquer', { diagrama, updated_at_esperado });

test('a drawing is kept as sent, and only written over by who saw the latest copy', async () => {
  const ana = await como('ana');
  const primeiro = (await gravar(ana, desenho('um'))).corpo.updated_at;
  const segundo = (await gravar(ana, desenho('dois'), primeiro)).corpo.updated_at;
  const atual = { diagrama: desenho('dois'), updated_at: segundo };
  for (const carimbo of [primeiro, undefined]) {
    const recusa = { estado: 409, corpo: { atual, message: expect.stringContaining('alterado') } };
    expect(await gravar(ana, desenho('três'), carimbo)).toMatchObject(recusa);
  }
  for (const ilegivel of ['', '{', '{"v":99,"steps":[]}'])
    expect((await gravar(ana, ilegivel, segundo)).estado).toBe(422);
  expect((await ana.pedir('GET', '/diagramas/qualquer')).corpo).toEqual(atual);
});

test('each account has drawings of its own, an unverified coach too; a minor without consent keeps none', async () => {
  const [ana, novo] = [await como('ana'), c.telefone('novo.orvel')];
  await novo.registar('novo@teste.test', 'treinador_gr');
  expect((await novo.pedir('GET', '/diagramas/base-esp-4')).estado).toBe(404);
  expect(await novo.pedir('GET', '/diagramas/base-esp-4?se_houver=1')).toMatchObject({
    corpo: { diagrama: null, do_autor: null },
  });
  expect((await novo.pedir('PUT', '/diagramas/base-esp-4', { diagrama: desenho('meu') })).estado).toBe(200);
  expect((await novo.pedir('GET', '/diagramas')).corpo).toEqual({ diagramas: [{ exercicio_id: 'base-esp-4' }] });
  await novo.pedir('DELETE', '/diagramas/base-esp-4');
  expect((await novo.pedir('GET', '/diagramas')).corpo).toEqual({ diagramas: [] });
  expect((await ana.pedir('GET', '/diagramas/base-esp-4')).corpo.diagrama).toContain('perspE');

  const menor = await c.pessoa('menor', 'atleta');
  await menor.push({
    atletas: [{ id: `self-${menor.id}`, nome: 'M', dataNascimento: '2018-01-01', user_id: menor.id }],
  });
  expect((await gravar(menor, desenho('um'))).estado).toBe(403);
});

function propor(quem: TelefoneDeTeste, id: string, copiaDe?: string) {
  const dados = { nome: id, origem: 'custom', categoria: 'tatica', fase: 'formacao', material: '', descricao: '' };
  const resto = { escalaoMin: 'Sub-13', escalaoMax: 'Sénior', duracaoMin: 15, intensidade: 3, copiaDe };
  const createdAt = '2027-06-30T20:00:00Z';
  return quem.push({ exercicios: [{ id, ...dados, ...resto, proposalStatus: 'pending', createdAt }] });
}
const aprovar = (quem: TelefoneDeTeste, id: string) =>
  c.acao('exercicios', { id: `${quem.id}:${id}`, estado: 'approved' });

test("a shared exercise comes with its author's drawing as it was approved, until somebody draws over it", async () => {
  const [rui, sergio] = [await como('rui'), await como('sergio')];
  const ex = 'exercicio-do-rui-2';
  const decidir = (estado: string) => c.acao('exercicios', { id: `${rui.id}:${ex}`, estado });
  const ler = async (quem: TelefoneDeTeste) => {
    const { corpo } = await quem.pedir<Record<string, string | null>>('GET', `/diagramas/${ex}?se_houver=1`);
    return [corpo.diagrama, corpo.do_autor].map((texto) => texto && JSON.parse(texto));
  };
  const desenhar = async (quem: TelefoneDeTeste, notes: string) => {
    const atual = (await quem.pedir<DiagramaGuardado>('GET', `/diagramas/${ex}`)).corpo;
    const diagrama = JSON.stringify({ ...JSON.parse(atual.diagrama ?? '{"v":2,"steps":[[]]}'), notes });
    await quem.pedir('PUT', `/diagramas/${ex}`, { diagrama, updated_at_esperado: atual.updated_at });
  };
  await desenhar(rui, 'O Tiago sai cedo.');
  expect(await ler(sergio)).toEqual([null, null]);

  await decidir('approved');
  const { notes, ...aprovado } = (await ler(rui))[0];
  expect([notes, aprovado.steps[0].length > 20]).toEqual(['O Tiago sai cedo.', true]);
  expect(await ler(sergio)).toEqual([null, aprovado]);
  expect((await sergio.pedir('GET', `/diagramas/${ex}`)).estado).toBe(404);

  await rui.pedir('DELETE', `/diagramas/${ex}`);
  expect(await ler(sergio)).toEqual([null, aprovado]);
  await desenhar(sergio, 'por cima');
  expect(await ler(sergio)).toMatchObject([{ notes: 'por cima' }, undefined]);
  await decidir('rejected');
  expect(await ler(rui)).toEqual([null, null]);
});

test("an approved copy without a drawing of its own is shared with its original's, and removed it takes none", async () => {
  const [rui, sergio] = [await como('rui'), await como('sergio')];
  const ex = 'copia-do-rui';
  await propor(rui, ex, 'base-tec-1');
  await aprovar(rui, ex);
  const doAutor = async (quem: TelefoneDeTeste) =>
    (await quem.pedir<{ do_autor: string | null }>('GET', `/diagramas/${ex}?se_houver=1`)).corpo.do_autor;
  expect(JSON.parse((await doAutor(sergio)) ?? '').steps.length).toBeGreaterThan(1);
  // The original's drawing is his own, with all that he wrote on it.
  expect(await doAutor(rui)).toBeNull();

  await rui.pedir('DELETE', `/sync/exercicios/${ex}`);
  expect((await rui.pedir('PUT', `/diagramas/${ex}`, { diagrama: desenho('tarde') })).estado).toBe(404);
});

test("the copy of another coach's exercise keeps its drawing for its author too once the original is hidden", async () => {
  const [rui, sergio] = [await como('rui'), await como('sergio')];
  await propor(sergio, 'do-sergio');
  const diagrama = JSON.stringify({ v: 2, steps: [[{ id: 1, t: 'cone', x: 1, y: 5, z: 0 }]] });
  await sergio.pedir('PUT', '/diagramas/do-sergio', { diagrama });
  await aprovar(sergio, 'do-sergio');
  await propor(rui, 'do-rui', 'do-sergio');
  await aprovar(rui, 'do-rui');
  await c.acao('exercicios', { id: `${sergio.id}:do-sergio`, estado: 'rejected' });
  const ler = async (quem: TelefoneDeTeste) =>
    (await quem.pedir<{ do_autor: string | null }>('GET', '/diagramas/do-rui?se_houver=1')).corpo.do_autor;
  const partilhado = await ler(sergio);
  expect(partilhado).toContain('cone');
  expect(await ler(rui)).toBe(partilhado);
  await aprovar(rui, 'do-rui');
  expect(await ler(sergio), 'approved once more').toBe(partilhado);
});

test('an exercise approved before it was drawn is shared with the first drawing that its author saves', async () => {
  const [rui, sergio] = [await como('rui'), await como('sergio')];
  const ex = 'por-desenhar';
  await propor(rui, ex);
  await aprovar(rui, ex);
  const desenhar = async (quem: TelefoneDeTeste, ...pecas: number[]) => {
    const { updated_at } = (await quem.pedir<DiagramaGuardado>('GET', `/diagramas/${ex}?se_houver=1`)).corpo;
    const steps = [pecas.map((id) => ({ id, t: 'cone', x: id, y: 5, z: 0 }))];
    const diagrama = JSON.stringify({ v: 2, steps, notes: 'Para o Tiago' });
    await quem.pedir('PUT', `/diagramas/${ex}`, { diagrama, updated_at_esperado: updated_at });
  };
  const partilhado = async () => {
    const { exercicios = [] } = (
      await sergio.pedir<{ exercicios: { id: string; diagrama: string | null }[] }>('GET', '/library/global')
    ).corpo;
    const diagrama = JSON.parse(exercicios.find(({ id }) => id === ex)?.diagrama ?? 'null');
    return diagrama && [diagrama.steps.flat().length, diagrama.notes];
  };
  await desenhar(sergio, 1, 2, 3);
  await desenhar(rui);
  expect(await partilhado()).toBeNull();
  await desenhar(rui, 1);
  await desenhar(rui, 1, 2);
  expect(await partilhado()).toEqual([1, undefined]);
  await c.acao('catalogo', { exercicio_id: ex, oculto: '1' });
  expect(await partilhado()).toBeNull();
});

test('of the words on a drawing others get those on the discs and the built-in ones, its author all', async () => {
  const [rui, tablet, sergio] = [await como('rui'), await como('rui', 'tablet'), await como('sergio')];
  const ex = 'com-nomes';
  const palavras = [
    ['mate', '9', true],
    ['att', 'Ana', true],
    ['mate', 'Inês C.', false],
    ['gk', 'Rui', false],
    ['pass', 'Inês', false],
    ['zone', 'Do Tiago', false],
    ['post', '1.º poste', true],
    ['text', 'O Tiago sai', false],
    ['text', '«Vira!»', true],
  ] as const;
  const elementos = palavras.map(([t, lbl], x) => ({ id: x, t, x, y: 5, z: 0, lbl }));
  const diagrama = JSON.stringify({ v: 2, steps: [elementos] });
  await propor(rui, ex);
  await rui.pedir('PUT', `/diagramas/${ex}`, { diagrama });
  await aprovar(rui, ex);

  const lidas = (texto: string | null | undefined) =>
    (JSON.parse(texto ?? '').steps as { lbl?: string }[][]).flat().flatMap(({ lbl }) => lbl ?? []);
  const agora = new Date(AGORA).toISOString();
  const daBiblioteca = async () => {
    const novos = `/library/global?since=${agora}`;
    const { corpo } = await sergio.pedir<{ exercicios: { id: string; diagrama: string }[] }>('GET', novos);
    return lidas(corpo.exercicios.find(({ id }) => id === ex)?.diagrama);
  };
  const deTodos = palavras.flatMap(([, lbl, vai]) => (vai ? lbl : []));
  expect(await daBiblioteca()).toEqual(deTodos);
  expect((await tablet.pedir<DiagramaGuardado>('GET', `/diagramas/${ex}`)).corpo.diagrama).toBe(diagrama);

  // One that was shared with everything on it, and that phones have already.
  const { db } = c.servidor;
  await db.run("UPDATE biblioteca SET diagrama = ?, mudou = '2027-01-01' WHERE id = ?", [diagrama, ex]);
  await tirarNomesDaBiblioteca({ db, agora });
  expect(await daBiblioteca()).toEqual(deTodos);
});

test("the calendar has the coach's own sessions of one month", async () => {
  const ana = await como('ana');
  const doMes = async (consulta: string) =>
    (await ana.pedir<{ sessoes: SessaoDoCalendario[] }>('GET', `/coach/calendario${consulta}`)).corpo.sessoes;
  const julho = await doMes('');
  expect(julho).toContainEqual({
    id: 'sessao-com-fases-ana',
    data: '2027-07-10',
    nome: 'Força e reação em casa',
    hora: '18:30',
  });
  expect(julho.filter(({ id, data }) => id.includes('rui') || !data.startsWith('2027-07'))).toEqual([]);
  expect((await doMes('?mes=2027-06')).map(({ id }) => id)).toContain('sessao-feita');
  expect((await ana.pedir('GET', '/coach/calendario?mes=2027-13')).estado).toBe(422);
  expect((await (await como('tomas')).pedir('GET', '/coach/calendario')).estado).toBe(403);
});

const ITEM = { exerciseId: 'base-esp-4', exerciseNome: 'Bolas paradas', durationSec: 900 };

test("an attached exercise reaches both of the coach's phones once, last in the session, and keeps its phase", async () => {
  const id = 'sessao-com-fases-ana';
  const [ana, outro] = [await como('ana'), await como('ana', 'tablet')];
  const antes = await ana.pull();
  const anexar = async (fase: number) => (await ana.pedir('POST', `/sessoes/${id}/itens`, { ...ITEM, fase })).corpo;
  expect([await anexar(1), await anexar(0)]).toEqual([{ ja_estava: false }, { ja_estava: true }]);

  const recebidos = async (quem: TelefoneDeTeste) =>
    (await quem.pull(antes.serverTime)).sessionInstanceItems?.filter((i) => i.exerciseId === ITEM.exerciseId);
  const novo = { ...ITEM, instanceId: id, ordem: 5, done: 'nao', exerciseCategoria: expect.any(String) };
  for (const quem of [ana, outro]) expect(await recebidos(quem)).toMatchObject([novo]);

  const [item] = (await recebidos(outro)) ?? [];
  await outro.push({ sessionInstances: antes.sessionInstances, sessionInstanceItems: [{ ...item, done: 'sim' }] });
  const { sessao } = (await ana.pedir<{ sessao: SessaoPartilhada }>('GET', `/sessoes/${id}`)).corpo;
  expect(sessao.itens.at(-1)).toMatchObject({ id: item?.id, done: 'sim', fase: 1 });

  const comEle = async (quem: TelefoneDeTeste) =>
    (await quem.pedir('GET', '/exercicios/base-esp-4/sessoes')).corpo.sessoes;
  expect([await comEle(ana), await comEle(await como('rui'))]).toEqual([[id], []]);
  await ana.pedir('DELETE', `/sync/session_instance_items/${item?.id}`);
  expect(await comEle(ana)).toEqual([]);
});

test.each([
  ['a colleague who may read it', 'bartolomeu', 'sessao-de-juvenis', null, 403],
  ['a stranger', 'ana', 'sessao-de-juvenis', null, 403],
  ['an unknown session', 'rui', 'nenhuma', null, 404],
  ['a phase past the last', 'rui', 'sessao-de-juvenis', 2, 422],
  ['a phase of a session without any', 'rui', 'sessao-do-rui', 0, 422],
  ['no phase', 'rui', 'sessao-do-rui', null, 200],
])('attaching: %s', async (_, quem, sessao, fase, estado) => {
  const item = { ...ITEM, exerciseId: 'desconhecido', fase };
  expect((await (await como(quem)).pedir('POST', `/sessoes/${sessao}/itens`, item)).estado).toBe(estado);
});
