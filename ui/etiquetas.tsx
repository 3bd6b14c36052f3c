/*
 * Draws small labels: a filter to press, a badge, and a category's name beside its dot. None of
 * them keeps state; what they show follows from their props and, for the filter and the badge,
 * from the colours `useAspeto` gives at render. A training phase reaches a badge in two steps:
 * `faseTone` turns it into a tone, which the caller passes on to `Badge`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAspeto } from './aspeto';
import { NO_COLORIDO } from './constantes';
import { type Cor, comAlfa } from './cor';
import { escolhido } from './escolhido';
import { Icon, type IconName } from './Icon';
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
  // Spread onto the pressable below, so that a screen reader learns the state that sighted users
  // see from the colours: `aria-pressed` in the browser, `aria-selected` on the phone.
  const estado = escolhido(active);
  return (
    <Toque
      {...estado}
      opacidade={1}
      folga={{ x: 3, y: 6.5 }}
      onPress={onPress}
      style={[
        estilos.chip,
        active
          ? { backgroundColor: tokens.accent, borderColor: tokens.accent }
          : { backgroundColor: cores.cartao, borderColor: tokens.line },
      ]}
    >
      {dot && <View style={{ width: 8, height: 8, borderRadius: 4, backgroundColor: dot }} />}
      <Text cor={active ? 'onAccent' : 'textMuted'} peso={600} style={{ flexShrink: 1, fontSize: 12 }}>
        {label}
      </Text>
    </Toque>
  );
}

type Tone = 'solid' | 'soft' | 'muted' | 'outline';

interface BadgeProps {
  label: string;
  tone?: Tone;
  /**
   * Replaces the tone's colour: the text has this one, on a little of it or, outlined, within a line of it. A solid
   * badge is filled with it, and its text is dark.
   */
  cor?: Cor;
  icon?: IconName;
  style?: StyleProp<ViewStyle>;
}

/**
 * Works out a pair, background and text, and paints the label and the icon with the same second
 * colour. The caller's `style` comes last in the list and so wins over the badge's own.
 */
export function Badge({ label, tone = 'soft', cor, icon, style }: BadgeProps) {
  const { tokens, cores, pintar, corDoTexto } = useAspeto();
  // One pair of background and text per tone. The record must cover every `Tone`, or the lookup at
  // its end no longer type-checks.
  const doTom = {
    solid: [tokens.accent, tokens.onAccent],
    soft: [tokens.accentSoft, corDoTexto('accent')],
    muted: [cores.etiqueta, corDoTexto('textMuted')],
    outline: ['transparent', corDoTexto('textMuted')],
  }[tone];
  // With a colour of its own, `muted` looks like `soft`: both take the last branch. For example,
  // `cor="bom"` without a tone gives a background of that colour at 0.14 opacity and text from
  // `corDoTexto('bom')`. The background goes through `pintar` first, because `comAlfa` is given
  // the painted colour and not its name.
  const daCor = (propria: Cor) =>
    tone === 'solid'
      ? [pintar(propria), NO_COLORIDO]
      : [tone === 'outline' ? 'transparent' : comAlfa(pintar(propria), 0.14), corDoTexto(propria)];
  const [fundo, texto] = cor ? daCor(cor) : doTom;
  return (
    <View
      style={[
        estilos.badge,
        { backgroundColor: fundo },
        tone === 'outline' && [estilos.fio, { borderColor: pintar(cor ?? 'line') }],
        style,
      ]}
    >
      {icon && <Icon name={icon} size={11} color={texto} />}
      <Text style={{ flexShrink: 1, fontSize: 10, fontWeight: 700, color: texto }}>{label}</Text>
    </View>
  );
}

/** The badge tone of a training phase. */
export function faseTone(fase: string | null | undefined): Tone {
  // Matches the exact words. Null, undefined and any other phase end up as `muted`, so a new phase
  // still gets a badge.
  if (fase === 'rendimento') return 'solid';
  return fase === 'formacao' ? 'soft' : 'muted';
}

/**
 * The colour is used as it comes, without `pintar`, for both dot and text. The type therefore asks
 * for a `#` value and refuses the name of a theme colour.
 */
export function CategoryLabel({ color, label }: { color: `#${string}`; label: string }) {
  return (
    <View style={estilos.categoria}>
      <View style={{ width: 7, height: 7, borderRadius: 3.5, backgroundColor: color }} />
      <Text cor={color} peso={600} style={{ flexShrink: 1, fontSize: 10 }}>
        {label}
      </Text>
    </View>
  );
}

/**
 * `maxWidth` here and `flexShrink` on the texts work together: a long label gives way inside its
 * box instead of pushing it past the parent's edge. `alignSelf: 'flex-start'` keeps badges and
 * categories as wide as their content in a column, where they would otherwise stretch.
 */
const estilos = StyleSheet.create({
  fio: { borderWidth: StyleSheet.hairlineWidth },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 8,
    paddingVertical: 8,
    paddingHorizontal: 12,
  },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    maxWidth: '100%',
    alignSelf: 'flex-start',
    borderRadius: 6,
    paddingVertical: 3,
    paddingHorizontal: 8,
  },
  categoria: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 5 },
});
