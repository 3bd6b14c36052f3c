import { expect, test } from 'vitest';
import { dataHoraLocal, dataLocal, diaEHora, diaMes, diaMesAno, lerDia, passarDia } from './datas';

test('timestamps show as the phone has them, bare dates and other texts as they are', () => {
  const antes = process.env.TZ;
  process.env.TZ = 'Europe/Lisbon'; // An hour ahead of UTC from 31 March 2024 on.
  expect(dataLocal('2024-04-30T23:30:00Z')).toBe('2024-05-01');
  expect(dataHoraLocal('2024-04-30T23:30:00Z')).toBe('2024-05-01 00:30');
  expect(diaMes('2024-04-30T23:30:00Z')).toBe('01/05');
  expect(diaMesAno('2024-04-30T23:30:00Z')).toBe('01/05/2024');
  expect(diaEHora('2024-04-30T23:30:00Z')).toBe('01/05/2024 00:30');
  expect(diaMesAno('2024-03-01')).toBe('01/03/2024');
  for (const valor of ['2024-03-01', '', 'abc'])
    expect([dataLocal(valor), dataHoraLocal(valor)]).toEqual([valor, valor]);
  expect(dataLocal(null)).toBe('');
  process.env.TZ = antes;
});

const ANOS = { min: 1970, max: 2026 };

test.each([
  ['', 'dia', 1, '2014-01-02'],
  ['2014-00-10', 'dia', 1, '2014-01-02'],
  ['2023-02-28', 'dia', 1, '2023-02-01'],
  ['2023-02-01', 'dia', -1, '2023-02-28'],
  ['2024-01-31', 'mes', 1, '2024-02-29'],
  ['2023-12-31', 'mes', 1, '2023-01-31'],
  ['2024-02-29', 'ano', 1, '2025-02-28'],
  ['1970-05-05', 'ano', -1, '2026-05-05'],
  ['2026-05-05', 'ano', 1, '1970-05-05'],
  ['1950-05-05', 'ano', -1, '2026-05-05'],
  ['2030-05-05', 'ano', 1, '1970-05-05'],
] as const)('from %j, %s %i gives %s', (de, parte, passo, para) => {
  expect(passarDia(lerDia(de), parte, passo, ANOS)).toBe(para);
});
