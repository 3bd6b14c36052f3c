import { afterAll, beforeAll, expect, test } from 'vitest';
import type { AssessmentRecord, EquipaDaLista, MinhaAvaliacao, ProgressoDoAtleta, TeamBenchmark } from '@/data/api';
import { addDays } from '@/data/dias';
import { cenario, type TelefoneDeTeste } from '../../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario();
});
afterAll(() => c.servidor.parar());

const daquiA = (dias: number) => addDays(new Date().toISOString().slice(0, 10), dias);
const como = (quem: string) => c.daAmostra(quem, 'brenn');
const ler = async <T>(quem: TelefoneDeTeste, caminho: string) => (await quem.pedir<T>('GET', caminho)).corpo;
const ligar = (treinador: TelefoneDeTeste, atleta: TelefoneDeTeste, estado = 'aceite', so_leitura = '0') =>
  c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(atleta.id), estado, so_leitura });
const registar = (quem: TelefoneDeTeste, atleta_id: string, mais = {}) =>
  quem.pedir<{ assessment: AssessmentRecord }>('POST', '/assessments', {
    atleta_id,
    team_id: null,
    protocol_key: 'sprint_20m',
    value: 3.4,
    metodo: null,
    recorded_at: '2025-03-01',
    ...mais,
  });
const novo = async (...dados: Parameters<typeof registar>) =>
  `/assessments/${(await registar(...dados)).corpo.assessment.id}`;
const sprints = (quem: TelefoneDeTeste, atleta: string) =>
  ler<ProgressoDoAtleta>(quem, `/atletas/${atleta}/assessments/sprint_20m`);
const valores = async (quem: TelefoneDeTeste, atleta: string) =>
  (await sprints(quem, atleta)).history.map((r) => r.value);
const equipaDe = async (quem: TelefoneDeTeste, nome: string) =>
  (await ler<{ teams: EquipaDaLista[] }>(quem, '/teams')).teams.find((e) => e.name === nome)?.id;

async function nomear(treinador: TelefoneDeTeste, equipa: number | undefined, adjunto: TelefoneDeTeste) {
  const { coach_code: codigo } = await ler<{ coach_code: string }>(adjunto, '/coach/code');
  await treinador.pedir('POST', `/teams/${equipa}/staff`, { codigo });
}

/** A coach with a linked athlete, both new. */
async function novoPar(nome: string) {
  const treinador = await c.pessoa(`${nome}-t`, 'treinador_gr');
  const atleta = await c.pessoa(`${nome}-a`, 'atleta');
  const id = `self-${atleta.id}`;
  await atleta.push({ atletas: [{ id, nome: 'Eva', dataNascimento: '2000-01-01', user_id: atleta.id }] });
  await ligar(treinador, atleta);
  return { treinador, atleta, id };
}

test('a result that is sent again for want of an answer is there once; an equal one of another trial counts', async () => {
  const treinador = await c.pessoa('cronometro', 'treinador_gr');
  await treinador.push({ atletas: [{ id: 'veloz', nome: 'Veloz' }] });
  const enviar = async (client_op_id?: string) =>
    (await registar(treinador, 'veloz', { client_op_id })).corpo.assessment.id;
  expect(await enviar('um')).toBe(await enviar('um'));
  await enviar('dois');
  // An older app sends no `client_op_id`: an equal result is then taken for the same one, sent again.
  await enviar();
  expect(await valores(treinador, 'veloz')).toEqual([3.4, 3.4]);
});

test("who gets what of a child's assessments", async () => {
  const [ana, ines] = [await como('ana'), await como('ines')];
  const dela = `self-${ines.id}`;
  const team_id = await equipaDe(ana, 'Guarda-redes da formação');
  const [adjunto, deOutra, leitor, antigo] = [
    await c.pessoa('adjunto', 'treinador_gr'),
    await c.pessoa('deoutra', 'treinador_gr'),
    await c.pessoa('leitor', 'treinador_gr'),
    await c.pessoa('antigo', 'treinador_gr'),
  ];
  await nomear(ana, team_id, adjunto);
  await nomear(ana, await equipaDe(ana, 'Guarda-redes seniores'), deOutra);
  await ligar(leitor, ines, 'aceite', '1');
  await ligar(antigo, ines);
  await ligar(antigo, ines, 'terminada');
  const daAna = await novo(ana, dela);
  const doAdjunto = await novo(adjunto, dela, { team_id });

  const pessoas = {
    treinadora: ana,
    adjunto,
    deOutra,
    leitor,
    antigo,
    propria: ines,
    mae: await como('helena'),
    direcao: await como('jorge'),
    secretaria: await como('sonia'),
    estranho: await como('rui'),
  };
  const pedidos: Record<string, (quem: TelefoneDeTeste) => Promise<{ estado: number }>> = {
    historico: (quem) => quem.pedir('GET', `/atletas/${dela}/assessments/sprint_20m`),
    equipa: (quem) => quem.pedir('GET', `/teams/${team_id}/benchmark/sprint_20m`),
    minhas: (quem) => quem.pedir('GET', '/me/assessments'),
    registar: (quem) => registar(quem, dela),
    registarNaEquipa: (quem) => registar(quem, dela, { team_id }),
    corrigir: (quem) => quem.pedir('PATCH', daAna, { value: 3.5 }),
    corrigirDoAdjunto: (quem) => quem.pedir('PATCH', doAdjunto, { value: 3.5 }),
    // The coach, who may delete it, is asked last, or the others would find it gone.
    apagar: (quem) => quem.pedir('DELETE', daAna),
  };
  const aceites: Record<string, string[]> = {};
  for (const [pedido, pedir] of Object.entries(pedidos)) {
    const podem: string[] = [];
    for (const [nome, quem] of Object.entries(pessoas).reverse()) {
      const { estado } = await pedir(quem);
      if (estado < 300) podem.unshift(nome);
      else expect(estado, `${pedido}, ${nome}`).toBe(403);
    }
    aceites[pedido] = podem;
  }
  expect(aceites).toEqual({
    historico: ['treinadora', 'adjunto', 'leitor', 'propria', 'mae', 'direcao'],
    equipa: ['treinadora', 'adjunto', 'direcao'],
    minhas: ['propria'],
    registar: ['treinadora'],
    registarNaEquipa: ['treinadora', 'adjunto'],
    corrigir: ['treinadora'],
    corrigirDoAdjunto: ['treinadora', 'adjunto'],
    apagar: ['treinadora'],
  });

  const outraEquipa = await equipaDe(deOutra, 'Guarda-redes seniores');
  expect((await registar(deOutra, dela, { team_id: outraEquipa })).estado).toBe(403);

  // Her data are seen only while her mother agrees.
  await c.servidor.db.run("UPDATE consentimentos SET estado = 'revogado' WHERE conta = ?", [ines.id]);
  for (const pedido of ['historico', 'registarNaEquipa']) expect((await pedidos[pedido]?.(adjunto))?.estado).toBe(403);
  expect(JSON.stringify(await ler(adjunto, `/teams/${team_id}/benchmark/sprint_20m`))).not.toContain(dela);
});

test("a result is put right by the athlete's coach of today, and by who recorded it while they may still record", async () => {
  const { treinador, atleta, id } = await novoPar('dono');
  const adjunto = await c.pessoa('dono-j', 'treinador_gr');
  const criada = await treinador.pedir<{ team: { id: number } }>('POST', '/teams', { name: 'GR', client_op_id: 'gr' });
  const team_id = criada.corpo.team.id;
  await treinador.pedir('POST', `/teams/${team_id}/members`, { atleta_id: id });
  await nomear(treinador, team_id, adjunto);
  const [doTreinador, doAdjunto] = [await novo(treinador, id), await novo(adjunto, id, { team_id })];
  const corrigir = async (quem: TelefoneDeTeste, registo: string) =>
    (await quem.pedir('PATCH', registo, { value: 3 })).estado;

  expect([await corrigir(adjunto, doAdjunto), await corrigir(treinador, doAdjunto)]).toEqual([200, 200]);
  expect(await adjunto.pedir('DELETE', doTreinador)).toMatchObject({
    estado: 403,
    corpo: { message: 'Só quem fez este registo, ou o treinador do atleta, o pode corrigir ou apagar.' },
  });
  await ligar(treinador, atleta, 'aceite', '1');
  expect([await corrigir(adjunto, doAdjunto), (await registar(adjunto, id, { team_id })).estado]).toEqual([403, 403]);
  await ligar(treinador, atleta, 'terminada');
  expect([await corrigir(adjunto, doAdjunto), await corrigir(treinador, doTreinador)]).toEqual([403, 403]);
  const seguinte = await c.pessoa('dono-s', 'treinador_gr');
  await ligar(seguinte, atleta);
  expect(await corrigir(seguinte, doTreinador)).toBe(200);
  expect((await seguinte.pedir('DELETE', doAdjunto)).estado).toBe(204);
});

test('results count by their dates, for the coach and for the athlete', async () => {
  const { treinador, atleta, id } = await novoPar('datas');
  const minhas = async () => (await ler<{ assessments: MinhaAvaliacao[] }>(atleta, '/me/assessments')).assessments;
  expect(await minhas()).toEqual([]);
  const recente = await novo(treinador, id, { value: 3, recorded_at: '2025-05-01', metodo: 'cronometro' });
  await novo(treinador, id, { value: 4 });
  expect((await sprints(treinador, id)).progress).toMatchObject({ baseline: 4, latest: 3, improvement_pct: 25 });
  expect(await minhas()).toEqual([
    { protocol_key: 'sprint_20m', label: 'Sprint de 20 m', band: 'elite', recorded_at: '2025-05-01', context: null },
  ]);

  await treinador.pedir('PATCH', recente, { value: 3.1, recorded_at: '2025-01-01' });
  expect(await valores(treinador, id)).toEqual([3.1, 4]);
  expect(await minhas()).toMatchObject([{ band: 'developing', recorded_at: '2025-03-01' }]);
  await treinador.pedir('DELETE', recente);
  expect(await valores(treinador, id)).toEqual([4]);
  for (const metodo of ['PATCH', 'DELETE']) expect((await treinador.pedir(metodo, recente, {})).estado).toBe(404);
});

test('what is no result is refused, and nothing of it is kept', async () => {
  const { treinador, id } = await novoPar('mau');
  const registo = await novo(treinador, id);
  const mausValores = [
    { value: '4' },
    { value: null },
    { value: -5 },
    { value: 0 },
    { recorded_at: '2025-02-30' },
    { recorded_at: '2025-02-01T10:00:00Z' },
    { recorded_at: daquiA(2) },
  ];
  const maus = [
    ...mausValores,
    { protocol_key: 'constructor' },
    { metodo: 'pose' },
    { protocol_key: 'reaction_time', metodo: 'video' },
    { team_id: 'local-1' },
    { atleta_id: 'por-enviar' },
  ];
  for (const mau of maus) expect((await registar(treinador, id, mau)).estado, JSON.stringify(mau)).toBe(422);
  for (const mau of mausValores) expect((await treinador.pedir('PATCH', registo, mau)).estado).toBe(422);
  expect((await sprints(treinador, id)).history).toMatchObject([{ value: 3.4, recorded_at: '2025-03-01' }]);
  // Where the phone is, it may be tomorrow already.
  expect((await registar(treinador, id, { recorded_at: daquiA(1) })).estado).toBeLessThan(300);
  // What was stored with a later day can still be put right.
  await c.servidor.db.run("UPDATE avaliacoes SET recorded_at = '2999-01-01' WHERE atleta = ?", [id]);
  for (const certo of [{ value: 3.3, recorded_at: '2999-01-01' }, { recorded_at: '2025-03-01' }]) {
    expect((await treinador.pedir('PATCH', registo, certo)).estado).toBe(200);
  }
  // A jump may fail, while no time is 0.
  expect((await registar(treinador, id, { protocol_key: 'vertical_jump', value: 0 })).estado).toBeLessThan(300);
});

test('a team lists its members by name, also those without a result, and tells two of one name apart', async () => {
  const treinador = await c.pessoa('nomes', 'treinador_gr');
  const nomes = ['Zita', 'bia', 'Íris', 'bia'];
  await treinador.push({ atletas: nomes.map((nome, i) => ({ id: `n${i}`, nome, dataNascimento: `201${i}-01-02` })) });
  const criada = await treinador.pedir<{ team: { id: number } }>('POST', '/teams', { name: 'GR', client_op_id: 'gr' });
  const equipa = `/teams/${criada.corpo.team.id}`;
  expect((await treinador.pedir('GET', `${equipa}/benchmark/outro`)).estado).toBe(404);
  for (const i of nomes.keys()) await treinador.pedir('POST', `${equipa}/members`, { atleta_id: `n${i}` });
  await registar(treinador, 'n2');
  await registar(treinador, 'n0', { protocol_key: 'vertical_jump' });

  const { athletes } = await ler<TeamBenchmark>(treinador, `${equipa}/benchmark/sprint_20m`);
  expect(athletes.map(({ athlete, progress }) => [athlete.name, progress?.latest ?? null])).toEqual([
    ['bia · 02/01/2011', null],
    ['bia · 02/01/2013', null],
    ['Íris', 3.4],
    ['Zita', null],
  ]);
});

test('results follow a merge, also one sent under the former id, and go with the account', async () => {
  const { treinador, atleta, id } = await novoPar('fusao');
  await treinador.push({ atletas: [{ id: 'dupla', nome: 'Eva', dataNascimento: '2000-01-01' }] });
  const registo = await novo(treinador, 'dupla', { value: 4 });
  await treinador.pedir('POST', `/atletas/dupla/merge-into/${id}`);
  await registar(treinador, 'dupla', { value: 3 });
  expect(await valores(treinador, id)).toEqual([4, 3]);

  await c.acao('contas', { pessoa: String(atleta.id), faz: 'apagar' });
  expect((await treinador.pedir('DELETE', registo)).estado).toBe(404);
});
