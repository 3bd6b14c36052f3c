import { useI18n } from '@/shell/i18n';
import { Cartao, Espera, Fila, Input, Ligacao, Mensagem, PrimaryButton, SecondaryButton, Text } from '@/ui';
import type { Rececao } from './useRececao';

export function ReceberPorBluetooth({ rececao }: { rececao: Rececao }) {
  const { t } = useI18n();
  const { painel, codigo, setCodigo, abrir, entrar, aceitar, fechar } = rececao;
  if (painel.fase === 'fechado') {
    return (
      <SecondaryButton
        icon="device-mobile"
        cor="accent"
        label={t('meusTreinos.bleReceive')}
        onPress={abrir}
        style={{ borderStyle: 'dashed', borderWidth: 1.5 }}
      />
    );
  }
  if (painel.fase === 'recebido') {
    const { treino, coachNome } = painel;
    const de = coachNome ? t('meusTreinos.bleFrom', { coach: coachNome }) : '';
    return (
      <Cartao cor="accent" gap={12} icon="circle-check" title={t('meusTreinos.bleReceived')}>
        <Mensagem cor="text" texto={`“${treino.title}”${de}. ${t('meusTreinos.bleAcceptSave')}`} />
        <PrimaryButton label={t('meusTreinos.accept')} onPress={() => aceitar(treino)} />
        <SecondaryButton label={t('meusTreinos.decline')} onPress={fechar} />
      </Cartao>
    );
  }
  return (
    <Cartao cor="accent" gap={12} icon="device-mobile" title={t('meusTreinos.bleReceiveTitle')}>
      {painel.fase === 'espera' ? (
        <>
          <Fila gap={12}>
            <Espera pequena />
            <Text letra="nota" style={{ flex: 1 }}>
              {t('meusTreinos.bleWaiting')}
            </Text>
          </Fila>
          {painel.semEntrega && <Mensagem cor="text" texto={t('meusTreinos.bleNotChosen')} />}
          <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={fechar} />
        </>
      ) : (
        <>
          {painel.fase === 'erro' ? (
            <Mensagem texto={painel.texto} />
          ) : (
            <Text letra="nota">{t('meusTreinos.bleReceiveHint')}</Text>
          )}
          <Input
            placeholder={t('meusTreinos.codePlaceholder')}
            keyboardType="number-pad"
            maxLength={6}
            value={codigo}
            onChangeText={setCodigo}
            onSubmitEditing={entrar}
          />
          <PrimaryButton label={t(painel.fase === 'erro' ? 'common.retry' : 'meusTreinos.join')} onPress={entrar} />
          <Ligacao centro cor="textMuted" label={t('common.close')} onPress={fechar} />
        </>
      )}
    </Cartao>
  );
}
