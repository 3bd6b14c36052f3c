/*
 * Shows the name and email of the account found and offers three ways on, all through the shared
 * `Entrada`. Nobody is signed in while this question is open.
 */
import type { ContaPorReconhecer } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { BackHeader, Cartao, Ligacao, Pilha, PrimaryButton, Screen, SecondaryButton, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import type { Entrada } from './useEntrada';

/** Somebody else may have signed up with this person's address: before the account opens, they say whether they made it. */
export function PassoDoDono({ entrada, conta }: { entrada: Entrada; conta: ContaPorReconhecer }) {
  const { t } = useI18n();
  // `fuiEu` sends the kept Google token again, now with the answer `sim`. `naoFuiEu` sends
  // nothing: it drops the pending account and shows an alert with the support address. Cancelling
  // drops it too, without the alert.
  const { mudar, aFazer, fuiEu, naoFuiEu } = entrada;
  return (
    <Screen>
      <BackHeader title={t('conta.titulo')} />
      <Pilha gap={14}>
        <Text role="heading" letra="titulo">
          {t('conta.criasteTitulo')}
        </Text>
        <Text letra="corpo" cor="textMuted">
          {t('conta.criasteBody', { email: conta.email })}
        </Text>
        <Cartao title={conta.nome} />
        <PrimaryButton label={t('conta.fuiEu')} aFazer={aFazer} onPress={fuiEu} />
        <SecondaryButton label={t('conta.naoFuiEu')} disabled={aFazer} onPress={naoFuiEu} />
        <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={() => mudar({ porReconhecer: null })} />
      </Pilha>
      <Resguardo />
    </Screen>
  );
}
