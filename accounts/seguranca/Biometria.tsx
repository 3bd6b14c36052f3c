import { useI18n } from '@/shell/i18n';
import { Carregado, Cartao, Espera, Ligacao, PrimaryButton, Text } from '@/ui';
import type { Bloqueio } from './useBiometria';

/** The lock of this phone, whoever is signed in. */
export function Biometria({ bloqueio: { carga, alternar }, aFazer }: { bloqueio: Bloqueio; aFazer: boolean }) {
  const { t } = useI18n();
  return (
    <Cartao title={t('seguranca.bioTitle')} gap={10}>
      <Text letra="nota">{t('seguranca.bioBody')}</Text>
      <Carregado carga={carga} espera={<Espera pequena />}>
        {({ disponivel, ativa }) => {
          if (!disponivel) return <Text letra="nota">{t('seguranca.bioUnavailable')}</Text>;
          if (aFazer) return <Espera pequena />;
          if (!ativa) return <PrimaryButton label={t('seguranca.enableBio')} onPress={() => alternar.fazer(true)} />;
          return (
            <>
              <Text letra="nota" peso={600} cor="success">
                {t('seguranca.bioActive')}
              </Text>
              <Ligacao centro cor="danger" label={t('seguranca.disable')} onPress={() => alternar.fazer(false)} />
            </>
          );
        }}
      </Carregado>
    </Cartao>
  );
}
