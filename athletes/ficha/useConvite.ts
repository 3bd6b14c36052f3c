import { useState } from 'react';
import { apiPedirConsentimentoGerido } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';

/** The address being typed for a child's guardian, and sending the invitation to it. */
export function useConvite(atletaId: string) {
  const { t } = useI18n();
  const [email, setEmail] = useState('');
  const enviar = useAcao(
    async ({ token }) => {
      await apiPedirConsentimentoGerido(token, atletaId, email.trim());
      setEmail('');
      appAlert(t('atleta.emailSentTitle'), t('atleta.emailSentBody'));
    },
    { titulo: t('atleta.sendFailTitle'), semMensagem: t('atleta.tryWithInternet'), semLogin: t('atleta.signInFirst') },
  );
  const convidarEncarregado = () => {
    if (enviar.aFazer) return;
    if (email.includes('@')) void enviar.fazer();
    else appAlert(t('atleta.emailMissing'), t('atleta.emailMissingBody'));
  };
  return { email, setEmail, aEnviar: enviar.aFazer, convidarEncarregado };
}

export type Convite = ReturnType<typeof useConvite>;
