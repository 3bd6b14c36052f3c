import type { ReactNode } from 'react';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { Aviso, BackHeader, Espera, Screen, SemLogin } from '@/ui';

interface Props {
  title: string;
  scroll?: boolean;
  /** A component that does its own loading: for anybody else it is never mounted, so it asks for nothing. */
  children: ReactNode;
}

/** The frame of every administration screen, and its gate. */
export function EcraDeAdmin({ title, scroll = false, children }: Props) {
  const { t } = useI18n();
  const auth = useLogin();
  return (
    <Screen scroll={scroll}>
      <BackHeader title={title} />
      {auth === undefined && <Espera />}
      {auth === null && <SemLogin texto={t('common.adminOnly')} />}
      {auth && (auth.user.is_admin ? children : <SoParaAdministradores />)}
    </Screen>
  );
}

/** Also stands in place of all that a screen shows once the server refuses its load: the role ended meanwhile. */
export function SoParaAdministradores() {
  const { t } = useI18n();
  return <Aviso texto={t('common.adminOnly')} />;
}
