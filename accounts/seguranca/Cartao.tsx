import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';

interface Props {
  titulo: string;
  texto: string;
  children: ReactNode;
}

export function SegurancaCartao({ titulo, texto, children }: Props) {
  const { tokens, cores } = useAspeto();
  return (
    <View style={[estilos.cartao, { backgroundColor: cores.cartao, borderColor: tokens.line }]}>
      <Text role="heading" style={{ fontSize: 16, fontWeight: 700, color: tokens.text }}>
        {titulo}
      </Text>
      <Text style={{ fontSize: 13, lineHeight: 19, color: tokens.textMuted }}>{texto}</Text>
      {children}
    </View>
  );
}

const estilos = StyleSheet.create({
  cartao: { gap: 10, padding: 16, borderRadius: 16, borderWidth: StyleSheet.hairlineWidth },
});
