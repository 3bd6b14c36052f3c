import type { TextProps, TextStyle } from 'react-native';

const CRESCEM = ['fontSize', 'lineHeight', 'letterSpacing'] as const;

/** Enlarges the letters by the person's own choice in the browser, which doesn't do so; the phone sees to its own. */
export function aumentar(
  estilo: TextStyle,
  letra: number,
  {
    allowFontScaling = true,
    maxFontSizeMultiplier,
  }: Pick<TextProps, 'allowFontScaling' | 'maxFontSizeMultiplier'> = {},
): TextStyle {
  if (process.env.EXPO_OS !== 'web' || letra === 1 || !allowFontScaling) return estilo;
  const vezes = Math.min(letra, maxFontSizeMultiplier || letra);
  const maior = { ...estilo };
  for (const medida of CRESCEM) {
    const valor = estilo[medida];
    if (typeof valor === 'number') maior[medida] = valor * vezes;
  }
  return maior;
}
