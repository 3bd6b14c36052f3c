import { afterAll, beforeAll, expect, test } from 'vitest';
import type { apiGetTeam } from '@/data/api';
import { DIAS_PARA_SEPARAR } from '@/data/fusoes';
import { cenario } from '../cenario.apoio';
import { FAMILIAS } from '../familias';
import { apagarCaducadas } from '../nucleo/apagarCaducadas';

let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario();
});
afterAll(() => c.servidor.parar());

const atleta = (id: string, mais = {}) => ({ id, nome: id, dataNascimento: '2012-05-04', user_id: null, ...mais });
const resultado = (id: string, atletaId: string) => ({ id, atletaId, drill: 'simon', pontos: 3, duracaoMs: 900 });
const medicao = (id: string, atleta_id: string) => ({
  id,
  atleta_id,
  tipo: 'altura',
  valor: 150,
  medido_em: '2026-01-01',
});

/** A coach with two phones, the athlete Eva with an account, and Tomás, whom the coach made by hand. */
async function treinadorComDois(quem: string) {
  const [ana, eva] = [await c.pessoa(quem, 'treinador_gr'), await c.pessoa(`eva-de-${quem}`, 'atleta')];
  const tablet = c.telefone(`tablet-${quem}.orvel`);
  await tablet.entrar(`${quem}@teste.test`);
  const [dela, tomas] = [`self-${eva.id}`, `tomas-de-${quem}`];
  await eva.push({ atletas: [atleta(dela, { user_id: eva.id, dataNascimento: '2000-05-04' })] });
  await c.acao('ligacoes', { treinador: String(ana.id), atleta: String(eva.id), estado: 'aceite' });
  await eva.push({ resultados: [resultado(`${quem}-e1`, dela)] });
  await ana.push({ atletas: [atleta(tomas, { dataNascimento: null })], resultados: [resultado(`${quem}-t1`, tomas)] });
  const { team } = (await ana.pedir<{ team: { id: number } }>('POST', '/teams', { name: 'Sub-14', client_op_id: quem }))
    .corpo;
  await ana.pedir('POST', `/teams/${team.id}/members`, { atleta_id: tomas });

  const ultima = async () =>
    (await c.servidor.db.first<{ id: number }>('SELECT max(id) AS id FROM fusoes_guardadas'))?.id;
  return {
    ana,
    tablet,
    eva,
    dela,
    tomas,
    equipa: team.id,
    fundir: () => ana.pedir('POST', `/atletas/${tomas}/merge-into/${dela}`),
    desfazer: async () => c.acao('fusoes', { desfazer: String(await ultima()) }),
    /** What a phone holds of each of the two, by the ends of the ids. */
    async ve(telefone: typeof ana) {
      const { atletas = [], resultados = [], measurements = [] } = await telefone.pull();
      const de = (id: string) =>
        [...resultados.filter((r) => r.atletaId === id), ...measurements.filter((m) => m.atleta_id === id)]
          .map(({ id }) => String(id).slice(quem.length + 1))
          .sort()
          .join(' ');
      return Object.fromEntries(atletas.map(({ id }) => [id === tomas ? 'tomas' : 'eva', de(String(id))]));
    },
  };
}

test('a merge taken back gives each child what was theirs, and what was added since to whom it was added', async () => {
  const m = await treinadorComDois('ana');
  const antes = { eva: 'e1', tomas: 't1' };
  expect([await m.ve(m.ana), await m.ve(m.tablet), await m.ve(m.eva)]).toEqual([antes, antes, { eva: 'e1' }]);

  expect((await m.fundir()).estado).toBe(204);
  expect(await m.ve(m.ana)).toEqual({ eva: 'e1 t1' });
  await m.eva.push({ resultados: [resultado('ana-e2', m.dela)] });
  // She deletes a result that isn't hers.
  await m.eva.pedir('DELETE', '/sync/resultados/ana-t1');
  // The tablet had no network meanwhile, and knows both.
  await m.tablet.push({
    resultados: [resultado('ana-t2', m.tomas), resultado('ana-e3', m.dela)],
    measurements: [medicao('ana-t3', m.tomas)],
  });
  const nota = { texto: 'Cai bem.', atleta_ids: [m.tomas], session_label: null, rever: false };
  expect((await m.tablet.pedir('POST', '/notas', nota)).estado).toBeLessThan(300);

  await m.desfazer();
  const depois = { eva: 'e1 e2 e3', tomas: 't1 t2 t3' };
  expect([await m.ve(m.ana), await m.ve(m.tablet)]).toEqual([depois, depois]);
  expect(await m.ve(m.eva)).toEqual({ eva: 'e1 e2 e3' });
  const diario = async (de: string) => JSON.stringify((await m.ana.pedir('GET', `/atletas/${de}/notas`)).corpo);
  expect([await diario(m.tomas), await diario(m.dela)]).toEqual([
    expect.stringContaining('Cai bem.'),
    expect.not.stringContaining('Cai bem.'),
  ]);
  const { team } = (await m.ana.pedir<Awaited<ReturnType<typeof apiGetTeam>>>('GET', `/teams/${m.equipa}`)).corpo;
  expect(team?.members.map(({ atleta_id }) => atleta_id)).toEqual([m.tomas]);

  // From here on the two are apart for every phone, and may be merged again.
  await m.tablet.push({ resultados: [resultado('ana-t4', m.tomas)] });
  expect(await m.ve(m.ana)).toEqual({ ...depois, tomas: 't1 t2 t3 t4' });
  expect((await m.fundir()).estado).toBe(204);
  expect(await m.ve(m.tablet)).toEqual({ eva: 'e1 e2 e3 t1 t2 t3 t4' });
});

test('whoever was merged by mistake comes back also after the other has deleted the account', async () => {
  const m = await treinadorComDois('rui');
  await m.fundir();
  await c.acao('contas', { pessoa: String(m.eva.id), faz: 'apagar' });
  expect(await m.ve(m.ana)).toEqual({});
  await m.desfazer();
  expect([await m.ve(m.ana), await m.ve(m.tablet)]).toEqual([{ tomas: 't1' }, { tomas: 't1' }]);
});

test('of two merges into accounts that have gone the earlier one can be taken back first', async () => {
  const coaches = [await treinadorComDois('gil'), await treinadorComDois('zita')] as const;
  for (const m of coaches) await m.fundir();
  for (const { eva } of coaches) await c.acao('contas', { pessoa: String(eva.id), faz: 'apagar' });
  const [primeira] = await c.servidor.db.all<{ id: number }>('SELECT id FROM fusoes_guardadas WHERE origem = ?', [
    coaches[0].tomas,
  ]);
  await c.acao('fusoes', { desfazer: String(primeira?.id) });
  expect(await coaches[0].ve(coaches[0].ana)).toEqual({ tomas: 't1' });
});

test('a merge can be taken back also after both accounts have gone, with what the coach had measured', async () => {
  const m = await treinadorComDois('lara');
  const decisao = { analiseId: 'lara-a', faltaId: 'joelho', atletaId: m.tomas, decisao: 'aceite' };
  expect((await m.ana.pedir('POST', '/pose-decisoes', decisao)).estado).toBe(204);
  const avaliacao = { atleta_id: m.tomas, protocol_key: 'sprint_20m', value: 3.5, recorded_at: '2026-01-01' };
  expect((await m.ana.pedir('POST', '/assessments', avaliacao)).estado).toBe(200);
  await m.fundir();
  for (const { id } of [m.eva, m.ana]) await c.acao('contas', { pessoa: String(id), faz: 'apagar' });
  await m.desfazer();
  const medidas = await c.servidor.db.all('SELECT value, autor FROM avaliacoes WHERE atleta = ?', [m.tomas]);
  expect(medidas).toEqual([{ value: 3.5, autor: null }]);
});

test('of an earlier profile that an athlete merged into her own nothing outlives her account', async () => {
  const lia = await c.pessoa('lia', 'atleta');
  const dela = `self-${lia.id}`;
  const eu = atleta(dela, { user_id: lia.id, dataNascimento: '2000-05-04' });
  await lia.push({
    atletas: [eu, atleta('antiga', { dataNascimento: null })],
    resultados: [resultado('l1', 'antiga')],
  });
  expect((await lia.pedir('POST', `/atletas/antiga/merge-into/${dela}`)).estado).toBe(204);
  const guardado = () => c.servidor.db.all("SELECT 1 FROM mudancas_de_fusoes WHERE antes LIKE '%antiga%'");
  expect(await guardado()).not.toEqual([]);
  await c.acao('contas', { pessoa: String(lia.id), faz: 'apagar' });
  expect(await guardado()).toEqual([]);
});

test('once its time is over a merge stands, and what was kept to take it back is gone', async () => {
  const m = await treinadorComDois('noa');
  await m.fundir();
  const { db } = c.servidor;
  const ha = (dias: number) => new Date(Date.now() - dias * 86_400_000).toISOString();
  const guardado = async () =>
    (await db.all("SELECT 1 FROM mudancas_de_fusoes WHERE antes LIKE '%de-noa%'")).length > 0;
  const agora = new Date().toISOString();
  await db.run('UPDATE fusoes_guardadas SET em = ? WHERE origem = ?', [ha(DIAS_PARA_SEPARAR - 1), m.tomas]);
  await apagarCaducadas({ db, agora }, FAMILIAS.tabelas);
  expect(await guardado()).toBe(true);
  await db.run('UPDATE fusoes_guardadas SET em = ? WHERE origem = ?', [ha(DIAS_PARA_SEPARAR + 1), m.tomas]);
  await expect(m.desfazer()).rejects.toThrow('já não se pode desfazer');
  await apagarCaducadas({ db, agora }, FAMILIAS.tabelas);
  expect(await guardado()).toBe(false);
});

test('two athletes born on different days are not merged, and the refusal says why', async () => {
  const m = await treinadorComDois('ivo');
  await m.ana.push({ atletas: [atleta(m.tomas)] });
  expect(await m.fundir()).toMatchObject({
    estado: 422,
    corpo: { message: expect.stringMatching(/04\/05\/2012.*04\/05\/2000/) },
  });
  expect(await m.ve(m.tablet)).toEqual({ eva: 'e1', tomas: 't1' });
});

test('what is written about a child stays hers, also where it has the word that a coach took for an athlete’s id', async () => {
  const [ines, helena, ana] = [await c.daAmostra('ines'), await c.daAmostra('helena'), await c.daAmostra('ana')];
  await ana.push({ atletas: [atleta('mensagem', { dataNascimento: null })] });
  expect((await ana.pedir('POST', `/atletas/mensagem/merge-into/self-${ines.id}`)).estado).toBe(204);
  const conversa = `/atletas/self-${ines.id}/chat-clinico`;
  await helena.pedir('POST', conversa, { texto: 'Dói-lhe o pulso.', tipo: 'mensagem' });
  const { id } = (await c.servidor.db.first<{ id: number }>('SELECT max(id) AS id FROM fusoes_guardadas')) ?? {};
  await c.acao('fusoes', { desfazer: String(id) });
  expect(JSON.stringify((await helena.pedir('GET', conversa)).corpo)).toContain('Dói-lhe o pulso.');
});
