import { ActivityIndicator, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';

/** Stands where a screen's content will be. */
export function Espera() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  return (
    <View role="progressbar" aria-label={t('common.loading')} style={{ paddingVertical: 60 }}>
      <ActivityIndicator size="large" color={tokens.accent} />
    </View>
  );
}
