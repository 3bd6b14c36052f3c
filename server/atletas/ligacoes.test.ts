import { afterAll, beforeAll, expect, test } from 'vitest';
import type { EquipaComMembros, EquipaDaLista, LigacaoDoTreinador } from '@/data/api';
import type { Assignment } from '@/data/tipos';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario();
});
afterAll(() => c.servidor.parar());

let contador = 0;
const unico = (nome: string) => `${nome}${++contador}`;
const ler = async <T>(quem: TelefoneDeTeste, caminho: string) => (await quem.pedir<T>('GET', caminho)).corpo;
const treinos = async (quem: TelefoneDeTeste, caminho: string) =>
  (await ler<{ assignments: Assignment[] }>(quem, caminho)).assignments;
const titulos = async (quem: TelefoneDeTeste, caminho: string) =>
  (await treinos(quem, caminho)).map((t) => t.title).sort();
const membros = async (quem: TelefoneDeTeste, equipa: string) =>
  (await ler<{ team: EquipaComMembros }>(quem, equipa)).team.members.map((m) => m.atleta.nome);
const codigoDe = async (quem: TelefoneDeTeste) => (await ler<{ coach_code: string }>(quem, '/coach/code')).coach_code;
const ligar = (treinador: TelefoneDeTeste, atleta: TelefoneDeTeste, estado = 'aceite') =>
  c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(atleta.id), estado });
const dar = (quem: TelefoneDeTeste, caminho: string, title: string, mais = {}) =>
  quem.pedir('POST', caminho, { title, scheduled_for: '2030-05-02', client_op_id: unico('op'), ...mais });

async function novaAtleta() {
  const eva = await c.pessoa(unico('eva'), 'atleta');
  const dela = `self-${eva.id}`;
  await eva.push({
    atletas: [{ id: dela, nome: 'Eva', dataNascimento: '2000-01-01', user_id: eva.id }],
    resultados: [{ id: unico('r'), atletaId: dela, pontos: 1 }],
  });
  return { eva, dela };
}

/** Makes a team and gives the address of its routes. */
async function novaEquipa(treinador: TelefoneDeTeste, atletas: string[], adjunto?: TelefoneDeTeste) {
  const nova = { name: 'GR', client_op_id: unico('op') };
  const equipa = `/teams/${(await treinador.pedir<{ team: { id: number } }>('POST', '/teams', nova)).corpo.team.id}`;
  for (const atleta_id of atletas) await treinador.pedir('POST', `${equipa}/members`, { atleta_id });
  if (adjunto) await treinador.pedir('POST', `${equipa}/staff`, { codigo: await codigoDe(adjunto) });
  return equipa;
}

type Partes = { ana: TelefoneDeTeste; eva: TelefoneDeTeste; ligacao: string };

test.each<[string, (partes: Partes) => Promise<unknown>]>([
  ['the athlete', ({ eva, ligacao }) => eva.pedir('POST', `${ligacao}/revoke`)],
  ['the coach', ({ ana, ligacao }) => ana.pedir('POST', `${ligacao}/revoke`)],
  ['a removal from the squad', ({ ana, eva }) => ana.pedir('DELETE', `/sync/atletas/self-${eva.id}`)],
  ["the server's page", ({ ana, eva }) => ligar(ana, eva, 'terminada')],
  ["a refusal on the server's page", ({ ana, eva }) => ligar(ana, eva, 'rejeitado')],
])("a link ended by %s takes the athlete out of that coach's teams and trainings only", async (_, terminar) => {
  const ana = await c.pessoa(unico('ana'), 'treinador_gr');
  const rui = await c.pessoa(unico('rui'), 'treinador_gr');
  const { eva, dela } = await novaAtleta();
  await ligar(ana, eva);
  await ligar(rui, eva);
  // Each is the other's assistant, and gives a training in both teams.
  const daAna = await novaEquipa(ana, [dela], rui);
  const doRui = await novaEquipa(rui, [dela], ana);
  await dar(ana, `${daAna}/assign`, 'A por Ana');
  await dar(rui, `${daAna}/assign`, 'A por Rui');
  await dar(ana, `${doRui}/assign`, 'R por Ana');
  await dar(ana, '/assignments', 'Direto', { atleta_id: dela });
  const [concluido, aberto] = (await treinos(ana, `${daAna}/assignments`)).map((t) => `/assignments/${t.id}`);
  await eva.pedir('PATCH', `${concluido}/complete`);
  const { serverTime } = await ana.pull();
  const { links } = await ler<{ links: LigacaoDoTreinador[] }>(ana, '/coach-links');

  await terminar({ ana, eva, ligacao: `/coach-links/${links[0]?.id}` });
  const ultimoDia = async () =>
    (await c.servidor.db.first<{ em: string }>('SELECT em FROM ligacoes WHERE id = ?', [links[0]?.id ?? 0]))?.em ?? '';
  const dia = await ultimoDia();
  await ana.pedir('POST', `/coach-links/${links[0]?.id}/revoke`);
  expect((await ultimoDia()) <= dia, 'an ended link moves no day forward').toBe(true);

  for (const quem of [ana, rui]) {
    expect(await membros(quem, daAna)).toEqual([]);
    expect(await titulos(quem, `${daAna}/assignments`)).toEqual([]);
    const { teams } = await ler<{ teams: EquipaDaLista[] }>(quem, '/teams');
    expect(Object.fromEntries(teams.map((e) => [`/teams/${e.id}`, e.members_count]))).toEqual({
      [daAna]: 0,
      [doRui]: 1,
    });
    expect((await quem.pedir('PATCH', `${aberto}/complete`)).estado).toBe(404);
    expect((await quem.pedir('DELETE', `${concluido}`)).estado).toBe(404);
  }
  expect(await titulos(ana, '/coach/assignments')).toEqual(['R por Ana']);
  expect(await titulos(rui, '/coach/assignments')).toEqual([]);
  const mudanca = { title: 'Direto', from: '2030-05-02', to: '2030-05-03' };
  expect((await ana.pedir('POST', '/coach/assignments/reschedule', mudanca)).corpo).toEqual({ movidos: 0 });
  expect((await ana.pull(serverTime)).deletions).toContainEqual({ collection: 'atletas', id: dela });

  expect(await titulos(eva, '/me/assignments')).toEqual(['A por Ana', 'A por Rui', 'R por Ana']);
  expect((await eva.pedir('PATCH', `${aberto}/complete`)).estado).toBe(204);
  expect(await eva.pull()).toMatchObject({ atletas: [{ id: dela }], resultados: [{ atletaId: dela }] });

  await ligar(ana, eva);
  expect([await membros(ana, daAna), await membros(ana, doRui)]).toEqual([[], ['Eva']]);
});

test('a closed verification only hides: the athlete is back in the team once it opens', async () => {
  const ana = await c.pessoa(unico('ana'), 'treinador_gr');
  const { eva, dela } = await novaAtleta();
  await ligar(ana, eva);
  const equipa = await novaEquipa(ana, [dela]);
  const verificar = (sim: number) =>
    c.servidor.db.run('UPDATE contas SET verificado = ?, graca_ate = NULL WHERE id = ?', [sim, ana.id]);

  await verificar(0);
  expect(await membros(ana, equipa)).toEqual([]);
  await verificar(1);
  expect(await membros(ana, equipa)).toEqual(['Eva']);
});

test('a merge leaves one athlete, once in each team of either, with the results, trainings and notes of both', async () => {
  const ana = await c.pessoa(unico('ana'), 'treinador_gr');
  const { eva, dela } = await novaAtleta();
  await ligar(ana, eva);
  await ana.push({
    atletas: [{ id: 'dupla', nome: 'Eva à mão', dataNascimento: '2000-01-01' }],
    resultados: [{ id: 'da-dupla', atletaId: 'dupla', pontos: 2 }],
  });
  const equipas = [await novaEquipa(ana, ['dupla']), await novaEquipa(ana, ['dupla', dela])];
  await dar(ana, '/assignments', 'Da dupla', { atleta_id: 'dupla' });
  await ana.pedir('POST', '/notas', { atleta_ids: ['dupla'], texto: 'Boa saída' });

  expect((await ana.pedir('POST', `/atletas/dupla/merge-into/${dela}`)).estado).toBe(204);

  for (const equipa of equipas) expect(await membros(ana, equipa)).toEqual(['Eva']);
  expect(await titulos(eva, '/me/assignments')).toEqual(['Da dupla']);
  expect(await c.servidor.db.all("SELECT atleta FROM notas WHERE texto = 'Boa saída'")).toEqual([{ atleta: dela }]);
  expect(await ana.pull()).toMatchObject({
    atletas: [{ id: dela }],
    resultados: [{ atletaId: dela }, { atletaId: dela }],
  });
});

test('a merge may be repeated, but a profile that was deleted or went into another is not told as merged', async () => {
  const ana = await c.pessoa(unico('ana'), 'treinador_gr');
  const [uma, outra] = [await novaAtleta(), await novaAtleta()];
  for (const { eva } of [uma, outra]) await ligar(ana, eva);
  await ana.push({ atletas: ['fundida', 'apagada'].map((id) => ({ id, nome: id, dataNascimento: '2000-01-01' })) });
  await ana.pedir('DELETE', '/sync/atletas/apagada');
  const estados = [];
  for (const [origem, { dela }] of [
    ['fundida', uma],
    ['fundida', uma],
    ['fundida', outra],
    ['apagada', uma],
  ] as const) {
    estados.push((await ana.pedir('POST', `/atletas/${origem}/merge-into/${dela}`)).estado);
  }
  expect(estados).toEqual([204, 204, 404, 404]);
});

test.each([
  ['accept', 'reject'],
  ['reject', 'accept'],
])('the answer "%s" may be repeated, but not changed', async (dada, contraria) => {
  const ana = await c.pessoa(unico('ana'), 'treinador_gr');
  await ligar(ana, (await novaAtleta()).eva, 'pendente');
  const { links } = await ler<{ links: LigacaoDoTreinador[] }>(ana, '/coach-links');
  const responder = async (como: string) => (await ana.pedir('POST', `/coach-links/${links[0]?.id}/${como}`)).estado;
  expect([await responder(dada), await responder(dada), await responder(contraria)]).toEqual([204, 204, 422]);
});

test("a request's notice reaches the coach's phone when it has network, and nobody else's", async () => {
  const ana = await c.pessoa('avisada', 'treinador_gr');
  const rui = await c.pessoa('outro', 'treinador_gr');
  /** Registers a phone; gives a function that waits for its next notice. */
  const escutar = async (quem: TelefoneDeTeste, nome: string) => {
    await quem.pedir('POST', '/push/token', { token: `navegador:${nome}.localhost`, platform: 'android' });
    const canal = (await fetch(c.servidor.api(nome).replace(/api$/, '_avisos'))).body?.getReader();
    return async () => JSON.parse(new TextDecoder().decode((await canal?.read())?.value).replace('data:', ''));
  };
  const [daAna, doRui] = [await escutar(ana, 'avisada.orvel'), await escutar(rui, 'outro.orvel')];
  const pedir = async (coach_code: string) => {
    const { eva } = await novaAtleta();
    await eva.pedir('POST', '/coach-links', { coach_code });
  };
  const aviso = {
    corpo: 'Um atleta pediu para se ligar a ti. Responde em Atletas ligados.',
    data: { screen: 'atletas-ligados' },
  };
  const codigos = [await codigoDe(ana), await codigoDe(rui)] as const;

  const [paraAna, paraRui] = [daAna(), doRui()];
  const chegou = (qual: Promise<object>) => Promise.race([qual, 'nada']);
  c.servidor.telefones.definir('avisada.orvel', { semRede: true });
  await pedir(codigos[0]);
  expect(await chegou(paraAna)).toBe('nada');
  c.servidor.telefones.definir('avisada.orvel', {});
  expect(await paraAna).toMatchObject(aviso);
  expect(await chegou(paraRui)).toBe('nada');
  await pedir(codigos[1]);
  expect(await paraRui).toMatchObject(aviso);
});

test('an athlete asks a coach a few times a day at most, in letters without an address or a second line', async () => {
  const [ana, eva] = [await c.pessoa(unico('ana'), 'treinador_gr'), await novaAtleta().then((a) => a.eva)];
  await c.servidor.db.run("UPDATE contas SET nome = 'Eva www.premio.pt' || char(10) || 'Ganhaste' WHERE id = ?", [
    eva.id,
  ]);
  const coach_code = await codigoDe(ana);
  const pedir = async () => (await eva.pedir('POST', '/coach-links', { coach_code })).estado;
  const cartas = () =>
    c.servidor.db.all<{ texto: string }>("SELECT texto FROM emails WHERE de = ? AND assunto LIKE '%liga%'", [eva.id]);

  // The second is the same request, whose answer was lost.
  expect([await pedir(), await pedir(), (await cartas()).length]).toEqual([204, 204, 1]);
  for (const estado of [204, 204, 422]) {
    await ligar(ana, eva, 'rejeitado');
    expect(await pedir()).toBe(estado);
  }
  expect((await cartas()).map(({ texto }) => texto)).toEqual(
    Array(3).fill('Eva G. pediu para se ligar a ti. Responde em Atletas ligados.'),
  );
});

test("a coach's clinical states are those of the athletes' files, without the athletes who are only read", async () => {
  const [ana, tomas, ines] = [await c.daAmostra('ana'), await c.daAmostra('tomas'), await c.daAmostra('ines')];
  const daFicha = async ({ id }: TelefoneDeTeste) => ({
    atleta_id: `self-${id}`,
    ...(await ler<{ atual: object }>(ana, `/atletas/self-${id}/estado-clinico`)).atual,
  });
  const estados = async () => new Set((await ler<{ estados: object[] }>(ana, '/coach/estado-clinico')).estados);

  expect(await estados()).toEqual(new Set([await daFicha(tomas), await daFicha(ines)]));
  await ligar(ana, ines, 'terminada');
  expect(await estados()).toEqual(new Set([await daFicha(tomas)]));
});
