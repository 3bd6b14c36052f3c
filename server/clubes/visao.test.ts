import { expect, test } from 'vitest';
import type { AtletaDoClube, EquipasDoClube, LinhaDeAssiduidade, VisaoDoClube } from '@/data/api';
import { inserir } from '../nucleo/inserir';
import { secretaria } from './quotas/secretaria.apoio';

const JUVENIS = 'Juvenis femininos';

async function clube(agora: string) {
  const s = await secretaria(agora);
  const equipa = await s.idDe('equipas', JUVENIS);
  const ler = async <T>(quem: string, fim: string) =>
    (await (await s.como(quem)).pedir<T>('GET', `/entidades/${s.clube}/${fim}`)).corpo;
  const juvenis = async () => (await ler<VisaoDoClube>('jorge', 'visao')).equipas.find(({ id }) => id === equipa);
  return { ...s, equipa, ler, juvenis };
}

test('the overview has the next game and the last three scores of those that are over, by the local day', async () => {
  // Half past midnight of the 6th in Portugal.
  const { db, equipa, juvenis } = await clube('2026-07-05T23:30:00Z');
  await db.run('DELETE FROM jogos');
  const jogos = [
    ['2026-07-13', null, null],
    ['2026-07-06', null, null],
    ['2026-07-05', null, null],
    ['2026-06-21', 0, 0],
    ['2026-06-28', 1, 3],
    ['2026-06-07', 2, 1],
    ['2026-06-14', 4, 0],
  ] as const;
  for (const [data, golos_casa, golos_fora] of jogos) {
    await inserir(db, 'jogos', { equipa, data, em_casa: 0, adversario: 'Os Leões', golos_casa, golos_fora });
  }
  const datas = async () => {
    const visto = await juvenis();
    return [visto?.proximo_jogo?.data, visto?.ultimos_resultados.map(({ data }) => data)];
  };
  expect(await datas()).toEqual(['2026-07-06', ['2026-06-28', '2026-06-21', '2026-06-14']]);

  // Today's match is under way, then closed.
  await db.run("UPDATE jogos SET golos_casa = 1, golos_fora = 0 WHERE data = '2026-07-06'");
  expect(await datas()).toEqual(['2026-07-06', ['2026-06-28', '2026-06-21', '2026-06-14']]);
  await db.run("UPDATE jogos SET ficha_fechada_em = '2026-07-06T10:00:00Z' WHERE data = '2026-07-06'");
  expect(await datas()).toEqual(['2026-07-13', ['2026-07-06', '2026-06-28', '2026-06-21']]);
});

test("the overview has the week's sessions from Monday to Sunday, and the coach's attendance summed", async () => {
  const { db, equipa, juvenis, como } = await clube('2026-11-11T12:00:00Z');
  const dias = {
    'sessao-sem-nada': '2026-11-08',
    'sessao-de-juvenis': '2026-11-09',
    'sessao-do-adjunto': '2026-11-15',
    'sessao-do-rui': '2026-11-16',
  };
  for (const [id, dia] of Object.entries(dias)) {
    await db.run("UPDATE linhas SET dados = json_set(dados, '$.date', ?) WHERE id = ?", [dia, id]);
  }
  const visto = await juvenis();
  expect(visto?.sessoes_semana).toMatchObject([
    { id: 'sessao-de-juvenis', nome: 'Apoios e mudanças de direção', hora: '18:30:00' },
    { id: 'sessao-do-adjunto', treinador: expect.stringContaining('Bartolomeu') },
  ]);

  const rui = await como('rui');
  const { atletas } = (await rui.pedir<{ atletas: LinhaDeAssiduidade[] }>('GET', `/teams/${equipa}/assiduidade`)).corpo;
  expect(visto?.assiduidade.jogos).toBeGreaterThan(atletas.length);
  for (const campo of ['jogos', 'jogos_presente', 'treinos', 'treinos_presente'] as const) {
    expect(visto?.assiduidade[campo], campo).toBe(atletas.reduce((total, linha) => total + linha[campo], 0));
  }
});

test('teams and athletes: each athlete once, none of a deleted team, and only whom the caller may see', async () => {
  const { db, equipa, ler, acao } = await clube('2026-11-11T12:00:00Z');
  const atletas = async (quem: string) => (await ler<{ atletas: AtletaDoClube[] }>(quem, 'atletas')).atletas;
  const nomes = async (quem: string) => (await atletas(quem)).map(({ nome }) => nome);
  const equipas = (quem: string) => ler<EquipasDoClube>(quem, 'equipas');

  for (const [quem, papel] of Object.entries({ sonia: 'administrativo', jorge: 'dirigente', alice: 'admin' })) {
    expect((await equipas(quem)).meu_papel).toBe(papel);
  }
  expect((await equipas('sonia')).equipas.find(({ nome }) => nome === JUVENIS)).toMatchObject({
    atletas: 14,
    treinador: { nome: expect.stringContaining('Rui') },
    adjuntos: [{ nome: expect.stringContaining('Bartolomeu') }, { nome: expect.stringContaining('Sérgio') }],
  });
  // An age group that was stored seasons ago doesn't show: the birth date says today's.
  await db.run("UPDATE linhas SET dados = json_set(dados, '$.escalao', 'Sub-5') WHERE tabela = 'atletas'");
  expect((await atletas('sonia')).filter(({ nome }) => nome === 'Inês Carvalhal')).toEqual([
    { id: expect.any(String), nome: 'Inês Carvalhal', escalao: expect.stringMatching(/^Sub-1/), posicao: 'GR' },
  ]);

  await acao('papeis', { pessoa: 'carla', papel: 'administrativo', tem: '1' });
  expect(await nomes('carla'), 'unverified').not.toContain('Inês Carvalhal');

  expect(await nomes('sonia')).toContain('Bárbara Nunes');
  await db.run('UPDATE equipas SET apagada = 1 WHERE id = ?', [equipa]);
  expect(await nomes('sonia')).not.toContain('Bárbara Nunes');
  expect((await equipas('sonia')).equipas.map(({ nome }) => nome)).not.toContain(JUVENIS);
});
