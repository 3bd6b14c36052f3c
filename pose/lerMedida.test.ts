import { afterAll, expect, test } from 'vitest';
import { setActiveLang } from '@/shell/traducao';
import { lerMedida } from './lerMedida';

afterAll(() => setActiveLang('pt'));

test.each([
  [
    'racio_apoios 0.85 · limiar 0.95 · margem 0.1',
    'Rácio dos apoios 0,85 · limiar 0,95 · margem 0,1',
    'Stance ratio 0.85 · threshold 0.95 · margin 0.1',
  ],
  ['ténue', 'ténue', 'weak'],
  ['medida_nova', 'medida_nova', 'medida_nova'],
  ['82%', '82%', '82%'],
])('%s is read in both languages', (guardado, pt, en) => {
  const lido = (['pt', 'en'] as const).map((lingua) => {
    setActiveLang(lingua);
    return lerMedida(guardado);
  });
  expect(lido).toEqual([pt, en]);
});
