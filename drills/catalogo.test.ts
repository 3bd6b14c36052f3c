/*
 * Pins what the drill catalogue shows for scores and rows, and the numbers that the difficulty
 * ladder and the target window give. The expected texts are the real translations, so a changed
 * wording fails here too. The language is state that the tests share, so it goes back to
 * Portuguese after each one.
 */
import { afterEach, expect, test } from 'vitest';
import { setActiveLang } from '@/shell/traducao';
import { drillById } from './catalogo';
import { nextLevel, resolveDifficulty } from './escada';
import { DIFFICULTY_LEVELS, effectiveWindowMs } from './niveis';

afterEach(() => setActiveLang('pt'));

/**
 * One row serves every drill, so `duracaoMs` reads as 60 s for pose and as a best or average of
 * 60000 ms for others.
 */
const linha = { modo: 'cronometrada', duracaoMs: 60_000, acertos: 12, erros: 3, falsosPositivos: 1 } as const;

// 8599650 unpacks to 85% and 350 ms; 99999 and 1 are scores without a time, shown as a dash.
test.each([
  ['pose', 'DESC', 60, '60', '60s · 12✓ 3✗'],
  ['reacao', 'ASC', 231, '231 ms', 'melhor 60000 ms · 12 tent.'],
  ['gonogo', 'DESC', 95, '95', '12✓ 3✗ · 1⚡ cedo'],
  ['simon', 'DESC', 6, '6', 'comprimento da sequência'],
  ['reacao-sala', 'ASC', 300, '300 ms', '12 reações · melhor 60000 ms'],
  ['flash', 'ASC', 412, '412 ms', '12 alvos · méd 60000 ms'],
  ['flash', 'ASC', 99999, '—', '12 alvos · méd 60000 ms'],
  ['flash-timeout', 'DESC', 8599650, '85% · 350 ms', '12✓ 3✗ · méd 60000 ms'],
  ['flash-timeout', 'DESC', 1, '—', '12✓ 3✗ · méd 60000 ms'],
])('%s shows its scores and rows', (id, order, pontos, texto, resumo) => {
  const drill = drillById(id);
  expect([drill.order, drill.scoreText(pontos), drill.rowSubtitle(linha)]).toEqual([order, texto, resumo]);
});

test('names and levels follow the language', () => {
  const nomes = (id: string) => {
    const { label, short, levels } = drillById(id);
    return `${label} / ${short} / ${levels[0]?.label}`;
  };
  expect(nomes('reacao')).toBe('Reação simples / Reação / 3 tentativas');
  setActiveLang('en');
  expect(nomes('reacao')).toBe('Simple reaction / Reaction / 3 attempts');
  expect(nomes('simon')).toBe('Simon / Simon / Slow');
  expect(nomes('flash')).toBe('Flash - Speed / Flash-V / Level 1');
});

test('an unknown drill says which one it is', () => {
  expect(() => drillById('xyz')).toThrow('drill desconhecido: xyz');
});

test('the ladder takes any number', () => {
  // Out of range clamps to 1 or 15, and halves round up: 2.5 gives 3.
  expect([-3, 0, 2.5, 7.5, 99].map((nivel) => resolveDifficulty(nivel).level)).toEqual([1, 1, 3, 8, 15]);
  expect([nextLevel(15, 'harder'), nextLevel(5, 'easier'), nextLevel(1, 'easier')]).toEqual([15, 4, 1]);
});

test('the window of the moving targets shrinks by the same factor at each speed', () => {
  const base = DIFFICULTY_LEVELS[1];
  if (!base) throw new Error('no level');
  // Nine steps lead from 2880 to 504, each about 0.824 of the last; below 0 and above 9 the window
  // stays at the ends.
  const passos = [-1, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 12].map((passo) => effectiveWindowMs(base, passo));
  expect(passos).toEqual([2880, 2880, 2373, 1955, 1611, 1327, 1094, 901, 742, 612, 504, 504]);
});
