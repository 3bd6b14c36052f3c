import type { ReactNode } from 'react';
import { Aviso, BackHeader, Screen } from '@/ui';
import { useI18n } from './i18n';
import type { Rota } from './rotas';

/** What a route shows until its screen is built; `children` are the ways to what stands already. */
export function EmConstrucao({ rota, children }: { rota: Rota; children?: ReactNode }) {
  const { t } = useI18n();
  return (
    <Screen>
      <BackHeader title={t(`rotas.${rota}`)} />
      {children}
      <Aviso icon="clock" title={t('emConstrucao.titulo')} texto={t('emConstrucao.texto')} style={{ marginTop: 36 }} />
    </Screen>
  );
}
