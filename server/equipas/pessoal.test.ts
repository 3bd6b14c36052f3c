import { afterEach, expect, test } from 'vitest';
import type { Adjunto, EquipaDaLista, SessaoDaLista, SessaoPartilhada } from '@/data/api';
import type { Assignment } from '@/data/tipos';
import { DIA_MS } from '../amostra/amostra';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';
import { FAMILIAS } from '../familias';
import { apagarConta } from '../nucleo/apagarOuFundir';
import { type Conta, contaDe } from '../nucleo/conta';

let c: Awaited<ReturnType<typeof cenario>>;
afterEach(() => c.servidor.parar());

const como = (quem: string) => c.daAmostra(quem, 'brenn');

/** Rui's sample team, of which Bartolomeu is the assistant. */
async function juvenis() {
  c = await cenario();
  const [rui, adjunto] = [await como('rui'), await como('bartolomeu')];
  const id = (await rui.pedir<{ teams: EquipaDaLista[] }>('GET', '/teams')).corpo.teams[0]?.id as number;
  return { rui, adjunto, id, equipa: `/teams/${id}` };
}

const dia = (dias: number) => new Date(Date.now() + dias * DIA_MS).toISOString().slice(0, 10);
const treinos = async (quem: TelefoneDeTeste, lista: string, title: string) =>
  (await quem.pedir<{ assignments: Assignment[] }>('GET', lista)).corpo.assignments.filter((a) => a.title === title);

test('the head coach closes what an assistant gave; a former assistant finds nothing, and is told so', async () => {
  const { rui, adjunto, equipa } = await juvenis();
  for (const client_op_id of ['1', '2'])
    await adjunto.pedir('POST', `${equipa}/assign`, { title: 'Dele', client_op_id });
  await rui.pedir('POST', `${equipa}/assign`, { title: 'Do Rui', client_op_id: '3' });
  const [um, outro] = await treinos(adjunto, '/coach/assignments', 'Dele');
  const [doRui] = await treinos(adjunto, `${equipa}/assignments`, 'Do Rui');
  const concluir = async (quem: TelefoneDeTeste, treino?: Assignment) =>
    (await quem.pedir('PATCH', `/assignments/${treino?.id}/complete`)).estado;

  expect([await concluir(rui, um), await concluir(await como('jorge'), outro)]).toEqual([204, 403]);
  expect((await rui.pedir('DELETE', `/assignments/${um?.id}`)).estado).toBe(204);

  const { adjuntos } = (await rui.pedir<{ adjuntos: Adjunto[] }>('GET', `${equipa}/staff`)).corpo;
  await adjunto.pedir('DELETE', `${equipa}/staff/${adjuntos[0]?.id}`);
  expect(await treinos(adjunto, '/coach/assignments', 'Dele')).toEqual([]);
  expect([await concluir(adjunto, outro), await concluir(adjunto, doRui)]).toEqual([404, 404]);
  expect(await treinos(rui, `${equipa}/assignments`, 'Dele')).toMatchObject([{ status: 'pending' }]);
});

test('the trainings of a deleted team stay, as of no team; its assistants are former ones', async () => {
  const { rui, adjunto, equipa } = await juvenis();
  const treino = { title: 'Sábado', scheduled_for: '2030-05-04', client_op_id: '1' };
  for (const quem of [rui, adjunto]) await quem.pedir('POST', `${equipa}/assign`, treino);
  await rui.pedir('DELETE', equipa);

  const [doRui] = await treinos(rui, '/coach/assignments', 'Sábado');
  const mudanca = { title: 'Sábado', from: '2030-05-04', to: '2030-05-05', team_id: null, atleta_id: doRui?.atleta_id };
  const mover = async (quem: TelefoneDeTeste) =>
    (await quem.pedir('POST', '/coach/assignments/reschedule', mudanca)).corpo;
  expect([await mover(rui), await mover(adjunto)]).toEqual([{ movidos: 1 }, { movidos: 0 }]);
  expect(await treinos(await como('matilde'), '/me/assignments', 'Sábado')).toMatchObject([
    { scheduled_for: '2030-05-04', team: null, team_id: null },
    { scheduled_for: '2030-05-05', team: null, team_id: null },
  ]);
  expect(await treinos(adjunto, '/coach/assignments', 'Sábado')).toEqual([]);
  expect((await adjunto.pedir('DELETE', `/assignments/${doRui?.id}`)).estado).toBe(404);
});

test('a team’s trainings leave out an athlete whose account was deleted', async () => {
  const { rui, equipa } = await juvenis();
  expect(await treinos(rui, `${equipa}/assignments`, 'Prevenção em casa')).toHaveLength(1);
  const { db } = c.servidor;
  const matilde = (await contaDe(db, (await como('matilde')).id)) as Conta;
  await apagarConta({ db, agora: new Date().toISOString(), tabelas: FAMILIAS.tabelas }, matilde);
  expect((await rui.pedir('GET', `${equipa}/assignments`)).corpo).toEqual({ assignments: [] });
});

test('a team lists its coaches’ sessions of 30 days around today, for its coaches and the direction', async () => {
  c = await cenario();
  const [ana, rui] = [await como('ana'), await como('rui')];
  const { id } = (await ana.pedir<{ team: { id: number } }>('POST', '/teams', { name: 'GR', client_op_id: 'local' }))
    .corpo.team;
  const sessao = (nome: string, dias: number, resto = {}) => ({
    id: nome,
    date: dia(dias),
    targetType: 'group',
    targetRef: String(id),
    ...resto,
  });
  await ana.push({
    sessionPlans: [{ id: 'p', nome: 'Plano' }],
    sessionInstances: [
      sessao('ultima', 30, { planId: 'p' }),
      sessao('feita-sem-rede', -30, { targetRef: 'local' }),
      sessao('cedo', -31),
      sessao('tarde', 31),
      sessao('de-um-atleta', 0, { targetType: 'athlete' }),
    ],
  });
  await rui.push({ sessionInstances: [sessao('de-um-estranho', 0)] });
  const { sessoes } = (await ana.pedir<{ sessoes: SessaoDaLista[] }>('GET', `/teams/${id}/sessoes`)).corpo;
  expect(sessoes.map((s) => [s.id, s.nome, s.minha])).toEqual([
    ['feita-sem-rede', 'Sessão', true],
    ['ultima', 'Plano', true],
  ]);
  expect((await ana.pedir('GET', '/sessoes/de-um-estranho')).estado).toBe(403);
  expect((await ana.pedir('GET', '/sessoes/nenhuma')).estado).toBe(404);

  // Another coach makes a team whose `client_op_id` is this team's number, and names its coach his assistant: that must
  // open none of her sessions to him.
  const armadilha = { name: 'X', client_op_id: String(id) };
  const { team } = (await rui.pedir<{ team: { id: number } }>('POST', '/teams', armadilha)).corpo;
  const codigo = (await ana.pedir('GET', '/coach/code')).corpo.coach_code;
  expect((await rui.pedir('POST', `/teams/${team.id}/staff`, { codigo })).estado).toBe(200);
  const dele = (await rui.pedir<{ sessoes: SessaoDaLista[] }>('GET', `/teams/${team.id}/sessoes`)).corpo.sessoes;
  expect(dele.map((s) => s.id)).toEqual(['de-um-estranho']);
  expect((await rui.pedir('GET', '/sessoes/ultima')).estado).toBe(403);
});

test('others read a session without its attendance and notes, and a push doesn’t wipe its details', async () => {
  const { rui, adjunto, id, equipa } = await juvenis();
  // The phone that made the session didn't have this exercise yet.
  const porConhecer = { exerciseId: 'base-for-1', exerciseNome: 'Exercício removido' };
  const linha = { id: 'sessao-de-juvenis', targetType: 'group', targetRef: String(id), date: dia(-90) };
  await rui.push({
    sessionInstances: [{ ...linha, presencas: ['segredo'] }],
    sessionInstanceItems: [
      { id: 'novo', instanceId: linha.id, ordem: 9, notes: 'segredo', notasExec: 'segredo', ...porConhecer },
    ],
  });
  const ler = (quem: TelefoneDeTeste) =>
    quem.pedir<{ sessao: SessaoPartilhada; pode_editar: boolean }>('GET', `/sessoes/${linha.id}`);
  const quem = [rui, adjunto, await como('jorge'), await como('sonia'), await como('ana')];
  const lidas = await Promise.all(quem.map(ler));
  expect(lidas.map(({ estado, corpo }) => [estado, corpo.pode_editar, /segredo/.test(JSON.stringify(corpo))])).toEqual([
    [200, true, true],
    [200, false, false],
    [200, false, false],
    [403, undefined, false],
    [403, undefined, false],
  ]);
  const listas = await Promise.all(quem.map((pessoa) => pessoa.pedir('GET', `${equipa}/sessoes`)));
  expect(listas.map(({ estado }) => estado)).toEqual([200, 200, 200, 403, 403]);
  expect(lidas[1]?.corpo.sessao).toMatchObject({ hora: '18:30:00', local: 'Campo n.º 2', treinador: 'Rui Tavares' });
  expect(lidas[1]?.corpo.sessao.itens.map(({ fase }) => fase)).toEqual([0, 0, 1, 1, 1, null]);
  expect(lidas[1]?.corpo.sessao.itens.at(-1)?.exerciseNome).toBe('Estabilidade do core em prancha');
});

test('a note goes to all its athletes or to none, and only a coach writes one', async () => {
  c = await cenario();
  const [ana, ines, porAceitar] = [await como('ana'), await como('ines'), await como('leonor')];
  const escrever = async (quem: TelefoneDeTeste, ...atleta_ids: string[]) =>
    (await quem.pedir('POST', '/notas', { texto: 'Só esta', atleta_ids, rever: true })).estado;
  const copias = () => c.servidor.db.all("SELECT atleta, rever FROM notas WHERE texto = 'Só esta' ORDER BY id");
  const dela = `self-${ines.id}`;

  expect([
    await escrever(ana, dela, `self-${porAceitar.id}`),
    await escrever(ana, dela, 'por-chegar'),
    await escrever(ana),
    await escrever(ines, dela),
  ]).toEqual([403, 422, 422, 403]);
  expect(await copias()).toEqual([]);
  await escrever(ana, dela, 'plantel-1', dela);
  expect(await copias()).toEqual([
    { atleta: dela, rever: 1 },
    { atleta: 'plantel-1', rever: 1 },
  ]);
});
