import { ActivityIndicator } from 'react-native';
import { ativarBiometria, biometriaAtiva, biometriaDisponivel, desativarBiometria } from '@/shell/bloqueio';
import { useCarregarLocal } from '@/shell/carregar';
import type { Acao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { appAlert, PrimaryButton, Text } from '@/ui';
import { ContaLigacao } from '../conta/ContaLigacao';
import { SegurancaCartao } from './Cartao';

/** The lock of this phone, whoever is signed in. */
export function SegurancaBiometria({ acao: { fazer, aFazer } }: { acao: Acao<[() => Promise<void>]> }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { dados, recarregar } = useCarregarLocal(['bloqueio'], async () => ({
    disponivel: await biometriaDisponivel(),
    ativa: await biometriaAtiva(),
  }));

  const ligar = () =>
    fazer(async () => {
      if (!(await ativarBiometria())) appAlert(t('seguranca.bioFailTitle'), t('seguranca.bioFailBody'));
      await recarregar();
    });
  const desligar = () =>
    fazer(async () => {
      await desativarBiometria();
      await recarregar();
    });

  return (
    <SegurancaCartao titulo={t('seguranca.bioTitle')} texto={t('seguranca.bioBody')}>
      {!dados || aFazer ? (
        <ActivityIndicator color={tokens.accent} />
      ) : !dados.disponivel ? (
        <Text style={{ fontSize: 13, lineHeight: 19, color: tokens.textMuted }}>{t('seguranca.bioUnavailable')}</Text>
      ) : dados.ativa ? (
        <>
          <Text style={{ fontSize: 13, fontWeight: 600, color: tokens.success }}>{t('seguranca.bioActive')}</Text>
          <ContaLigacao perigo label={t('seguranca.disable')} onPress={desligar} />
        </>
      ) : (
        <PrimaryButton label={t('seguranca.enableBio')} onPress={ligar} />
      )}
    </SegurancaCartao>
  );
}
