/*
 * Asks for the one-time code and passes it to the shared `Entrada`, which holds both the typed
 * code and the pending challenge. The keyboard's submit and the button call the same `verificar`,
 * which does nothing while the code is empty.
 */
import { useI18n } from '@/shell/i18n';
import { BackHeader, Input, Ligacao, Pilha, PrimaryButton, Screen, Text } from '@/ui';
import type { Entrada } from './useEntrada';

/** The second factor of a sign-in. */
export function PassoDoCodigo({ entrada }: { entrada: Entrada }) {
  const { t } = useI18n();
  const { campos, mudar, aFazer, verificar } = entrada;
  // Clearing `desafio` is what ends this step. `mudar` merges, so the typed email and password
  // stay for another try.
  const voltar = () => mudar({ desafio: null, codigo: '' });
  return (
    <Screen>
      <BackHeader title={t('conta.verificacaoTitulo')} />
      <Pilha gap={14}>
        <Text letra="corpo" cor="textMuted">
          {t('conta.verificacaoHint')}
        </Text>
        <Input
          placeholder="000000"
          aria-label={t('conta.verificacaoHint')}
          value={campos.codigo}
          onChangeText={(codigo) => mudar({ codigo })}
          onSubmitEditing={verificar}
          autoFocus
          autoComplete="one-time-code"
          inputMode="numeric"
        />
        <PrimaryButton label={t('conta.verificar')} aFazer={aFazer} onPress={verificar} />
        <Ligacao centro cor="textMuted" label={t('common.back')} onPress={voltar} />
      </Pilha>
    </Screen>
  );
}
