import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Fila } from './arrumacao';
import { useAspeto } from './aspeto';
import { type Cor, comAlfa } from './cor';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';
import { Toque } from './Toque';

interface Props {
  title?: string;
  icon?: IconName;
  /** The border of a card that stands out, and the colour of its icon. */
  cor?: Cor;
  /** Filled with a little of `cor`; the title takes that colour too. */
  tinta?: boolean;
  gap?: number;
  onPress?: () => void;
  onLongPress?: (() => void) | null;
  /** The name of a card that is pressed, where its texts don't say what it opens. */
  'aria-label'?: string;
  accessibilityHint?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function Cartao(props: Props) {
  const { title, icon, cor, tinta, gap = 8, onPress, onLongPress, testID, style, children } = props;
  const { tokens, cores, pintar, corDoTexto } = useAspeto();
  const Caixa = onPress || onLongPress ? Toque : View;
  return (
    <Caixa
      {...(Caixa === Toque && {
        onPress,
        onLongPress,
        'aria-label': props['aria-label'],
        accessibilityHint: props.accessibilityHint,
      })}
      testID={testID}
      style={[
        estilos.cartao,
        { gap, backgroundColor: cores.cartao, borderColor: tokens.line },
        cor && { borderWidth: 1, borderColor: pintar(cor) },
        tinta && { backgroundColor: cor && cor !== 'accent' ? comAlfa(pintar(cor), 0.1) : tokens.accentSoft },
        style,
      ]}
    >
      {!!title && (
        <Fila>
          {icon && <Icon name={icon} size={17} color={corDoTexto(cor ?? 'accent')} />}
          <Text role="heading" letra="cartao" cor={tinta ? cor : undefined} style={{ flex: 1 }}>
            {title}
          </Text>
        </Fila>
      )}
      {children}
    </Caixa>
  );
}

const estilos = StyleSheet.create({
  cartao: { padding: 16, borderRadius: 16, borderWidth: StyleSheet.hairlineWidth },
});
