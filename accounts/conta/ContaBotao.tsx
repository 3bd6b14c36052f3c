import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { PrimaryButton } from '@/ui';

interface Props {
  label: string;
  aFazer: boolean;
  onPress: () => void;
}

/** The main button of a form. While it works a spinner takes its place, so that nothing jumps. */
export function ContaBotao({ label, aFazer, onPress }: Props) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  if (!aFazer) return <PrimaryButton label={label} onPress={onPress} />;
  return (
    <View
      role="progressbar"
      aria-label={t('common.loading')}
      style={[estilos.espera, { backgroundColor: tokens.accent }]}
    >
      <ActivityIndicator color={tokens.onAccent} />
    </View>
  );
}

const estilos = StyleSheet.create({
  espera: { height: 43, alignItems: 'center', justifyContent: 'center', borderRadius: 11 },
});
