const FAMILIAS: Record<string, string> = {
  '500': 'Inter_500Medium',
  '600': 'Inter_600SemiBold',
  '700': 'Inter_700Bold',
  bold: 'Inter_700Bold',
  '800': 'Sora_800ExtraBold',
  '900': 'Sora_800ExtraBold',
};

/** Each weight is a font file of its own; every weight without one is drawn in the regular. */
export const familiaDoPeso = (peso: string | number = '400'): string => FAMILIAS[peso] ?? 'Inter_400Regular';
