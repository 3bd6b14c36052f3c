import { afterAll, expect, test } from 'vitest';
import { rotinaByKey } from '@/catalogue/rotinas/rotinas';
import type { CargaSemanal } from '@/data/api';
import type { Assignment } from '@/data/tipos';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

const { servidor, telefone, pessoa, acao } = await cenario();
afterAll(() => servidor.parar());

async function entrar(quem: string) {
  const dele = telefone(`${quem}.orvel`);
  await dele.entrar(`${quem}@exemplo.test`);
  return dele;
}
const [ana, rui, tomas] = [await entrar('ana'), await entrar('rui'), await entrar('tomas')];
const TOMAS = `self-${tomas.id}`;

const treinoEm = async (dia?: string) =>
  (await ana.pedir<{ carga: CargaSemanal }>('GET', `/atletas/${TOMAS}/carga${dia ? `?dia=${dia}` : ''}`)).corpo.carga
    .treino;

const ITENS = [
  { done: 'sim', durationSec: 600 },
  { done: 'parcial', durationSec: 90 },
  { done: 'nao', durationSec: 900 },
  { done: 'sim', durationSec: 'muito' },
];

test.each<[string, string, TelefoneDeTeste, object, number]>([
  ['present', '2020-01-06', ana, { presencas: ['outro', TOMAS] }, 12],
  ['absent', '2020-01-13', ana, { presencas: ['outro'], ausencias: { [TOMAS]: 'justificada' } }, 0],
  ['only planned', '2020-01-20', ana, { presencas: [TOMAS], status: 'planeada' }, 0],
  ['his own', '2020-01-27', ana, { targetType: 'athlete', targetRef: TOMAS }, 12],
  ["another's own", '2020-02-03', ana, { targetType: 'athlete', targetRef: 'outro', presencas: [TOMAS] }, 0],
  ["named by a coach who doesn't train him", '2020-02-10', rui, { presencas: [TOMAS] }, 0],
])('a session: %s', async (_, date, quem, sessao, minutos) => {
  await quem.push({
    sessionInstances: [{ id: date, date, targetType: 'group', status: 'realizada', ...sessao }],
    sessionInstanceItems: ITENS.map((item, n) => ({ ...item, id: `${date}-${n}`, instanceId: date })),
  });
  expect(await treinoEm(date)).toEqual({ minutos, au: minutos * 5 });
});

test('a session marked done without any of its exercises counts as planned', async () => {
  const sessao = { targetType: 'group', status: 'realizada', presencas: [TOMAS] };
  const itens = [{ done: 'nao', durationSec: 600 }, { durationSec: 90 }];
  await ana.push({
    sessionInstances: ['manha', 'tarde'].map((id) => ({ ...sessao, id, date: '2020-04-06' })),
    sessionInstanceItems: [
      ...itens.map((item, n) => ({ ...item, id: `manha-${n}`, instanceId: 'manha' })),
      ...ITENS.map((item, n) => ({ ...item, id: `tarde-${n}`, instanceId: 'tarde' })),
    ],
  });
  expect((await treinoEm('2020-04-06')).minutos).toBe(12 + 12);
});

test('the sessions of a former coach stay in the load, and none from after the link ended', async () => {
  const antigo = await pessoa('antigo', 'treinador_gr');
  const ligar = (estado: string) => acao('ligacoes', { treinador: String(antigo.id), atleta: 'tomas', estado });
  const [antes, depois] = ['2020-02-17', '2120-02-17'];
  await ligar('aceite');
  await ligar('terminada');
  await antigo.push({
    sessionInstances: [antes, depois].map((date) => ({
      id: date,
      date,
      targetType: 'athlete',
      targetRef: TOMAS,
      status: 'realizada',
    })),
    sessionInstanceItems: [antes, depois].map((date) => ({ ...ITENS[0], id: date, instanceId: date })),
  });
  expect([(await treinoEm(antes)).minutos, (await treinoEm(depois)).minutos]).toEqual([10, 0]);
});

test('a training counts once it is completed, once, and no longer when it is deleted', async () => {
  const antes = (await treinoEm()).minutos;
  const { assignments } = (await tomas.pedir<{ assignments: Assignment[] }>('GET', '/me/assignments')).corpo;
  const { id } = assignments.find(({ title }) => title === 'Correção da queda lateral') as Assignment;
  for (const quem of [tomas, ana]) await quem.pedir('PATCH', `/assignments/${id}/complete`);
  expect((await treinoEm()).minutos).toBe(antes + 30);
  await ana.pedir('DELETE', `/assignments/${id}`);
  expect((await treinoEm()).minutos).toBe(antes);
});

test.each([
  ['2020-03-02T10:00:00Z', '2020-03-02', 'facil', 3],
  ['2020-03-09T10:00:00Z', '2020-03-09', 'duro', 7],
  // Past midnight in Portugal, on a Monday.
  ['2020-07-05T23:30:00Z', '2020-07-06', null, 5],
])('a routine of %s counts in the week of %s, and felt as %s weighs %i a minute', async (done_at, dia, rpe, peso) => {
  const rotina = { routine_key: 'forca-base', routine_name: 'Força', category: null, note: null };
  const feita = { id: dia, atleta_id: TOMAS, rpe, exercises_total: 5, exercises_done: 5, done_at };
  await tomas.pedir('POST', '/me/proactive-workouts', { ...rotina, ...feita });
  const minutos = rotinaByKey('forca-base')?.duracaoMin ?? Number.NaN;
  expect(await treinoEm(dia)).toEqual({ minutos, au: minutos * peso });
});
