import { contaAberta } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { Linha } from '@/ui';

/** Whether somebody has to sign in again, who has not signed out: also after the app has ended in between. */
export function useLoginExpirado(): boolean {
  const auth = useLogin();
  const { dados } = useCarregarLocal(['login-expirado'], async () => (await contaAberta()) !== null);
  return auth === null && !!dados;
}

/** The way to the account, once the phone knows that nobody is signed in. */
export function Entrar() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const semLogin = useLogin() === null;
  const expirou = useLoginExpirado();
  if (!semLogin) return null;
  const entrar = t('home.portaEntrar');
  const textos = expirou ? { title: t('common.sessionExpired'), subtitle: entrar } : { title: entrar };
  return <Linha abre icon="user" {...textos} onPress={() => abrir('conta')} />;
}
