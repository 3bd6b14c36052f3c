import { expect, test } from 'vitest';
import { cabeSemPartir } from './larguraDoTexto';
import { comLigacoes, semPartir } from './semPartir';

const marcado = (texto: string) => texto.replaceAll('\u00A0', '_').replaceAll('\u2060', '^');

test.each([
  ['curta distância · 312 ms', 'curta distância_· 312_ms'],
  ['3 séries  ·  40 kg', '3 séries__·  40_kg'],
  ['25,00 € · 40 % · 1 m', '25,00_€_· 40_%_· 1_m'],
  ['17:00 · 2 × 40 min', '17:00_· 2_×_40_min'],
  ['1 de 4 metros', '1 de 4 metros'],
  ['Campo n.º 2, toca em "+ Nota"', 'Campo n.º_2, toca em "+_Nota"'],
])('no line begins with a dot or a unit: %s', (texto, fica) => expect(marcado(comLigacoes(texto))).toBe(fica));

test('dates, scores, age groups and counts stay whole, names may break', () => {
  expect(marcado(semPartir('fora · jornada 12 · desc 90s · 25 dias'))).toBe('fora · jornada_12_· desc_90s · 25_dias');
  expect(marcado(semPartir('Sub-10–Sub-12 · 14-03-2026 · 2 – 1 · 1–0 · 2 golos · Guarda-redes'))).toBe(
    'Sub-^10–^Sub-^12_· 14-^03-^2026_· 2_– 1_· 1–^0_· 2_golos · Guarda-redes',
  );
  expect(marcado(semPartir('14/03 · @ Vale Verde · vs Rio Azul'))).toBe('14/03_· @_Vale Verde · vs_Rio Azul');
  expect(marcado(semPartir('@ Vale Verde · 1–3'))).toBe('@_Vale Verde ·_1–^3');
});

test.each([
  ['Desempenho', 14, true],
  ['Desempenho', 18.2, false],
  ['Os meus treinos', 18.2, true],
])('"%s" in letters of %d has half of a narrow phone: %s', (texto, tamanho, cabe) =>
  expect(cabeSemPartir(texto, tamanho, 106)).toBe(cabe),
);
