import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { aoAparecer, aoPousar } from '@/platform/instantes';
import { colors } from '@/ui/colors';
import { Text } from '@/ui/Text';
import type { Medicao } from '../motor/medicao';

interface Props {
  cor: string;
  palavra: string;
  /** The word is a stimulus: the moment at which it appears is measured. */
  estimulo: boolean;
  aviso?: string | false;
  progresso: string;
  motor: Medicao;
}

/** The whole screen as one touch area, on which a stimulus comes up. */
export function Palco({ cor, palavra, estimulo, aviso, progresso, motor }: Props) {
  const texto = useRef<ComponentRef<typeof Text>>(null);
  const { width } = useWindowDimensions();

  useLayoutEffect(() => {
    if (estimulo) return aoAparecer(texto.current, motor.apareceu);
  }, [estimulo, motor]);

  return (
    <View
      {...aoPousar(({ instante }) => motor.tocou(instante))}
      role="button"
      style={[estilos.palco, SEM_GESTOS, { backgroundColor: cor }]}
    >
      <View style={estilos.meio}>
        {/* The key makes a new element for each stimulus: the browser reports an element's first frame only once. */}
        <Text key={String(estimulo)} ref={texto} style={[estilos.palavra, { fontSize: Math.min(46, width * 0.115) }]}>
          {palavra}
        </Text>
        {aviso && <Text style={estilos.aviso}>{aviso}</Text>}
      </View>
      <Text style={estilos.progresso}>{progresso}</Text>
    </View>
  );
}

/** Only browsers know this: a finger that slides must not scroll the page or mark text. */
export const SEM_GESTOS = { touchAction: 'none', userSelect: 'none', cursor: 'pointer' } as ViewStyle;

const estilos = StyleSheet.create({
  palco: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  meio: { alignItems: 'center', pointerEvents: 'none' },
  palavra: { fontWeight: 800, color: colors.text, textAlign: 'center' },
  // Out of the flow: the word stays in its place.
  aviso: { position: 'absolute', top: '100%', marginTop: 18, fontSize: 16, fontWeight: 600, color: colors.noGo },
  progresso: {
    position: 'absolute',
    bottom: 44,
    fontSize: 16,
    fontWeight: 600,
    color: colors.text,
    opacity: 0.8,
    pointerEvents: 'none',
  },
});
