import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => {
  globalThis.__MANIFESTO__ = undefined;
  vi.resetModules();
});

test.each([
  ['brenn_sulo', '#F26A1B', 'rgba(4,18,27,0.5)'],
  ['outra', '#E6C57C', 'rgba(8,12,9,0.5)'],
])('the palette of %s', async (produto, accent, fundo) => {
  globalThis.__MANIFESTO__ = JSON.stringify({ extra: { produto } });
  const { SUP } = await import('./sup');
  expect([SUP.gold[0], SUP.fundoA(0.5)]).toEqual([accent, fundo]);
});
