import { expect, onTestFinished, test, vi } from 'vitest';
import type { Convocatoria, DadosDoJogo, JogoDoAtleta, LinhaDeAssiduidade } from '@/data/api';
import { addDays } from '@/data/dias';
import { inicioDaEpoca } from '@/matches/registos/jogo';
import { hoje, jogoNovo } from './jogos.apoio';

test('a game takes only details that can be, and gives its deadline back as it was typed', async () => {
  const { pedir } = await jogoNovo();
  const impossiveis = [
    { data: '2026-02-30' },
    { data: null },
    { hora: '24:00' },
    { concentracao: '9h30' },
    { resposta_ate: '2026-05-01' },
    { resposta_ate: '2026-05-01T20:00:00Z' },
    { duracao_min: 9 },
    { duracao_min: 151 },
    { golos_casa: -1 },
    // This object fails at being turned into a text.
    ...['hora', 'concentracao', 'resposta_ate'].map((campo) => ({ [campo]: { toString: 1 } })),
  ];
  for (const corpo of impossiveis) expect((await pedir('PATCH', '', corpo)).estado, JSON.stringify(corpo)).toBe(422);

  await pedir('PATCH', '', { resposta_ate: '2026-05-01 20:00', concentracao: '7:15', escalao: 'Sub-15', equipa: 3 });
  expect((await pedir('GET', '/ficha')).corpo).toMatchObject({
    jogo: { resposta_ate: '2026-05-01T20:00:00', concentracao: '07:15', hora: '00:00' },
    duracao: 70,
    limite_substituicoes: 7,
    regresso_permitido: false,
  });
  await pedir('PATCH', '', { hora: null, duracao_min: 150 });
  expect((await pedir('GET', '/ficha')).corpo).toMatchObject({ jogo: { hora: null, escalao: 'Sub-15' }, duracao: 150 });
});

test('a call-up reaches the family once, their answers reach the coach, and a reminder only the silent', async () => {
  const { como, ids, id, jogo, convocar, pedir, linha, avisos } = await jogoNovo();
  const [ines, helena] = [await como('ines'), await como('helena')];
  const responder = (quem: typeof ines, resposta: string, motivo?: string) =>
    quem.pedir('POST', `${jogo}/convocatoria/resposta`, { atleta_id: ids.ines, resposta, motivo });
  const aFamilia = [
    { para: 'ines', data: { screen: 'dia-de-jogo' } },
    { para: 'helena', data: { screen: 'dia-de-jogo', atletaId: ids.ines, nome: 'Inês' } },
  ];
  const avisados = () =>
    avisos().map(({ para, data, titulo, corpo }) => {
      expect(`${titulo} ${corpo}`, 'on a locked phone').not.toContain('Inês');
      return { para, data };
    });
  const emCasa = async () => {
    const { corpo } = await ines.pedir<{ convocatorias: Convocatoria[] }>('GET', '/me/convocatorias');
    return corpo.convocatorias.map(({ jogo }) => jogo.adversario);
  };

  await convocar([ids.enzo], [ids.ines]);
  expect([avisados(), (await responder(ines, 'confirmado')).estado]).toEqual([[], 422]);
  expect(await emCasa()).toEqual(['União do Vale', 'Operário de Lagares']);
  await convocar([ids.enzo, ids.ines]);
  await convocar([ids.ines, ids.enzo, ids.daniela]);
  expect(avisados()).toEqual(aFamilia);
  expect(await emCasa()).toEqual(['Os Leões', 'União do Vale', 'Operário de Lagares']);
  expect([(await pedir('POST', '/convocatoria/lembrete')).corpo, avisados()]).toEqual([{ contas: 2 }, aFamilia]);
  for (const estado of [200, 200, 422]) expect((await pedir('POST', '/convocatoria/lembrete')).estado).toBe(estado);
  expect(avisados()).toEqual([...aFamilia, ...aFamilia]);
  // Taking her out and in again rings a few times, and then only calls her up.
  for (let i = 0; i < 12; i++) for (const vao of [[ids.enzo], [ids.enzo, ids.ines]]) await convocar(vao);
  expect(avisados().length).toBeLessThan(12 * aFamilia.length);

  await pedir('PATCH', '', { resposta_ate: '2020-01-01 10:00' });
  await responder(helena, 'nao_pode', 'escola');
  expect((await responder(helena, 'nao_pode', 'escola')).corpo).toMatchObject({
    jogo: { jogo_id: id, resposta: 'nao_pode', resposta_motivo: 'escola', resposta_papel: 'encarregado' },
  });
  expect(avisados()).toEqual([{ para: 'ana', data: { screen: 'jogo', jogoId: id } }]);
  expect((await pedir('POST', '/convocatoria/lembrete')).corpo).toEqual({ contas: 0 });
  await responder(ines, 'confirmado');
  expect(await linha(ids.ines)).toMatchObject({ resposta_motivo: null, resposta_papel: 'atleta' });

  const mudar = (campos: object) => pedir('PATCH', '/linhas', { linhas: [{ atleta_id: ids.ines, ...campos }] });
  await mudar({ resposta: 'nao_pode', resposta_motivo: 'familia' });
  await mudar({ numero: 0, presente: false });
  expect(await linha(ids.ines)).toMatchObject({ resposta_motivo: 'familia', resposta_papel: 'treinador', numero: 0 });
  await mudar({ resposta: 'pendente' });
  expect(await linha(ids.ines)).toMatchObject({ resposta_motivo: null, resposta_papel: null, presente: false });
  await pedir('POST', '/ficha/fechar', { duracao_min: 60 });
  expect([
    (await responder(ines, 'nao_pode', 'outro')).estado,
    (await pedir('POST', '/convocatoria/lembrete')).corpo,
  ]).toEqual([422, { contas: 0 }]);
  expect(avisados()).toEqual([]);
});

test('once the team has no coach, the family’s no reaches its assistants', async () => {
  const { c, como, ana, equipa, ids, jogo, convocar, avisos } = await jogoNovo();
  const [ines, sergio] = [await como('ines'), await como('sergio')];
  const codigo = (await sergio.pedir('GET', '/coach/code')).corpo.coach_code;
  await ana.pedir('POST', `${equipa}/staff`, { codigo });
  await convocar([ids.ines]);
  avisos();
  await c.acao('contas', { pessoa: 'ana', faz: 'apagar' });
  const resposta = { atleta_id: ids.ines, resposta: 'nao_pode', motivo: 'escola' };
  expect((await ines.pedir('POST', `${jogo}/convocatoria/resposta`, resposta)).estado).toBe(200);
  expect(avisos()).toMatchObject([{ para: 'sergio', data: { screen: 'jogo' } }]);
});

test('a match that moves to another day is asked about anew; one that was played only gets its day right', async () => {
  const { como, ids, convocar, pedir, linha, avisos } = await jogoNovo();
  await como('ines');
  await convocar([ids.ines]);
  await pedir('PATCH', '/linhas', { linhas: [{ atleta_id: ids.ines, resposta: 'confirmado' }] });
  avisos();
  const mudar = async (mudanca: object) => {
    await pedir('PATCH', '', mudanca);
    return [avisos().map(({ titulo, para }) => `${titulo} ${para}`), (await linha(ids.ines))?.resposta];
  };
  expect(await mudar({ data: hoje(), hora: '09:15' })).toEqual([[], 'confirmado']);
  expect(await mudar({ data: hoje(-1) })).toEqual([[], 'confirmado']);
  expect(await mudar({ data: hoje(5), resposta_ate: `${hoje(4)} 20:00` })).toEqual([['Convocatória ines'], 'pendente']);
  const prazo = async (data: string) => (await pedir('PATCH', '', { data })).corpo.jogo.resposta_ate;
  expect([await prazo(hoje(4)), await prazo(hoje(3))]).toEqual([`${hoje(4)}T20:00:00`, null]);
});

test('whoever leaves the team leaves the line-ups of games to come, and no other', async () => {
  const { db, ana, equipa, ids, convocar, onze, pedir, linha } = await jogoNovo();
  const { enzo, daniela } = ids;
  await convocar([enzo, daniela]);
  await onze(enzo, daniela);
  const sair = async (atleta: string) => {
    const membro = await db.first<{ id: number }>('SELECT id FROM membros WHERE atleta = ?', [atleta]);
    await ana.pedir('DELETE', `${equipa}/members/${membro?.id}`);
    return linha(atleta);
  };
  await pedir('PATCH', '', { hora: '00:00' });
  expect(await sair(daniela)).toMatchObject({ estado: 'convocado', slot: 1, saiu: true });
  await pedir('PATCH', '', { data: hoje(1) });
  expect(await sair(enzo)).toMatchObject({ estado: 'convocado', slot: null, capitao: false, saiu: true });
  expect(await linha(daniela)).toMatchObject({ slot: 1 });
});

test('whoever stays in a call-up keeps the line, also after leaving the team; a refused save changes nothing', async () => {
  const { db, ids, convocar, onze, registar, pedir, linha, ficha } = await jogoNovo();
  const { enzo, daniela, gaspar } = ids;
  await convocar([enzo, daniela, gaspar]);
  await onze(enzo, daniela);
  await pedir('PATCH', '/linhas', { linhas: [{ atleta_id: enzo, numero: 1, resposta: 'confirmado' }] });
  await pedir('POST', '/minutos', { minutos: [{ atleta_id: enzo, minutos: 30, golos_sofridos: 2 }] });
  await registar(5, 'golo', enzo, daniela);
  await db.run('DELETE FROM membros WHERE atleta = ?', [daniela]);

  const antes = await ficha();
  expect((await convocar([enzo, daniela, ids.deOutraEquipa])).estado).toBe(422);
  expect(await convocar([enzo])).toMatchObject({ estado: 422, corpo: { message: expect.stringContaining('Daniela') } });
  expect(await ficha()).toEqual(antes);

  expect((await convocar([daniela], [enzo])).corpo.convocatoria).toMatchObject([
    { atleta_id: daniela, titular: true, slot: 1 },
    { resposta: 'confirmado', numero: 1, minutos: 30, golos_sofridos: 2, titular: false, slot: null, capitao: false },
  ]);
  await convocar([daniela, enzo]);
  await pedir('POST', '/minutos', { minutos: [{ atleta_id: enzo, minutos: 40 }] });
  expect(await linha(enzo)).toMatchObject({ minutos: 40, golos_sofridos: null });
});

test.each(['a deleted team', 'an ended link'])('%s calls nobody up, and the played games stay', async (fim) => {
  const { c, ana, como, equipa, pedir } = await jogoNovo();
  if (fim === 'an ended link') await c.acao('ligacoes', { atleta: 'ines', treinador: 'ana', estado: 'terminada' });
  else await ana.pedir('DELETE', equipa);
  const { jogos } = (await (await como('ines')).pedir<{ jogos: JogoDoAtleta[] }>('GET', '/me/jogos')).corpo;
  expect(jogos.map(({ minutos }) => minutos)).toEqual([30, 30]);
  expect((await pedir('GET', '/ficha')).estado).toBe(fim === 'an ended link' ? 200 : 404);
});

test("after midnight in Portugal yesterday's game is on no home, and nobody is asked whether they will go", async () => {
  vi.setSystemTime('2027-06-12T23:30:00Z');
  onTestFinished(() => void vi.useRealTimers());
  const { como, ids, convocar, pedir, avisos } = await jogoNovo();
  const ines = await como('ines');
  await pedir('PATCH', '', { data: '2027-06-12' });
  await convocar([ids.ines]);
  const { convocatorias } = (await ines.pedir<{ convocatorias: Convocatoria[] }>('GET', '/me/convocatorias')).corpo;
  expect([convocatorias.map(({ jogo }) => jogo.data), avisos()]).toEqual([['2027-06-13', '2027-06-20'], []]);
});

test('a friendly that is sent again is the same game, unless it differs or has a call-up by then', async () => {
  const { ana, ids, equipa, id, novo, convocar } = await jogoNovo();
  const criar = async (campos = {}) =>
    (await ana.pedir<{ jogo: DadosDoJogo }>('POST', `${equipa}/jogos`, { ...novo, ...campos })).corpo.jogo.id - id;
  expect([await criar(), await criar({ hora: undefined }), await criar({ hora: undefined })]).toEqual([0, 1, 1]);
  await convocar([ids.enzo]);
  expect(await criar()).toBe(2);
});

test('attendance counts what was marked since September, in the team’s games and in its coaches’ sessions', async () => {
  const { db, ana, ids, equipa, id, convocar, pedir } = await jogoNovo();
  await db.run('DELETE FROM jogos WHERE id <> ?', [id]);
  const { ines, enzo, daniela } = ids;
  const inicio = inicioDaEpoca(hoje());
  const sessao = { targetType: 'group', targetRef: equipa.slice('/teams/'.length), date: inicio, status: 'realizada' };
  await ana.push({
    sessionInstances: [
      { ...sessao, id: 'conta', presencas: [enzo], ausencias: { [ines]: 'justificada' } },
      { ...sessao, id: 'da-epoca-passada', presencas: [enzo], date: addDays(inicio, -1) },
      { ...sessao, id: 'de-amanha', presencas: [enzo], date: addDays(hoje(), 1) },
      { ...sessao, id: 'sem-equipa', presencas: [enzo], targetRef: null },
      { ...sessao, id: 'sem-registo', presencas: [], status: 'planeada' },
    ],
  });
  await convocar([ines, enzo, daniela]);
  const linhas = [
    { atleta_id: ines, presente: true },
    { atleta_id: enzo, presente: false },
  ];
  await pedir('PATCH', '/linhas', { linhas });
  async function contas() {
    const { atletas } = (await ana.pedir<{ atletas: LinhaDeAssiduidade[] }>('GET', `${equipa}/assiduidade`)).corpo;
    return [ines, enzo, daniela]
      .map((atleta) => atletas.find(({ atleta_id }) => atleta_id === atleta))
      .map((l) => `${l?.jogos_presente}/${l?.jogos} ${l?.treinos_presente}/${l?.treinos}`);
  }
  expect(await contas()).toEqual(['1/1 0/1', '0/1 2/2', '0/0 0/0']);
  // Whoever played was there, whatever was marked, or not.
  const minutos = [ines, enzo, daniela].map((atleta_id) => ({ atleta_id, minutos: atleta_id === ines ? 0 : 20 }));
  await pedir('POST', '/minutos', { minutos });
  expect(await contas()).toEqual(['1/1 0/1', '1/1 2/2', '1/1 0/0']);
  await pedir('PATCH', '', { data: addDays(inicio, -1) });
  expect(await contas()).toEqual(['0/0 0/1', '0/0 2/2', '0/0 0/0']);
});
