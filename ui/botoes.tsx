import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAspeto } from './aspeto';
import { ON_GOLD } from './constantes';
import type { Cor } from './cor';
import { Dourado } from './Dourado';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';
import { Toque } from './Toque';

interface Botao {
  label: string;
  icon?: IconName;
  onPress: () => void;
  /** While it works a spinner covers the label, so that nothing jumps, and a press does nothing. */
  aFazer?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Without a name of its own, Android goes on calling a button "busy" that was so once. */
const quePodeOcupar = (label: string, aFazer = false) => ({ 'aria-label': label, 'aria-busy': aFazer });

interface PrimaryButtonProps extends Botao {
  block?: boolean;
  /** Filled with the theme's accent, in place of the gradient. */
  liso?: boolean;
  disabled?: boolean;
}

/** The main action of a screen. */
export function PrimaryButton(props: PrimaryButtonProps) {
  const { label, icon, onPress, block = true, liso, disabled, aFazer = false, style } = props;
  const { tokens } = useAspeto();
  const Fundo = liso ? View : Dourado;
  const tinta = liso ? tokens.onAccent : ON_GOLD;
  return (
    <Toque
      {...quePodeOcupar(label, aFazer)}
      onPress={onPress}
      disabled={disabled || aFazer}
      folga={{ x: 0, y: 3 }}
      style={[block && estilos.aLargura, disabled && { opacity: 0.45 }, style]}
    >
      <Fundo
        style={[
          estilos.linha,
          estilos.principal,
          !block && estilos.compacto,
          liso && { backgroundColor: tokens.accent },
        ]}
      >
        {icon && <Icon name={icon} size={16} color={aFazer ? 'transparent' : tinta} strokeWidth={2.4} />}
        <Text style={[estilos.rotulo, { fontSize: 14, color: tinta }, aFazer && { opacity: 0 }]}>{label}</Text>
        {aFazer && <ActivityIndicator aria-hidden color={tinta} style={StyleSheet.absoluteFill} />}
      </Fundo>
    </Toque>
  );
}

interface SecondaryButtonProps extends Botao {
  disabled?: boolean;
  /** The colour of label and icon, for an action that needs care. */
  cor?: Cor;
}

export function SecondaryButton({ label, icon, onPress, disabled, aFazer, cor, style }: SecondaryButtonProps) {
  const { cores, corDoTexto } = useAspeto();
  return (
    <Toque
      {...quePodeOcupar(label, aFazer)}
      onPress={onPress}
      disabled={disabled || aFazer}
      folga={{ x: 0, y: 1 }}
      style={[
        estilos.linha,
        estilos.secundario,
        { backgroundColor: cores.cartao, borderColor: cores.borda },
        disabled && { opacity: 0.6 },
        style,
      ]}
    >
      {icon && <Icon name={icon} size={15} cor={cor} color={aFazer ? 'transparent' : undefined} />}
      <Text cor={cor ?? 'text'} style={[estilos.rotulo, { fontSize: 13 }, aFazer && { opacity: 0 }]}>
        {label}
      </Text>
      {aFazer && <ActivityIndicator aria-hidden color={corDoTexto(cor ?? 'accent')} style={StyleSheet.absoluteFill} />}
    </Toque>
  );
}

const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  // Large letters take a second line instead of leaving the button.
  rotulo: { flexShrink: 1, fontWeight: 700, textAlign: 'center' },
  aLargura: { alignSelf: 'stretch' },
  principal: { gap: 7, borderRadius: 11, paddingVertical: 13, paddingHorizontal: 20 },
  compacto: { borderRadius: 10, paddingVertical: 11 },
  secundario: {
    gap: 6,
    borderRadius: 11,
    borderWidth: StyleSheet.hairlineWidth,
    paddingVertical: 13,
    paddingHorizontal: 14,
  },
});
