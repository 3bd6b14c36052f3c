import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAspeto } from './aspeto';
import { Calha } from './campos';
import { COR_DA_LINHA_PERIGOSA } from './constantes';
import { type Cor, comAlfa } from './cor';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';
import { Toque } from './Toque';

interface Props {
  title: string;
  subtitle?: string | null;
  /** Cuts title and subtitle off after so many lines. */
  numberOfLines?: number;
  icon?: IconName;
  /** Before the texts: an avatar, a place in a ranking. */
  inicio?: ReactNode;
  /** After the texts. Beside what `onPress` answers to, so it may be a control of its own. */
  fim?: ReactNode;
  /** The icon's colour. */
  cor?: Cor;
  /** Tinted red, for what needs care or went wrong. */
  perigo?: boolean;
  /** A row that opens something ends in a chevron. */
  abre?: boolean;
  /** A row that switches something ends in a switch, which is on or off; `onPress` turns it. */
  ligado?: boolean;
  /** Without a surface of its own, for rows inside a card or a long list. */
  simples?: boolean;
  onPress?: () => void;
  onLongPress?: (() => void) | null;
  style?: StyleProp<ViewStyle>;
  /** Below the texts: badges, a further line. */
  children?: ReactNode;
}

/** One row of a list or a menu. Without an action it only informs. */
export function Linha(props: Props) {
  const { title, subtitle, icon, inicio, fim, cor = 'accent', perigo, abre, simples, onPress, onLongPress } = props;
  const { tokens, cores, corDoTexto } = useAspeto();
  const Corpo = onPress || onLongPress ? Toque : View;
  const margem = simples ? 0 : 15;
  return (
    <View
      style={[
        estilos.linha,
        !simples && [estilos.superficie, { backgroundColor: cores.cartao, borderColor: tokens.line }],
        perigo && {
          backgroundColor: comAlfa(COR_DA_LINHA_PERIGOSA, 0.06),
          borderColor: comAlfa(COR_DA_LINHA_PERIGOSA, 0.25),
        },
        !!fim && { paddingRight: margem },
        props.style,
      ]}
    >
      <Corpo
        {...(Corpo === Toque && { onPress, onLongPress })}
        {...(props.ligado !== undefined && { role: 'switch', 'aria-checked': props.ligado })}
        style={[
          estilos.corpo,
          { paddingVertical: simples ? 6 : 12, paddingLeft: margem, paddingRight: fim ? 10 : margem },
        ]}
      >
        {inicio}
        {icon && <Icon name={icon} size={18} color={corDoTexto(perigo ? 'danger' : cor)} />}
        <View style={{ flex: 1, gap: 2 }}>
          <Text letra="forte" numberOfLines={props.numberOfLines}>
            {title}
          </Text>
          {!!subtitle && (
            <Text letra="detalhe" cor={perigo ? 'danger' : undefined} numberOfLines={props.numberOfLines}>
              {subtitle}
            </Text>
          )}
          {props.children}
        </View>
        {props.ligado !== undefined && <Calha value={props.ligado} />}
        {abre && <Icon name="chevron-right" size={15} cor="textMuted" />}
      </Corpo>
      {fim}
    </View>
  );
}

const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  superficie: { minHeight: 56, borderRadius: 14, borderWidth: StyleSheet.hairlineWidth },
  corpo: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 13 },
});
