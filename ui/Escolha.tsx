import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAspeto } from './aspeto';
import type { Cor } from './cor';
import { Deslizante } from './Deslizante';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';
import { Toque } from './Toque';

export interface Opcao<V> {
  value: V;
  label: string;
  icon?: IconName;
  /** A dot of this colour before the label. */
  dot?: string;
}

type Forma = 'chips' | 'segmentos' | 'abas';

interface Props<V> {
  /** What is chosen here, for the screen reader. */
  label: string;
  opcoes: readonly Opcao<V>[];
  value: V | null | undefined;
  /** Also for a press on the option that holds. */
  onChange: (valor: V) => void;
  /** Chips are as wide as their text and wrap; segments and tabs share the row. */
  forma?: Forma;
  /** The chosen option is outlined and tinted instead of filled. */
  suave?: boolean;
  /** One row that scrolls sideways. */
  desliza?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Options of which one holds. */
export function Escolha<V extends string | number | boolean | null>(props: Props<V>) {
  const { label, opcoes, value, onChange, forma = 'chips', suave = false, desliza, disabled, style } = props;
  const grupo = (
    <View
      role={forma === 'abas' ? 'tablist' : 'radiogroup'}
      aria-label={label}
      style={[estilos.grupo, !desliza && [{ flexWrap: 'wrap' }, style]]}
    >
      {opcoes.map((opcao) => (
        <Botao
          key={String(opcao.value)}
          {...{ opcao, forma, suave, disabled }}
          ativa={opcao.value === value}
          onPress={() => onChange(opcao.value)}
        />
      ))}
    </View>
  );
  return desliza ? <Deslizante style={style}>{grupo}</Deslizante> : grupo;
}

interface BotaoProps {
  opcao: Opcao<unknown>;
  forma: Forma;
  suave: boolean;
  ativa: boolean;
  disabled?: boolean;
  onPress: () => void;
}

function Botao({ opcao: { label, icon, dot }, forma, suave, ativa, disabled, onPress }: BotaoProps) {
  const { tokens, cores, corDoTexto } = useAspeto();
  const aba = forma === 'abas';
  const parada =
    forma === 'segmentos'
      ? { backgroundColor: cores.campo, borderColor: cores.borda }
      : { backgroundColor: cores.cartao, borderColor: aba ? cores.borda : tokens.line };
  const cheia = suave ? tokens.accentSoft : tokens.accent;
  const escolhida = { backgroundColor: aba ? cores.cartao : cheia, borderColor: tokens.accent };
  const corDaEscolhida: Cor = aba || suave ? 'accent' : 'onAccent';
  const cor = ativa ? corDaEscolhida : 'textMuted';
  return (
    <Toque
      {...(aba ? { role: 'tab', 'aria-selected': ativa } : { role: 'radio', 'aria-checked': ativa })}
      folga={forma === 'chips' ? { x: 3, y: 6 } : 0}
      disabled={disabled}
      onPress={onPress}
      style={[estilos.opcao, estilos[forma], ativa ? escolhida : parada, disabled && { opacity: 0.6 }]}
    >
      {dot && <View style={{ width: 8, height: 8, borderRadius: 4, backgroundColor: dot }} />}
      {icon && <Icon name={icon} size={forma === 'chips' ? 14 : 17} color={corDoTexto(cor)} />}
      <Text centro cor={cor} peso={aba ? 700 : 600} style={{ flexShrink: 1, fontSize: forma === 'chips' ? 12 : 13 }}>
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
    minWidth: 38,
    paddingVertical: 7,
    paddingHorizontal: 12,
    borderRadius: 8,
  },
  segmentos: { flexGrow: 1, flexBasis: 64, minHeight: 44, paddingVertical: 9, paddingHorizontal: 4, borderRadius: 10 },
  abas: { flexGrow: 1, minHeight: 44, paddingVertical: 9, paddingHorizontal: 8, borderRadius: 10 },
});
