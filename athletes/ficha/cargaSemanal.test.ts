import { afterEach, expect, test, vi } from 'vitest';
import { comparacao, fmtIntervalo, fmtMin, segundaISO } from './cargaSemanal';

afterEach(() => void vi.unstubAllEnvs());

test.each(['Pacific/Auckland', 'Europe/Lisbon', 'America/Los_Angeles'])(
  'in %s the week turns at local midnight',
  (zona) => {
    vi.stubEnv('TZ', zona);
    // The clocks of Lisbon go forward on this Sunday.
    const domingo = new Date(2025, 2, 30, 23, 55);
    const segunda = new Date(2025, 2, 31, 0, 5);
    expect([segundaISO(0, domingo), segundaISO(0, segunda), segundaISO(-1, segunda)]).toEqual([
      '2025-03-24',
      '2025-03-31',
      '2025-03-24',
    ]);
  },
);

test('weeks and durations are written short', () => {
  expect(fmtIntervalo('2025-03-03', '2025-03-09')).toBe('3–9 mar.');
  expect(fmtIntervalo('2025-12-29', '2026-01-04')).toBe('29 dez. – 4 jan.');
  expect([0, 45, 60, 65, 90].map(fmtMin)).toEqual(['0', '45 min', '1h', '1h05', '1h30']);
});

test.each([
  [0.254, null, false, '+25% vs semana anterior', 'textMuted'],
  [-0.001, null, false, '+0% vs semana anterior', 'textMuted'],
  [-0.1, null, false, '-10% vs semana anterior', '#4A8FD0'],
  [0.6, null, true, '⚠ +60% vs semana anterior', '#CC6B52'],
  [null, 'inicio_dos_dados', false, 'início dos dados — a variação conta a partir da próxima semana', 'textMuted'],
  [null, 'semana_vazia', false, 'sem base anterior', 'textMuted'],
] as const)('a change of %j (%j) is put in words', (variacao, sem_comparacao, pico, texto, cor) => {
  expect(comparacao({ variacao, sem_comparacao, pico })).toEqual({ texto, cor });
});
