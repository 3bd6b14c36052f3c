import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PRODUTO } from '@/data/produto';
import { useTheme } from '@/shell/tema';
import { Icon, type IconName, Screen, Text } from '@/ui';

interface Props {
  icon: IconName;
  titulo: string;
  texto: string;
  /** Something is done, instead of asked. */
  feito?: boolean;
  children?: ReactNode;
  /** The step's buttons, which stay in reach while the fields scroll. */
  botoes: ReactNode;
}

/** One step of onboarding. */
export function OnboardingPasso({ icon, titulo, texto, feito = false, children, botoes }: Props) {
  const { tokens } = useTheme();
  return (
    <Screen scroll={false}>
      <Marca />
      <ScrollView
        style={estilos.corpo}
        contentContainerStyle={estilos.conteudo}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        <View style={[estilos.icone, { backgroundColor: feito ? VERDE_SUAVE : tokens.accentSoft }]}>
          <Icon name={icon} size={28} color={feito ? VERDE : tokens.accent} />
        </View>
        <Text role="heading" style={{ fontSize: 22, fontWeight: 800, lineHeight: 28, color: tokens.text }}>
          {titulo}
        </Text>
        <Text style={{ fontSize: 14, lineHeight: 21, color: tokens.textMuted, marginTop: 8 }}>{texto}</Text>
        {children && <View style={{ gap: 18, marginTop: 24 }}>{children}</View>}
      </ScrollView>
      <View style={{ gap: 10, paddingTop: 14 }}>{botoes}</View>
    </Screen>
  );
}

function Marca() {
  const { tokens } = useTheme();
  const [primeira, segunda] = PRODUTO.palavra;
  return (
    <View role="img" aria-label={PRODUTO.nome} accessible style={{ alignItems: 'center', paddingVertical: 10 }}>
      <Text aria-hidden style={[estilos.marca, { color: tokens.textMuted }]}>
        {primeira.toUpperCase()}
        <Text style={[estilos.marca, { color: tokens.accent }]}>{segunda.toUpperCase()}</Text>
      </Text>
    </View>
  );
}

const VERDE = '#46BE71';
const VERDE_SUAVE = 'rgba(70,190,113,0.14)';

const estilos = StyleSheet.create({
  marca: { fontSize: 15, fontWeight: 800, letterSpacing: 2 },
  // The scroll bar's room reaches the screen's edges, so that nothing is cut off at the fields' outlines.
  corpo: { flex: 1, marginHorizontal: -18 },
  conteudo: { paddingHorizontal: 18, paddingTop: 18, paddingBottom: 12 },
  icone: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    marginBottom: 18,
  },
});
