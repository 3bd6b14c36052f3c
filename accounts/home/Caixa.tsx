import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, type IconName, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';

interface CaixaProps {
  /** Colours of a box that stands out; without them it looks like the kit's cards. */
  borda?: string;
  fundo?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function Caixa({ borda, fundo, onPress, style, children }: CaixaProps) {
  const { tokens, cores } = useAspeto();
  const estilo = [
    estilos.caixa,
    borda ? estilos.fio : estilos.fioFino,
    { borderColor: borda ?? tokens.line, backgroundColor: fundo ?? cores.cartao },
    style,
  ];
  if (!onPress) return <View style={estilo}>{children}</View>;
  return (
    <Toque onPress={onPress} style={estilo}>
      {children}
    </Toque>
  );
}

/** A notice above the greeting. */
export function Faixa(props: CaixaProps) {
  return <Caixa {...props} style={[estilos.faixa, props.style]} />;
}

export function TituloDaCaixa({ cor, children }: { cor?: string; children: ReactNode }) {
  const { tokens } = useAspeto();
  return (
    <Text role="heading" style={{ fontSize: 15, fontWeight: 800, color: cor ?? tokens.text }}>
      {children}
    </Text>
  );
}

export function TextoDaCaixa({ linhas, children }: { linhas?: number; children: ReactNode }) {
  const { tokens } = useAspeto();
  return (
    <Text numberOfLines={linhas} style={{ fontSize: 13, lineHeight: 19, color: tokens.textMuted }}>
      {children}
    </Text>
  );
}

/** The small line that says what a coloured box is about. */
export function Legenda({ icon, cor, children }: { icon: IconName; cor: string; children: string }) {
  return (
    <View style={estilos.legenda}>
      <Icon name={icon} size={15} color={cor} />
      <Text style={[estilos.textoDaLegenda, { color: cor }]}>{children}</Text>
    </View>
  );
}

const estilos = StyleSheet.create({
  caixa: { borderRadius: 16, padding: 16, gap: 8 },
  fio: { borderWidth: 1 },
  fioFino: { borderWidth: StyleSheet.hairlineWidth },
  faixa: { borderRadius: 12, padding: 14, marginBottom: 14 },
  legenda: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  textoDaLegenda: { flex: 1, fontSize: 11, fontWeight: 800, letterSpacing: 0.5, textTransform: 'uppercase' },
});
