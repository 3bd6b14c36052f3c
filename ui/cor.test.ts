import { expect, test } from 'vitest';
import { darkTokens, lightTokens } from '@/shell/cores';
import { type Cor, corDeTexto } from './cor';

function contrasteNoClaro(hex: string): number {
  const luz = (cor: string) =>
    [0.2126, 0.7152, 0.0722].reduce(
      (soma, peso, i) => soma + peso * (Number.parseInt(cor.slice(1 + 2 * i, 3 + 2 * i), 16) / 255) ** 2.2,
      0,
    );
  return (luz(lightTokens.bg) + 0.05) / (luz(hex) + 0.05);
}

test.each<Cor>(['bom', 'aviso', 'mau', 'info', '#F59E0B', '#FFD23F', '#22C55E', '#94A3B8'])(
  '%s can be read as text in the light theme',
  (cor) => expect(contrasteNoClaro(corDeTexto(cor, lightTokens, 'light'))).toBeGreaterThanOrEqual(4.5),
);

test('the dark theme, the roles of an edition and white keep their colour', () => {
  expect(corDeTexto('#F59E0B', darkTokens, 'dark')).toBe('#F59E0B');
  expect(corDeTexto('accent', lightTokens, 'light')).toBe(lightTokens.accent);
  expect(corDeTexto('#FFFFFF', lightTokens, 'light')).toBe('#FFFFFF');
});
