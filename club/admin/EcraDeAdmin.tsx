import type { ReactNode } from 'react';
import { useI18n } from '@/shell/i18n';
import { useSessao } from '@/shell/sessao';
import { Aviso, BackHeader, Espera, Screen, SemSessao } from '@/ui';

interface Props {
  title: string;
  scroll?: boolean;
  /** A component that does its own loading: for anybody else it is never mounted, so it asks for nothing. */
  children: ReactNode;
}

/** The frame of every administration screen, and its gate. */
export function EcraDeAdmin({ title, scroll = false, children }: Props) {
  const { t } = useI18n();
  const auth = useSessao();
  return (
    <Screen scroll={scroll}>
      <BackHeader title={title} />
      {auth === undefined && <Espera />}
      {auth === null && <SemSessao texto={t('common.adminOnly')} />}
      {auth && (auth.user.is_admin ? children : <SoParaAdministradores />)}
    </Screen>
  );
}

/** Also stands in place of all that a screen shows once the server refuses its load: the role ended meanwhile. */
export function SoParaAdministradores() {
  const { t } = useI18n();
  return <Aviso texto={t('common.adminOnly')} />;
}
