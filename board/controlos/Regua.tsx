import { StyleSheet, View } from 'react-native';
import { Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { comAlfa } from '@/ui/cor';
import { calcularRegua, larguraRegua, ROTULO_FOLGA, ROTULO_LARGURA } from './calcularRegua';
import { MAIOR_LETRA } from './medidas';

interface Props {
  /** Screen pixels to a metre. */
  ppmEcra: number;
  /** The length of the track. */
  max?: number;
}

/** The scale bar. It floats over the grass, so it brings the theme's background along to be read on. */
export function Regua({ ppmEcra, max = 92 }: Props) {
  const { tokens } = useAspeto();
  const { barra, rotulo } = calcularRegua(ppmEcra, max);
  return (
    <View style={[estilos.fundo, { backgroundColor: comAlfa(tokens.bg, 0.9) }]}>
      <View accessible role="img" aria-label={`Escala: ${rotulo}`} style={[estilos.fila, { width: larguraRegua(max) }]}>
        <View style={{ width: max }}>
          <View style={[estilos.barra, { width: barra, borderColor: tokens.accent }]} />
        </View>
        <Text
          letra="miudo"
          peso={700}
          numberOfLines={1}
          maxFontSizeMultiplier={MAIOR_LETRA}
          style={{ width: ROTULO_LARGURA }}
        >
          {rotulo}
        </Text>
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  fundo: { alignSelf: 'flex-start', paddingVertical: 4, paddingLeft: 8, borderRadius: 8, pointerEvents: 'none' },
  fila: { flexDirection: 'row', alignItems: 'center', gap: ROTULO_FOLGA },
  barra: { height: 9, borderWidth: 2, borderTopWidth: 0 },
});
