import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useAspeto } from './aspeto';
import type { Cor } from './cor';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';
import { Toque } from './Toque';

interface Props {
  label: string;
  onPress: () => void;
  cor?: Cor;
  icon?: IconName;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

interface LigacaoProps extends Props {
  centro?: boolean;
  /** At its row's end, away from the others: where what deletes belongs. */
  noFim?: boolean;
  sublinhada?: boolean;
  /** What it acts on, where several links say the same: the screen reader reads it after the label. */
  de?: string;
  /** In place of the label, for the screen reader. */
  'aria-label'?: string;
}

/** An action that is only a text. */
export function Ligacao({ label, cor = 'accent', icon, centro, noFim, sublinhada, de, style, ...toque }: LigacaoProps) {
  const { corDoTexto } = useAspeto();
  return (
    <Toque
      {...(de && { 'aria-label': `${label} ${de}` })}
      {...toque}
      folga={{ x: 6, y: 8 }}
      opacidade={0.7}
      style={[
        { flexDirection: 'row', alignItems: 'center', gap: 5, minHeight: 28, minWidth: 32 },
        centro && { alignSelf: 'center' },
        noFim && { marginLeft: 'auto' },
        toque.disabled && { opacity: 0.5 },
        style,
      ]}
    >
      {icon && <Icon name={icon} size={15} color={corDoTexto(cor)} />}
      <Text
        letra="nota"
        peso={600}
        cor={cor}
        centro={centro}
        style={[{ flexShrink: 1 }, sublinhada && { textDecorationLine: 'underline' }]}
      >
        {label}
      </Text>
    </Toque>
  );
}

interface BotaoDeIconeProps extends Props {
  icon: IconName;
  /** On a small surface of its own, as in a screen's first row. */
  caixa?: boolean;
}

/** An action that is only an icon; `label` is its name for the screen reader. */
export function BotaoDeIcone({ label, cor = 'textMuted', icon, caixa, style, ...toque }: BotaoDeIconeProps) {
  const { cores, corDoTexto } = useAspeto();
  return (
    <Toque
      {...toque}
      aria-label={label}
      folga={caixa ? 8 : 4}
      opacidade={0.7}
      style={[
        // Above its neighbours, or a text beside it would take the edge of its touch area.
        { width: 36, height: 36, zIndex: 1, alignItems: 'center', justifyContent: 'center' },
        caixa && {
          borderRadius: 11,
          borderWidth: StyleSheet.hairlineWidth,
          backgroundColor: cores.cartao,
          borderColor: cores.bordaVoltar,
        },
        toque.disabled && { opacity: 0.35 },
        style,
      ]}
    >
      <Icon name={icon} size={18} color={corDoTexto(cor)} />
    </Toque>
  );
}
