import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAspeto } from './aspeto';
import { NO_COLORIDO } from './constantes';
import type { Cor } from './cor';
import { Deslizante } from './Deslizante';
import { Icon, type IconName } from './Icon';
import { Label } from './Label';
import { larguraSemPartir } from './larguraDoTexto';
import { Text } from './Text';
import { Toque } from './Toque';

export interface Opcao<V> {
  value: V;
  label: string;
  icon?: IconName;
  /** A dot of this colour before the label. */
  dot?: string;
  /** The same dot, and the whole option takes this colour while it holds. */
  cor?: string;
}

type Forma = 'chips' | 'segmentos' | 'abas';

interface Props<V> {
  /** What is chosen here, for the screen reader. */
  label: string;
  /** Shows `label` as a caption above the options. */
  legenda?: boolean;
  opcoes: readonly Opcao<V>[];
  value: V | null | undefined;
  /** Also for a press on the option that holds. */
  onChange: (valor: V) => void;
  /** Chips are as wide as their text and wrap; segments and tabs share the row. */
  forma?: Forma;
  /** The chosen option is outlined and tinted instead of filled. */
  suave?: boolean;
  /** The chosen tab is filled instead of outlined; the tabs stand closer, so that four fit a narrow phone. */
  cheia?: boolean;
  /** Many short chips: they stand closer, and grow to fill their row. */
  enche?: boolean;
  /** No option is narrower than this; those that don't fit go on in the next row. */
  minWidth?: number;
  /** One row that scrolls sideways. */
  desliza?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Options of which one holds. */
export function Escolha<V extends string | number | boolean | null>(props: Props<V>) {
  const { label, opcoes, value, onChange, forma = 'chips', suave = false, minWidth, enche, desliza, disabled } = props;
  const style = props.legenda ? undefined : props.style;
  const grupo = (
    <View
      role={forma === 'abas' ? 'tablist' : 'radiogroup'}
      aria-label={label}
      // Android would leave out a view that only lays out.
      collapsable={false}
      style={[estilos.grupo, (enche || props.cheia) && { gap: 5 }, !desliza && [{ flexWrap: 'wrap' }, style]]}
    >
      {opcoes.map((opcao) => (
        <Botao
          key={String(opcao.value)}
          opcao={opcao}
          forma={forma}
          suave={suave}
          minWidth={minWidth}
          enche={enche}
          disabled={disabled}
          cheia={props.cheia}
          ativa={opcao.value === value}
          // More tabs than three only fit when each is as wide as its text.
          igual={forma === 'abas' && !desliza && opcoes.length <= 3}
          onPress={() => onChange(opcao.value)}
        />
      ))}
    </View>
  );
  const escolha = desliza ? <Deslizante style={style}>{grupo}</Deslizante> : grupo;
  if (!props.legenda) return escolha;
  return (
    <View style={props.style}>
      <Label campo>{label}</Label>
      {escolha}
    </View>
  );
}

interface BotaoProps {
  opcao: Opcao<unknown>;
  forma: Forma;
  suave: boolean;
  cheia?: boolean;
  enche?: boolean;
  minWidth?: number;
  ativa: boolean;
  igual: boolean;
  disabled?: boolean;
  onPress: () => void;
}

function Botao({ opcao, forma, suave, cheia, minWidth, enche, ativa, igual, disabled, onPress }: BotaoProps) {
  const { label, icon, cor: propria } = opcao;
  const { tokens, cores, letra, corDoTexto } = useAspeto();
  const tamanho = forma === 'chips' || cheia ? 12 : 13;
  const aba = forma === 'abas';
  const liso = forma === 'segmentos' && !suave;
  const parada = {
    chips: { backgroundColor: cores.cartao, borderColor: tokens.line },
    abas: { backgroundColor: cores.cartao, borderColor: cores.borda },
    segmentos: liso
      ? { backgroundColor: cores.segmento, borderColor: tokens.line }
      : { backgroundColor: cores.campo, borderColor: cores.borda },
  }[forma];
  const peso = liso && !ativa ? 400 : 600;
  const contornada = aba && !cheia;
  const fundo = propria ?? (suave ? tokens.accentSoft : tokens.accent);
  const escolhida = { backgroundColor: contornada ? cores.cartao : fundo, borderColor: propria ?? tokens.accent };
  const corDaEscolhida: Cor = contornada || suave ? 'accent' : 'onAccent';
  const cor = ativa ? (propria ? NO_COLORIDO : corDaEscolhida) : 'textMuted';
  const dot = propria && ativa ? NO_COLORIDO : (propria ?? opcao.dot);
  return (
    <Toque
      {...(aba ? { role: 'tab', 'aria-selected': ativa } : { role: 'radio', 'aria-checked': ativa })}
      folga={forma === 'chips' ? { x: 3, y: 6 } : 0}
      disabled={disabled}
      onPress={onPress}
      style={[
        estilos.opcao,
        estilos[forma],
        // With larger letters a segment goes on in the next row before one of its words breaks in two.
        forma === 'segmentos' &&
          letra > 1 && { flexBasis: Math.max(64, larguraSemPartir(label, tamanho * letra) + 10) },
        enche && estilos.enche,
        !!minWidth && { minWidth },
        cheia && { paddingHorizontal: 3 },
        igual && { flexBasis: 0 },
        ativa ? escolhida : parada,
        disabled && { opacity: 0.6 },
      ]}
    >
      {dot && <View style={{ width: 8, height: 8, borderRadius: 4, backgroundColor: dot }} />}
      {icon && <Icon name={icon} size={forma === 'chips' ? 14 : 17} color={corDoTexto(cor)} />}
      <Text
        centro
        cor={cor}
        peso={aba ? 700 : peso}
        // Tabs share a row: much larger, their words would break in two.
        maxFontSizeMultiplier={aba ? 1.15 : undefined}
        style={{ flexShrink: 1, fontSize: tamanho }}
      >
        {label}
      </Text>
    </Toque>
  );
}

const estilos = StyleSheet.create({
  grupo: { flexDirection: 'row', gap: 7 },
  opcao: { alignItems: 'center', justifyContent: 'center', gap: 5, maxWidth: '100%', borderWidth: 1 },
  chips: {
    flexDirection: 'row',
    minHeight: 32,
    minWidth: 41,
    paddingVertical: 7,
    paddingHorizontal: 12,
    borderRadius: 8,
  },
  enche: { flexGrow: 1, minWidth: 30, maxWidth: '50%', paddingHorizontal: 7 },
  segmentos: { flexGrow: 1, flexBasis: 64, minHeight: 44, paddingVertical: 9, paddingHorizontal: 4, borderRadius: 10 },
  abas: { flexGrow: 1, minHeight: 44, paddingVertical: 9, paddingHorizontal: 8, borderRadius: 10 },
});
