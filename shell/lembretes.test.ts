import { expect, test } from 'vitest';
import { estadoLembrete, proximoLembrete } from './lembretes';

const as = (hora: number, dia = 10) => new Date(2026, 2, dia, hora).getTime();
const haDias = (dias: number, agora: number) => new Date(agora - dias * 86_400_000).toISOString();

test('the reminder is due at 18:00, a cadence after the last measurement and never in the past', () => {
  const casos = [
    ['no measurement yet', null, 13, as(10), new Date(2026, 5, 8, 18)],
    ['long overdue', haDias(200, as(20)), 14, as(20), new Date(2026, 2, 11, 18)],
    ['due this evening, now before six', haDias(90, as(20)), 13, as(17), new Date(2026, 2, 10, 18)],
    ['due this evening, now after six', haDias(90, as(20)), 13, as(19), new Date(2026, 2, 11, 18)],
  ] as const;
  for (const [nome, ultima, idade, agora, esperado] of casos) {
    expect(proximoLembrete(ultima, idade, agora), nome).toEqual(esperado);
  }
});

test('overdue from the day of the cadence on', () => {
  const agora = as(12);
  expect(estadoLembrete(haDias(90, agora), 13, agora)).toEqual({ atrasado: true, diasDesde: 90, cadenciaDias: 90 });
  expect(estadoLembrete(haDias(90, agora), 16, agora)).toMatchObject({ atrasado: false, cadenciaDias: 180 });
  expect(estadoLembrete('?', null, agora)).toEqual({ atrasado: true, cadenciaDias: 180 });
});
