import { afterAll, beforeAll, expect, test } from 'vitest';
import type { EquipaDaLista } from '@/data/api';
import { cenario } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario();
});
afterAll(() => c.servidor.parar());

test('what a coach does for a team happens once, and reaches the athletes with an account', async () => {
  const treinador = await c.pessoa('ana', 'treinador_gr');
  const outro = await c.pessoa('rui', 'treinador_gr');
  const eva = await c.pessoa('eva', 'atleta');
  const dela = `self-${eva.id}`;
  await eva.push({ atletas: [{ id: dela, nome: 'Eva', dataNascimento: '2000-01-01', user_id: eva.id }] });
  await c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(eva.id), estado: 'aceite' });
  await treinador.push({
    atletas: [{ id: 'gerido', nome: 'Gil', dataNascimento: '2001-01-01' }],
    exercicios: [{ id: 'x1', nome: 'Saída rápida' }],
    sessionPlans: [{ id: 'p1', nome: 'Plano' }],
    sessionPlanItems: [{ id: 'i1', planId: 'p1', ordem: 1, exerciseId: 'x1', sets: 3 }],
  });

  const criar = () => treinador.pedir<{ team: { id: number } }>('POST', '/teams', { name: 'GR', client_op_id: 'op1' });
  const { team } = (await criar()).corpo;
  expect((await criar()).corpo).toEqual({ team });
  const membro = (atleta_id: string, quem = treinador) =>
    quem.pedir('POST', `/teams/${team.id}/members`, { atleta_id, position_label: null });
  expect((await membro('ainda-por-chegar')).estado).toBe(422);
  expect((await membro(dela, outro)).estado).toBe(403);
  await membro(dela);
  await membro('gerido');

  const treino = { title: 'Sábado', session_id: 'p1', scheduled_for: '2026-05-02', client_op_id: 'op2' };
  const dar = () => treinador.pedir('POST', `/teams/${team.id}/assign`, treino);
  expect((await dar()).corpo).toEqual({ created: 1, total: 2, skipped: 1 });
  await dar();
  const lista = async () => (await eva.pedir<{ assignments: { id: number }[] }>('GET', '/me/assignments')).corpo;
  const { assignments } = await lista();
  expect(assignments).toMatchObject([
    { title: 'Sábado', team: { name: 'GR' }, items: [{ exerciseNome: 'Saída rápida', sets: 3 }] },
  ]);

  const um = `/assignments/${assignments[0]?.id}`;
  expect((await outro.pedir('PATCH', `${um}/complete`)).estado).toBe(403);
  await treinador.pedir('PATCH', `${um}/complete`);
  await eva.pedir('PATCH', `${um}/complete`);
  expect((await lista()).assignments).toMatchObject([{ status: 'completed', concluida_por: 'treinador' }]);
  expect([(await eva.pedir('DELETE', um)).estado, (await treinador.pedir('DELETE', um)).estado]).toEqual([403, 204]);
  expect((await treinador.pedir('DELETE', um)).estado).toBe(404);
  expect(await lista()).toEqual({ assignments: [], deleted_op_ids: [`op2:${dela}`] });

  await treinador.pedir('DELETE', `/teams/${team.id}`);
  expect((await membro('gerido')).estado).toBe(404);
  expect((await criar()).corpo).toEqual({ team });
});

test('a proposed school is on the teams of its proposer alone', async () => {
  const [autora, colega] = [await c.pessoa('sara', 'treinador_gr'), await c.pessoa('vasco', 'treinador_gr')];
  const proposta = await autora.pedir<{ clube: { id: number } }>('POST', '/clubes', { nome: 'Luvas', tipo: 'escola' });
  const campos = { name: 'GR', clube_id: proposta.corpo.clube.id, client_op_id: 'com-escola' };
  const clubes = async (quem: typeof autora) => {
    const { team } = (await quem.pedir<{ team: { id: number } }>('POST', '/teams', campos)).corpo;
    const ler = async () => (await quem.pedir<{ teams: EquipaDaLista[] }>('GET', '/teams')).corpo.teams[0]?.clube?.nome;
    const aoCriar = await ler();
    expect((await quem.pedir('PATCH', `/teams/${team.id}`, campos)).estado).toBe(204);
    return [aoCriar, await ler()];
  };
  expect(await clubes(autora)).toEqual(['Luvas', 'Luvas']);
  expect(await clubes(colega)).toEqual([undefined, undefined]);
});

test('an approved exercise joins the library of everybody but its author', async () => {
  const autora = await c.pessoa('marta', 'treinador_gr');
  const colega = await c.pessoa('nuno', 'treinador_gr');
  const { serverTime } = await autora.push({
    exercicios: [{ id: 'ideia', nome: 'Ideia', proposalStatus: 'approved' }],
  });
  const vista = async () => (await autora.pull(serverTime)).exercicios?.map((e) => e.proposal_status);
  expect(await vista()).toEqual(['pending']);
  await c.acao('exercicios', { id: `${autora.id}:ideia`, estado: 'approved' });
  expect(await vista()).toEqual(['approved']);

  const biblioteca = async (quem: typeof autora) => {
    const { corpo } = await quem.pedir<{ exercicios: { id: string; oculto: boolean }[] }>('GET', '/library/global');
    return corpo.exercicios.find((e) => e.id === 'ideia');
  };
  expect(await biblioteca(autora)).toBeUndefined();
  expect(await biblioteca(colega)).toMatchObject({ oculto: false });

  await autora.push({ exercicios: [{ id: 'ideia', nome: 'Outra ideia', proposalStatus: 'approved' }] });
  expect(await vista()).toEqual(['pending']);
  await c.acao('exercicios', { id: `${autora.id}:ideia`, estado: 'rejected' });
  expect(await biblioteca(colega)).toMatchObject({ oculto: true });
});
