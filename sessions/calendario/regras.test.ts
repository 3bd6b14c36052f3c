import { expect, test } from 'vitest';
import type { Assignment, SessionInstance } from '@/data/tipos';
import { eventosPorDia, pontosDe, textoDe } from './eventos';
import { agrupar, CORES } from './grupos';
import { grelhaDoMes, passarMes, periodoDe } from './periodo';

const DIA = '2026-03-03';
const treino = (campos: Partial<Assignment> = {}) =>
  ({
    title: 'Quedas',
    scheduled_for: DIA,
    status: 'pending',
    team: { id: 1, name: 'Sub-15' },
    ...campos,
  }) as Assignment;
const so = (id: string, nome = 'João Silva') => treino({ team: null, atleta: { id, nome } });

test.each([
  [0, 1, 'pendente'],
  [1, 2, 'feito'],
  [1, 3, 'pendente'],
  [2, 5, 'pendente'],
  [3, 5, 'feito'],
] as const)('%i done of %i is coloured as %s', (done, total, cor) => {
  const treinos = Array.from({ length: total }, (_, n) => treino(n < done ? { status: 'completed' } : {}));
  expect(agrupar(treinos)).toMatchObject([{ frac: `${done}/${total}`, cor: CORES[cor] }]);
});

test('a group is one day, one title and one team or athlete, whatever their names', () => {
  const grupos = agrupar([
    treino({ atleta: { id: 'a', nome: 'João Silva' } }),
    so('a'),
    so('b'),
    treino({ team: { id: 2, name: 'Sub-15' } }),
    treino({ atleta: { id: 'b', nome: 'João Silva' }, scheduled_for: `${DIA}T23:30:00Z` }),
    treino({ title: 'Saltos' }),
    treino({ scheduled_for: '2026-03-04' }),
    treino({ scheduled_for: '' }),
    treino({ scheduled_for: null }),
  ]);
  expect(grupos.map((g) => [g.date, g.nome, g.team_id, g.atleta_id, g.total])).toEqual([
    [DIA, 'Quedas', 1, 'a', 2],
    [DIA, 'Quedas', null, 'a', 1],
    [DIA, 'Quedas', null, 'b', 1],
    [DIA, 'Quedas', 2, null, 1],
    [DIA, 'Saltos', 1, null, 1],
    ['2026-03-04', 'Quedas', 1, null, 1],
  ]);
});

test('a day lists matches, sessions and groups in that order, and shows the first three colours', () => {
  const jogo = { data: DIA, team_id: 1, team_nome: 'Sub-15', hora: '10:30:00', em_casa: false, adversario: null };
  const fontes = {
    grupos: agrupar([treino({ status: 'completed' }), so('a'), { ...so('a'), id: -2 }]),
    sessoes: [
      { date: DIA, planId: 'p', status: 'planeada' },
      { date: DIA, planId: 'apagado', status: 'realizada' },
    ] as SessionInstance[],
    planos: [{ id: 'p', nome: 'Jogo aéreo' }],
    jogos: [jogo, { ...jogo, em_casa: true, adversario: 'Estrela', team_nome: null, hora: null }],
  };
  const eventos = eventosPorDia(fontes, { de: DIA, ate: DIA }).get(DIA) ?? [];
  expect(eventos.map(textoDe)).toEqual([
    '✈ Jogo · Sub-15 · 10:30',
    '🏠 Estrela',
    'Jogo aéreo',
    'Sessão · feita',
    'Quedas · 1/1 feito',
    'Quedas · 0/1 feito',
    'Quedas · por sincronizar',
  ]);
  expect(pontosDe(eventos)).toEqual([CORES.jogo, CORES.sessao, CORES.feito]);
});

test.each([
  ['2026-03-17', 0, '2026-02-23', '2026-04-05'],
  ['2026-05-31', 1, '2026-06-01', '2026-07-12'],
  ['2027-01-31', -1, '2026-11-30', '2027-01-10'],
])('from %s, %i months on, the grid runs from %s to %s', (dia, meses, de, ate) => {
  const mes = passarMes(dia, meses);
  const dias = grelhaDoMes(mes).flat();
  expect([dias[0], dias.at(-1), new Set(dias).size]).toEqual([de, ate, 42]);
  expect(periodoDe('mes', mes)).toEqual({ de, ate });
});
