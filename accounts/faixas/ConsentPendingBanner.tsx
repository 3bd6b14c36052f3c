/*
 * Shows an amber banner while `isSyncPending` reports that syncing is held back, with a button
 * that leads to the profile. It asks the store and takes no props, so a parent can mount it
 * without a condition.
 */
import { isSyncPending } from '@/data/store';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { Text, Toque } from '@/ui';
import { Faixa, TextoDaCaixa } from '../home/Caixa';

/**
 * Has to stay a six-digit hex colour: the background appends `1A` as alpha, which is 26 of 255, or
 * about 10%.
 */
const AMBAR = '#F59E0B';

/** Tells a minor that their data stay on this phone until a guardian authorises the account. */
export function ConsentPendingBanner() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  const { dados: pendente } = useCarregar(['por-autorizar'], () => isSyncPending());
  // A result that hasn't loaded counts like `false`, so the banner doesn't flash up first.
  if (!pendente) return null;
  return (
    <Faixa borda={AMBAR} fundo={`${AMBAR}1A`}>
      <Text style={{ fontSize: 14, fontWeight: 800, color: AMBAR }}>{t('consentPendingBanner.title')}</Text>
      <TextoDaCaixa>{t('consentPendingBanner.body')}</TextoDaCaixa>
      <Toque
        onPress={() => abrir('perfil')}
        style={{
          alignSelf: 'flex-start',
          marginTop: 2,
          paddingVertical: 10,
          paddingHorizontal: 14,
          borderRadius: 10,
          backgroundColor: tokens.accent,
        }}
      >
        <Text style={{ fontSize: 14, fontWeight: 700, color: tokens.onAccent }}>
          {t('consentPendingBanner.askAuth')}
        </Text>
      </Toque>
    </Faixa>
  );
}
