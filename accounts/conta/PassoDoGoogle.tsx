/*
 * Lets a new Google user choose a profile before the account is created. The choice goes into the
 * shared `Entrada`, next to the Google token kept there.
 */
import { useI18n } from '@/shell/i18n';
import { BackHeader, Ligacao, Pilha, PrimaryButton, Screen, Text } from '@/ui';
import { EscolhaDoPerfil } from './EscolhaDoPerfil';
import type { Entrada } from './useEntrada';

/** A Google account that is new here chooses its profile. */
export function PassoDoGoogle({ entrada, email }: { entrada: Entrada; email: string }) {
  const { t } = useI18n();
  // `criarComGoogle` repeats the Google request with the same token plus the chosen option;
  // without one it only shows an alert. Cancelling clears `google` and leaves `opcao` as chosen.
  const { campos, mudar, aFazer, criarComGoogle } = entrada;
  return (
    <Screen>
      <BackHeader title={t('conta.criarConta')} />
      <Pilha gap={14}>
        <Text letra="corpo" cor="textMuted">
          {t('conta.googlePapelHint', { email })}
        </Text>
        <EscolhaDoPerfil value={campos.opcao} onChange={(opcao) => mudar({ opcao })} />
        <PrimaryButton label={t('conta.criarConta')} aFazer={aFazer} onPress={criarComGoogle} />
        <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={() => mudar({ google: null })} />
      </Pilha>
    </Screen>
  );
}
