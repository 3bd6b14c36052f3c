import { expect, test } from 'vitest';
import { linhaDaSessao, linhaDoJogo } from './linhas';

test.each([
  ['10:30:00', true, 2, 1, '07/03/2026 10:30 · vs Rio Azul · 2–1'],
  [null, false, 1, 3, '07/03/2026 · @ Rio Azul · 3–1'],
  [null, true, 0, 0, '07/03/2026 · vs Rio Azul · 0–0'],
  [null, false, 2, null, '07/03/2026 · @ Rio Azul'],
])('a game at %s, at home %s, %s–%s reads %s', (hora, em_casa, golos_casa, golos_fora, linha) => {
  const jogo = { id: 1, data: '2026-03-07', adversario: 'Rio Azul', hora, em_casa, golos_casa, golos_fora };
  expect(linhaDoJogo(jogo)).toBe(linha);
});

test.each([
  ['18:30:00', 'Rui', '07/03/2026 18:30 · Apoios · Rui'],
  [null, null, '07/03/2026 · Apoios'],
])('a session at %s by %s reads %s', (hora, treinador, linha) => {
  expect(linhaDaSessao({ id: 's', date: '2026-03-07T00:00:00Z', nome: 'Apoios', hora, treinador })).toBe(linha);
});
