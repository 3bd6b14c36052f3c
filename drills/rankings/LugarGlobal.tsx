/*
 * Sets a place beside or upon whatever it wraps. `MEDALHAS` decides which: a place with an entry
 * there gets a coloured disc at the corner, and the others get a plain number in front.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useTheme } from '@/shell/tema';
import { Fila, Text } from '@/ui';
import { MEDALHAS } from './medalhas';

/**
 * The disc's border for each theme, which sets it off from the picture beneath.
 */
const ARO = { dark: '#0E1610', light: '#FFFFFF' };
/**
 * Being absolute, the disc takes no room in the row. The radius is half of the 18 points of its
 * side, which makes it round.
 */
const DISCO = {
  position: 'absolute',
  right: -4,
  bottom: -3,
  width: 18,
  height: 18,
  borderWidth: 2,
  borderRadius: 9,
  alignItems: 'center',
  justifyContent: 'center',
} as const;

/** An avatar with its place: the first three wear it as a medal, the others have it before them. */
export function LugarGlobal({ lugar, children }: { lugar: number; children: ReactNode }) {
  const { theme } = useTheme();
  // Places count from 1 and the list from 0: place 3 reads index 2, and place 4 finds nothing. The
  // text column stays 22 wide even when empty, so that the avatars line up.
  const medalha = MEDALHAS[lugar - 1];
  return (
    <Fila gap={11}>
      <Text letra="detalhe" peso={600} centro style={{ width: 22 }}>
        {medalha ? '' : lugar}
      </Text>
      {children}
      {medalha && (
        <View style={[DISCO, { backgroundColor: medalha.fundo, borderColor: ARO[theme] }]}>
          <Text cor={medalha.numero} peso={800} style={{ fontSize: 9 }}>
            {lugar}
          </Text>
        </View>
      )}
    </Fila>
  );
}
