import { type ComponentProps, type Ref, useId, useState } from 'react';
import { type StyleProp, StyleSheet, TextInput, type TextStyle, View, type ViewStyle } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useAspeto } from './aspeto';
import { aumentar } from './aumentar';
import type { Cor } from './cor';
import { familiaDoPeso } from './fontes';
import { Icon } from './Icon';
import { Label } from './Label';
import { larguraDoTexto } from './larguraDoTexto';
import { Text } from './Text';
import { Toque } from './Toque';

/** A field needs a name for the screen reader: its placeholder, the `id` of its `Label`, or a text of its own. */
type InputProps = ComponentProps<typeof TextInput> & { ref?: Ref<TextInput> } & (
    | { placeholder: string }
    | { 'aria-labelledby': string }
    | { 'aria-label': string }
    | { accessibilityLabel: string }
  );

/** A field of several lines is as tall as its text. The phone sees to that by itself; the browser has to be told. */
const daAlturaDoTexto = process.env.EXPO_OS === 'web' && ({ fieldSizing: 'content' } as TextStyle);

export function Input({ style, ...resto }: InputProps) {
  const { tokens, cores, letra, corDoTexto } = useAspeto();
  const [largura, setLargura] = useState(0);
  const doTexto = StyleSheet.flatten<TextStyle>([estilos.texto, style]);
  // A placeholder has one line, and is often all that names the field: it grows only as far as it fits. A field of
  // several lines that is told how high it may grow begins with one, too.
  const umaLinha = !resto.multiline || doTexto.maxHeight !== undefined;
  const convite = umaLinha && !resto.value && resto.placeholder;
  if (convite && largura) {
    const { fontSize = estilos.texto.fontSize, paddingRight = estilos.campo.paddingHorizontal } = doTexto;
    const cabe = (largura - estilos.campo.paddingHorizontal - Number(paddingRight)) / larguraDoTexto(convite, letra);
    doTexto.fontSize = Math.min(fontSize, Math.max(cabe, fontSize / letra));
  }
  return (
    <TextInput
      numberOfLines={daAlturaDoTexto && resto.multiline ? 1 : undefined}
      placeholderTextColor={corDoTexto('textMuted')}
      onLayout={letra > 1 ? ({ nativeEvent }) => setLargura(nativeEvent.layout.width) : undefined}
      {...resto}
      style={[
        estilos.campo,
        { color: tokens.text, backgroundColor: cores.campo, borderColor: cores.borda, outlineColor: tokens.accent },
        aumentar(doTexto, letra),
        resto.multiline && daAlturaDoTexto,
      ]}
    />
  );
}

type CampoProps = Omit<ComponentProps<typeof TextInput>, 'style'> & {
  label: string;
  /** The caption's colour. */
  cor?: Cor;
  /** The height of the field itself; `style` is for field and caption together. */
  minHeight?: number;
  style?: StyleProp<ViewStyle>;
};

/** A field under the caption that names it. */
export function Campo({ label, cor, minHeight, style, ...campo }: CampoProps) {
  const legenda = useId();
  return (
    <View style={style}>
      <Label id={legenda} cor={cor}>
        {label}
      </Label>
      <Input
        {...campo}
        aria-labelledby={legenda}
        style={[campo.multiline && estilos.variasLinhas, !!minHeight && { minHeight }]}
      />
    </View>
  );
}

interface SearchFieldProps {
  value: string;
  onChangeText: (texto: string) => void;
  placeholder?: string;
  autoFocus?: boolean;
}

export function SearchField({ value, onChangeText, placeholder, autoFocus }: SearchFieldProps) {
  const { tokens, cores, letra, corDoTexto } = useAspeto();
  const { t } = useI18n();
  const convite = placeholder ?? t('searchField.placeholder');
  const [emFoco, setEmFoco] = useState(false);
  const borderColor = emFoco ? tokens.accent : cores.borda;
  return (
    <View style={[estilos.campo, estilos.procura, { backgroundColor: cores.campo, borderColor }]}>
      <Icon name="search" size={16} cor="textMuted" />
      <TextInput
        role="searchbox"
        value={value}
        onChangeText={onChangeText}
        placeholder={convite}
        placeholderTextColor={corDoTexto('textMuted')}
        autoFocus={autoFocus}
        onFocus={() => setEmFoco(true)}
        onBlur={() => setEmFoco(false)}
        style={[
          aumentar(estilos.texto, letra),
          estilos.resto,
          { color: tokens.text, outlineWidth: 0, outlineStyle: 'solid' },
        ]}
      />
    </View>
  );
}

interface ToggleProps {
  value: boolean;
  onValueChange: (valor: boolean) => void;
  /** What it switches, for the screen reader. */
  label: string;
}

export function Toggle({ value, onValueChange, label }: ToggleProps) {
  return (
    <Toque
      role="switch"
      aria-checked={value}
      aria-label={label}
      folga={{ x: 8, y: 12 }}
      opacidade={1}
      onPress={() => onValueChange(!value)}
    >
      <Calha value={value} />
    </Toque>
  );
}

/** The picture of a switch, inside what takes the tap. */
export function Calha({ value }: { value: boolean }) {
  const { tokens, cores } = useAspeto();
  return (
    <View
      style={[
        estilos.calha,
        { backgroundColor: value ? tokens.accent : cores.borda, alignItems: value ? 'flex-end' : 'flex-start' },
      ]}
    >
      <View style={[estilos.puxador, { backgroundColor: value ? tokens.onAccent : cores.puxador }]} />
    </View>
  );
}

/** A check box with its text; all of the row takes the tap. */
export function Visto({ value, onValueChange, label }: ToggleProps) {
  const { tokens, cores } = useAspeto();
  return (
    <Toque role="checkbox" aria-checked={value} onPress={() => onValueChange(!value)} style={estilos.visto}>
      <View
        style={[
          estilos.quadrado,
          value
            ? { backgroundColor: tokens.accent, borderColor: tokens.accent }
            : { backgroundColor: cores.campo, borderColor: tokens.textMuted },
        ]}
      >
        {value && <Icon name="check" size={16} cor="onAccent" strokeWidth={2.6} />}
      </View>
      <Text letra="nota" cor="text" style={{ flex: 1 }}>
        {label}
      </Text>
    </Toque>
  );
}

const estilos = StyleSheet.create({
  campo: { borderWidth: StyleSheet.hairlineWidth, borderRadius: 10, paddingVertical: 11, paddingHorizontal: 13 },
  texto: { minWidth: 0, minHeight: 44, fontSize: 14, fontFamily: familiaDoPeso() },
  procura: { flexDirection: 'row', alignItems: 'center', paddingVertical: 0, paddingRight: 0 },
  // The field itself covers the icon and reaches over the frame, so that all of it takes a tap.
  resto: {
    flex: 1,
    minHeight: 44,
    marginVertical: -4,
    marginLeft: -29,
    padding: 0,
    paddingLeft: 38,
    paddingRight: 13,
  },
  variasLinhas: { minHeight: 84, lineHeight: 21, textAlignVertical: 'top' },
  calha: { width: 34, height: 20, borderRadius: 10, padding: 2 },
  puxador: { width: 16, height: 16, borderRadius: 8 },
  visto: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  quadrado: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 7,
    borderWidth: 1.5,
  },
});
