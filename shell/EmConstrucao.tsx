import type { ReactNode } from 'react';
import { View } from 'react-native';
import { BackHeader, Icon, Screen, Text } from '@/ui';
import { useI18n } from './i18n';
import type { Rota } from './rotas';
import { useTheme } from './tema';

/** What a route shows until its screen is built; `children` are the ways to what stands already. */
export function EmConstrucao({ rota, children }: { rota: Rota; children?: ReactNode }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  return (
    <Screen>
      <BackHeader title={t(`rotas.${rota}`)} />
      {children}
      <View style={{ alignItems: 'center', gap: 10, paddingVertical: 64 }}>
        <Icon name="clock" size={34} color={tokens.textMuted} />
        <Text style={{ fontSize: 17, fontWeight: '800', color: tokens.text }}>{t('emConstrucao.titulo')}</Text>
        <Text style={{ fontSize: 13, color: tokens.textMuted, textAlign: 'center' }}>{t('emConstrucao.texto')}</Text>
      </View>
    </Screen>
  );
}
