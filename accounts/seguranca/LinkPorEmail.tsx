import { apiPedirConfirmacaoDeEmail, getAuth } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { appAlert, Cartao, SecondaryButton, Text } from '@/ui';
import { atualizarConta } from '../contaAtual';

const TEXTOS = {
  confirmar: ['clube.confirmaEmail', 'clube.confirmaEmailTxt'],
  palavraPasse: ['seguranca.semPalavraPasse', 'seguranca.semPalavraPasseBody'],
} as const;

/** Sends the link of the welcome letter again, or the one to a first password, while the account needs it. */
export function LinkPorEmail() {
  const { t } = useI18n();
  const para = useLogin()?.user.link_por_email;
  const { fazer: enviar, aFazer } = useAcao(
    async ({ token }) => {
      // The last link may have been used since this screen was opened.
      await atualizarConta();
      if (!(await getAuth())?.user.link_por_email) return;
      await apiPedirConfirmacaoDeEmail(token);
      appAlert(t('clube.linkEnviado'));
    },
    { titulo: t('common.didntWork') },
  );
  if (!para) return null;
  const [titulo, texto] = TEXTOS[para];
  return (
    <Cartao title={t(titulo)} gap={10}>
      <Text letra="nota">{t(texto)}</Text>
      <SecondaryButton label={t('clube.enviarLink')} aFazer={aFazer} onPress={enviar} />
    </Cartao>
  );
}
