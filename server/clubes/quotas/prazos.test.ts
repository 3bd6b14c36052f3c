import { expect, test } from 'vitest';
import { prazos } from './prazos';

test.each([
  ['mensal', '2026-03-07', '2026-03', '2026-03-08'],
  ['mensal', '2026-03-08', '2026-03', '2026-04-07'],
  ['anual', '2025-09-02', '2025-09', '2025-09-08'],
  ['anual', '2026-08-31', '2025-09', '2026-09-30'],
  ['anual', '2026-09-01', '2026-09', '2026-09-08'],
  ['anual', '2028-01-15', '2027-09', '2028-02-14'],
  ['unica', '2026-02-10', 'unica', '2026-03-12'],
] as const)('a fee "%s" of September, generated on %s, is for %s and due on %s', (periodicidade, hoje, ...esperado) => {
  const { periodo, vencimento } = prazos({ periodicidade, dia_vencimento: 8, criada_em: '2025-09-02' }, hoje);
  expect([periodo, vencimento]).toEqual(esperado);
});
