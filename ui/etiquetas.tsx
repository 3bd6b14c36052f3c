import { StyleSheet, View } from 'react-native';
import { useAspeto } from './aspeto';
import { Text } from './Text';
import { Toque } from './Toque';

interface ChipProps {
  label: string;
  active: boolean;
  onPress: () => void;
  dot?: string;
}

/** A filter that can be chosen. It only reports the press: the caller decides what is active. */
export function Chip({ label, active, onPress, dot }: ChipProps) {
  const { tokens, cores } = useAspeto();
  // Android says "selected" of a button, the browser "pressed".
  const estado = process.env.EXPO_OS === 'web' ? { 'aria-pressed': active } : { 'aria-selected': active };
  return (
    <Toque
      {...estado}
      opacidade={1}
      onPress={onPress}
      style={[
        estilos.chip,
        active
          ? { backgroundColor: tokens.accent, borderColor: tokens.accent }
          : { backgroundColor: cores.cartao, borderColor: tokens.line },
      ]}
    >
      {dot && <View style={{ width: 8, height: 8, borderRadius: 4, backgroundColor: dot }} />}
      <Text
        style={{ flexShrink: 1, fontSize: 12, fontWeight: 600, color: active ? tokens.onAccent : tokens.textMuted }}
      >
        {label}
      </Text>
    </Toque>
  );
}

export type Tone = 'solid' | 'soft' | 'muted' | 'outline';

export function Badge({ label, tone = 'soft' }: { label: string; tone?: Tone }) {
  const { tokens, cores } = useAspeto();
  const [fundo, texto] = {
    solid: [tokens.accent, tokens.onAccent],
    soft: [tokens.accentSoft, tokens.accent],
    muted: [cores.etiqueta, tokens.textMuted],
    outline: ['transparent', tokens.textMuted],
  }[tone] ?? ['transparent', tokens.textMuted];
  return (
    <View
      style={[
        estilos.badge,
        { backgroundColor: fundo },
        tone === 'outline' && [estilos.fio, { borderColor: tokens.line }],
      ]}
    >
      <Text style={{ fontSize: 10, fontWeight: 700, color: texto }}>{label}</Text>
    </View>
  );
}

/** The badge tone of a training phase. */
export function faseTone(fase: string | null | undefined): Tone {
  if (fase === 'rendimento') return 'solid';
  return fase === 'formacao' ? 'soft' : 'muted';
}

export function CategoryLabel({ color, label }: { color: string; label: string }) {
  return (
    <View style={estilos.categoria}>
      <View style={{ width: 7, height: 7, borderRadius: 3.5, backgroundColor: color }} />
      <Text style={{ flexShrink: 1, fontSize: 10, fontWeight: 600, color }}>{label}</Text>
    </View>
  );
}

const estilos = StyleSheet.create({
  fio: { borderWidth: StyleSheet.hairlineWidth },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 8,
    paddingVertical: 8,
    paddingHorizontal: 12,
  },
  badge: { alignSelf: 'flex-start', borderRadius: 6, paddingVertical: 3, paddingHorizontal: 8 },
  categoria: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 5 },
});
