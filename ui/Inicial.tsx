/*
 * Draws a round disc with the first letter of a name, either on `Dourado` or on a bordered plain
 * surface. All measures follow from `size`: 100 gives a radius of 50 and a letter of 38.
 */
import { StyleSheet, View } from 'react-native';
import { useAspeto } from './aspeto';
import { ON_GOLD } from './constantes';
import { Dourado } from './Dourado';
import { Text } from './Text';

/** The disc that stands for the own photo while there is none. */
export function Inicial({ nome = '', size, dourado }: { nome?: string; size: number; dourado?: boolean }) {
  // Spaces are trimmed first, so " ana" gives "A"; a name with nothing else in it gives "?".
  const letra = nome.trim().charAt(0).toUpperCase() || '?';
  const { cores } = useAspeto();
  const disco = [estilos.centro, { width: size, height: size, borderRadius: size / 2 }];
  const fontSize = size * 0.38;
  if (dourado) {
    return (
      <Dourado style={disco}>
        <Text style={{ fontSize, fontWeight: 700, color: ON_GOLD }}>{letra}</Text>
      </Dourado>
    );
  }
  return (
    <View style={[disco, { borderWidth: 1, backgroundColor: cores.disco, borderColor: cores.borda }]}>
      <Text cor="accent" peso={600} style={{ fontSize }}>
        {letra}
      </Text>
    </View>
  );
}

const estilos = StyleSheet.create({ centro: { alignItems: 'center', justifyContent: 'center' } });
