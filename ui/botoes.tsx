import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useAspeto } from './aspeto';
import { ON_GOLD } from './constantes';
import { Dourado } from './Dourado';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';
import { Toque } from './Toque';

interface Botao {
  label: string;
  icon?: IconName;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The main action of a screen. It has no disabled state: the caller decides what a press does. */
export function PrimaryButton({ label, icon, onPress, block = true, style }: Botao & { block?: boolean }) {
  return (
    <Toque onPress={onPress} style={[block && estilos.aLargura, style]}>
      <Dourado style={[estilos.linha, estilos.principal, !block && estilos.compacto]}>
        {icon && <Icon name={icon} size={16} color={ON_GOLD} strokeWidth={2.4} />}
        <Text style={[estilos.rotulo, { fontSize: 14, color: ON_GOLD }]}>{label}</Text>
      </Dourado>
    </Toque>
  );
}

export function SecondaryButton({ label, icon, onPress, disabled, style }: Botao & { disabled?: boolean }) {
  const { tokens, cores } = useAspeto();
  return (
    <Toque
      onPress={onPress}
      disabled={disabled}
      style={[
        estilos.linha,
        estilos.secundario,
        { backgroundColor: cores.cartao, borderColor: cores.borda },
        disabled && { opacity: 0.6 },
        style,
      ]}
    >
      {icon && <Icon name={icon} size={15} color={tokens.accent} />}
      <Text style={[estilos.rotulo, { fontSize: 13, color: tokens.text }]}>{label}</Text>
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
