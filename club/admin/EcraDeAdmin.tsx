import type { ReactNode } from 'react';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { Aviso, BackHeader, Espera, Screen, SemLogin } from '@/ui';

interface Props {
  title: string;
  scroll?: boolean;
  /**
   * The screen's content, as a component that does its own loading: for anybody but an administrator it is never
   * mounted, so it asks for nothing.
   */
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

/**
 * Says that a screen is for administrators only. It also stands in place of a screen's content once the server refuses
 * to load that, since the role ended meanwhile.
 */
export function SoParaAdministradores() {
  const { t } = useI18n();
  return <Aviso texto={t('common.adminOnly')} />;
}
