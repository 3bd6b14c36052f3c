import { useFocusEffect } from 'expo-router';
import { View } from 'react-native';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useSessao } from '@/shell/sessao';
import { BackHeader, Screen } from '@/ui';
import { atualizarContaAoFocar } from '../contaAtual';
import { SegurancaBiometria } from './Biometria';
import { SegurancaDuploFator } from './DuploFator';

/** The second factor of the account, and the lock of this phone. One action at a time serves both. */
export function Seguranca() {
  const { t } = useI18n();
  const auth = useSessao();
  useFocusEffect(atualizarContaAoFocar);
  const acao = useAcaoLocal((passos: () => Promise<void>) => passos(), {
    titulo: t('seguranca.failTitle'),
    semMensagem: t('seguranca.failBody'),
  });
  return (
    <Screen>
      <BackHeader title={t('seguranca.title')} />
      <View style={{ gap: 14 }}>
        {/* The key, because secrets of one account never stay on the screen for another. */}
        <SegurancaDuploFator key={auth?.user.id} auth={auth ?? null} acao={acao} />
        <SegurancaBiometria acao={acao} />
      </View>
    </Screen>
  );
}
