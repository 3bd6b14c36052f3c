import { useFocusEffect } from 'expo-router';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { BackHeader, Pilha, Screen } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { atualizarContaAoFocar } from '../contaAtual';
import { Biometria } from './Biometria';
import { DuploFator } from './DuploFator';
import { LinkPorEmail } from './LinkPorEmail';
import { useBiometria } from './useBiometria';
import { useDuploFator } from './useDuploFator';

/** The second factor of the account, the lock of this phone, and the letters that the account still needs. */
export function Seguranca() {
  const { t } = useI18n();
  const auth = useLogin();
  useFocusEffect(atualizarContaAoFocar);
  return (
    <Screen>
      <BackHeader title={t('seguranca.title')} />
      {/* The key, because secrets of one account never stay on the screen for another. */}
      <Cartoes key={auth?.user.id} />
    </Screen>
  );
}

/** While one card works, the other waits. */
function Cartoes() {
  const fator = useDuploFator();
  const bloqueio = useBiometria();
  const aFazer = fator.aFazer || bloqueio.alternar.aFazer;
  return (
    <Pilha gap={14}>
      <DuploFator fator={fator} aFazer={aFazer} />
      <Biometria bloqueio={bloqueio} aFazer={aFazer} />
      <LinkPorEmail />
      <Resguardo key={fator.passo.tipo} />
    </Pilha>
  );
}
