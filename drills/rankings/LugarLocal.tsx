/*
 * Draws a place number in a small coloured square, with colours taken from the theme or from
 * `MEDALHAS`.
 */
import { View } from 'react-native';
import { Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { MEDALHAS } from './medalhas';

/**
 * Only the width may grow, so a number of three figures such as 100 widens the square instead of
 * being squeezed.
 */
const QUADRADO = { minWidth: 28, height: 28, paddingHorizontal: 4, borderRadius: 8, justifyContent: 'center' } as const;

/** A place in a square: the first in the accent colour, then silver and bronze. */
export function LugarLocal({ lugar }: { lugar: number }) {
  const { tokens, cores } = useAspeto();
  const primeiro = { fundo: tokens.accent, numero: 'onAccent' } as const;
  const semMedalha = { fundo: cores.neutro, numero: 'textMuted' } as const;
  // Place 1 never reads its entry in `MEDALHAS`. Place 2 reads index 1 and place 3 index 2, while
  // place 4 finds nothing there and falls back to the neutral colours.
  const { fundo, numero } = lugar === 1 ? primeiro : (MEDALHAS[lugar - 1] ?? semMedalha);
  return (
    <View style={[QUADRADO, { backgroundColor: fundo }]}>
      <Text letra="detalhe" peso={700} cor={numero} centro>
        {lugar}
      </Text>
    </View>
  );
}
