import { useState } from 'react';
import { apiRequestConsent } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Campo, PrimaryButton, SecondaryButton } from '@/ui';
import { Passo } from './Passo';

interface Props {
  atletaId: string;
  aoPedir: () => void;
  /** Somebody older, whom a slip in the birth date has brought here, goes back. */
  aoCorrigir: () => void;
}

/** A child asks the guardian's consent. */
export function Consentimento({ atletaId, aoPedir, aoCorrigir }: Props) {
  const { t } = useI18n();
  const [nome, setNome] = useState('');
  const [email, setEmail] = useState('');

  const pedir = useAcao(
    async ({ token }) => {
      if (!nome.trim()) return appAlert(t('onboarding.faltaNomeTitulo'), t('onboarding.faltaNomeEEBody'));
      if (!email.includes('@')) return appAlert(t('onboarding.faltaEmailTitulo'), t('onboarding.faltaEmailBody'));
      await apiRequestConsent(token, atletaId, email.trim().toLowerCase(), nome);
      aoPedir();
    },
    { titulo: t('onboarding.enviarFalhaTitulo'), semMensagem: t('onboarding.verificaLigacao') },
  );

  const botao = t(pedir.aFazer ? 'onboarding.aEnviar' : 'onboarding.enviarPedido');
  return (
    <Passo
      icon="shield-check"
      titulo={t('onboarding.consentTitulo')}
      texto={t('onboarding.consentSub')}
      botoes={
        <>
          <PrimaryButton label={botao} onPress={pedir.fazer} />
          <SecondaryButton label={t('onboarding.corrigirNascimento')} disabled={pedir.aFazer} onPress={aoCorrigir} />
        </>
      }
    >
      <Campo
        label={t('onboarding.labelNomeEE')}
        placeholder={t('onboarding.phNomeCompleto')}
        value={nome}
        onChangeText={setNome}
        autoCapitalize="words"
      />
      <Campo
        label={t('onboarding.labelEmailEE')}
        placeholder={t('onboarding.phEmailEE')}
        value={email}
        onChangeText={setEmail}
        autoCapitalize="none"
        autoCorrect={false}
        inputMode="email"
      />
    </Passo>
  );
}
