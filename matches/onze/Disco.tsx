import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { LinhaDeConvocatoria } from '@/data/api';
import { type Cor, Fila, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { escolhido } from '@/ui/escolhido';
import { nomeCurto } from '../registos/nomes';

export const LADO = 44;

interface Props {
  /** For the screen reader. */
  label: string;
  /** Undefined on an empty place. */
  linha: LinhaDeConvocatoria | undefined;
  plantel: readonly LinhaDeConvocatoria[];
  fundo: Cor;
  tinta: Cor;
  corDoNome: Cor;
  /** The colour behind the name, so that no line of the pitch strikes it through. */
  fundoDoNome?: string;
  capitao?: boolean;
  selecionado: boolean;
  /** How much larger than normal the name may get in its place. */
  maiorNome?: number;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A player's shirt number in a circle, over the first name. */
export function Disco(props: Props) {
  const { label, linha, plantel, fundo, tinta, corDoNome, fundoDoNome, capitao, selecionado, onPress, style } = props;
  const { maiorNome = 1.2 } = props;
  const { pintar } = useAspeto();
  const { nome, inicial } = linha ? nomeCurto(linha, plantel) : {};
  return (
    <Toque
      {...escolhido(selecionado)}
      testID="camisola"
      aria-label={label}
      opacidade={0.7}
      onPress={onPress}
      style={[estilos.toque, style]}
    >
      {selecionado && <View style={[estilos.halo, { borderColor: pintar(corDoNome) }]} />}
      <View
        style={[
          estilos.disco,
          linha ? { backgroundColor: pintar(fundo) } : estilos.vazio,
          selecionado && { borderWidth: 4, borderStyle: 'solid', borderColor: pintar('accent') },
        ]}
      >
        <Text letra="titulo" peso={800} centro cor={linha ? tinta : corDoNome} maxFontSizeMultiplier={1.3}>
          {nome === undefined ? '+' : (linha?.numero ?? [...nome][0])}
        </Text>
      </View>
      {!!nome && (
        <Fila gap={0} style={{ maxWidth: '100%', backgroundColor: fundoDoNome }}>
          <Nome texto={nome} cor={corDoNome} maior={maiorNome} encolhe />
          {!!inicial && <Nome texto={`\u00A0${inicial}`} cor={corDoNome} maior={maiorNome} />}
          {capitao && <Nome texto={'\u00A0(C)'} cor={corDoNome} maior={maiorNome} />}
        </Fila>
      )}
    </Toque>
  );
}

const Nome = ({ texto, cor, maior, encolhe }: { texto: string; cor: Cor; maior: number; encolhe?: boolean }) => (
  <Text
    letra="miudo"
    peso={700}
    cor={cor}
    numberOfLines={1}
    maxFontSizeMultiplier={maior}
    style={{ flexShrink: encolhe ? 1 : 0 }}
  >
    {texto}
  </Text>
);

const estilos = StyleSheet.create({
  toque: { alignItems: 'center', gap: 2 },
  disco: { width: LADO, height: LADO, borderRadius: LADO / 2, justifyContent: 'center' },
  vazio: {
    backgroundColor: 'rgba(0,0,0,0.3)',
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: 'rgba(255,255,255,0.7)',
  },
  // The ring of a selected player: the accent alone may be lost on the grass, or on the goalkeeper's yellow.
  halo: { position: 'absolute', top: -3, width: LADO + 6, height: LADO + 6, borderRadius: LADO, borderWidth: 2 },
});
