import { afterEach, beforeEach, expect, test } from 'vitest';
import type { Clube, ClubeAdmin, EquipaDaLista, PropostaDeClube } from '@/data/api';
import { emailDe } from '../amostra/amostra';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
let alice: TelefoneDeTeste;
let rui: TelefoneDeTeste;
let ana: TelefoneDeTeste;
beforeEach(async () => {
  c = await cenario();
  const como = (quem: string) => c.daAmostra(quem, 'brenn');
  [alice, rui, ana] = [await como('alice'), await como('rui'), await como('ana')];
});
afterEach(() => c.servidor.parar());

const todos = async () => (await alice.pedir<{ clubes: ClubeAdmin[] }>('GET', '/admin/clubes')).corpo.clubes;
const oClube = async (nome: string) => (await todos()).find((clube) => clube.nome === nome);
const propostas = async () =>
  (await alice.pedir<{ clubes: PropostaDeClube[] }>('GET', '/admin/clubes/pendentes')).corpo.clubes;
const propor = async (quem: TelefoneDeTeste, nome: string) =>
  (await quem.pedir<{ clube: Clube }>('POST', '/clubes', { nome, tipo: 'escola' })).corpo.clube.id;
const aEscolha = async (quem: TelefoneDeTeste, nome: string) =>
  (await quem.pedir<{ clubes: (Clube & { proposal_status: string })[] }>('GET', '/clubes')).corpo.clubes.find(
    (clube) => clube.nome === nome,
  )?.proposal_status;
const decidir = async (id: number, como: 'aprovar' | 'devolver', nota = '') =>
  (await alice.pedir('POST', `/admin/clubes/${id}/${como}`, { nota })).estado;
const criarEquipa = (quem: TelefoneDeTeste, nome: string, clube_id: number) =>
  quem.pedir('POST', '/teams', { name: nome, clube_id, client_op_id: nome });
const clubeDaEquipa = async (quem: TelefoneDeTeste, nome: string) =>
  (await quem.pedir<{ teams: EquipaDaLista[] }>('GET', '/teams')).corpo.teams.find((e) => e.name === nome)?.clube?.id;

test('a proposed club is decided once: approved it is everybody’s, sent back it leaves its proposer until proposed again', async () => {
  const id = await propor(ana, 'Escola da Ana');
  await criarEquipa(ana, 'Da Ana', id);
  expect((await propostas()).at(-1)).toMatchObject({ id, proposto_por: 'Ana Figueiredo' });
  expect([await aEscolha(ana, 'Escola da Ana'), await aEscolha(rui, 'Escola da Ana')]).toEqual(['pending', undefined]);

  expect(await decidir(id, 'devolver', 'Falta a localidade')).toBe(204);
  expect([await decidir(id, 'aprovar'), await decidir(9999, 'aprovar')]).toEqual([422, 404]);
  expect([await aEscolha(ana, 'Escola da Ana'), await clubeDaEquipa(ana, 'Da Ana')]).toEqual([undefined, undefined]);
  expect(await c.servidor.db.all('SELECT texto FROM emails WHERE para = ?', [emailDe('ana')])).toEqual([
    { texto: expect.stringContaining('Falta a localidade') },
  ]);
  // A team that waited on the phone with that club arrives without it.
  await criarEquipa(ana, 'Atrasada', id);
  expect(await clubeDaEquipa(ana, 'Atrasada')).toBeUndefined();

  expect(await propor(ana, 'Escola da Ana')).toBe(id);
  expect((await propostas()).at(-1)?.id).toBe(id);
  const igual = await propor(rui, 'Escola da Ana');
  // The server's own page decides by the same rule.
  await c.acao(`clubes/${id}/proposta`, { estado: 'approved' });
  expect([await aEscolha(rui, 'Escola da Ana'), (await oClube('Escola da Ana'))?.is_global]).toEqual([
    'approved',
    true,
  ]);
  await criarEquipa(rui, 'Do Rui', igual);
  expect(await decidir(igual, 'aprovar')).toBe(422);
  expect(await decidir(igual, 'devolver')).toBe(204);
  expect([await clubeDaEquipa(rui, 'Do Rui'), await propor(rui, 'escola da Ana')]).toEqual([id, id]);
});

test('a club that an administrator makes has a name of its own, is in every picker, and counts each person once', async () => {
  const novo = { nome: ' Novo FC ', tipo: 'clube', localidade: ' ' };
  const criar = async (clube: object) => (await alice.pedir('POST', '/admin/clubes', { ...novo, ...clube })).estado;
  expect([await criar({}), await criar({}), await criar({ tipo: 'escola' }), await criar({ tipo: 'x' })]).toEqual([
    204, 422, 204, 422,
  ]);
  const clube = (await todos()).find(({ nome, tipo }) => nome === 'Novo FC' && tipo === 'clube') as ClubeAdmin;
  expect(clube).toMatchObject({ localidade: null, proposal_status: 'approved' });
  const mudar = async (mudado: object) =>
    (await alice.pedir('PATCH', `/admin/clubes/${clube.id}`, { ...novo, ...mudado })).estado;
  expect([await mudar({ nome: 'União do Vale' }), await mudar({ localidade: 'Vale' })]).toEqual([422, 204]);
  // Another club that came to be called the same is no reason to refuse a change of the town.
  await c.servidor.db.run("UPDATE clubes SET nome = 'Novo FC', localidade = NULL WHERE nome = 'União do Vale'");
  expect([await mudar({ localidade: 'Vale' }), await mudar({ tipo: 'escola' })]).toEqual([204, 422]);
  await c.servidor.db.run("UPDATE clubes SET nome = 'União do Vale' WHERE nome = 'Novo FC' AND nif IS NOT NULL");

  await ana.push({ atletas: [{ id: 'da-ana', nome: 'Zeca' }] });
  for (const equipa of ['A', 'B', 'C']) {
    await criarEquipa(ana, equipa, clube.id);
    const { teams } = (await ana.pedir<{ teams: EquipaDaLista[] }>('GET', '/teams')).corpo;
    const id = teams.find((e) => e.name === equipa)?.id;
    await ana.pedir('POST', `/teams/${id}/members`, { atleta_id: 'da-ana' });
    if (equipa === 'C') await ana.pedir('DELETE', `/teams/${id}`);
  }
  expect(await oClube('Novo FC')).toMatchObject({
    localidade: 'Vale',
    membros: { equipas: 2, treinadores: 1, atletas: 1 },
  });

  const eliminar = async (id: number) => (await alice.pedir('DELETE', `/admin/clubes/${id}`)).estado;
  expect([await eliminar(clube.id), await eliminar(clube.id)]).toEqual([204, 404]);
  expect(await clubeDaEquipa(ana, 'A')).toBeUndefined();
  await criarEquipa(ana, 'Atrasada', clube.id);
  expect(await clubeDaEquipa(ana, 'Atrasada')).toBeUndefined();
  // This club has an office, which would be lost.
  expect(await eliminar((await oClube('Atlético da Ribeira'))?.id ?? 0)).toBe(422);
});
