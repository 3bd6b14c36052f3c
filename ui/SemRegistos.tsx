import type { ReactNode } from 'react';
import { useI18n } from '@/shell/i18n';
import { useRegistos } from '@/shell/useRegistos';
import { Aviso, Espera } from './Carregado';
import { FalhaAoRecarregar } from './FalhaAoRecarregar';

interface Props {
  /** Among a form's fields, where there is no room around it. */
  pequeno?: boolean;
  /** There are rows, which may have been written here before the account's came: only a failure shows. */
  comLinhas?: boolean;
  children: ReactNode;
}

/** Around what says that the phone has none of something: it may only say so once the account's records have come. */
export function SemRegistos({ pequeno, comLinhas, children }: Props) {
  const { t } = useI18n();
  const { dados, estado, erro, recarregar } = useRegistos();
  if (dados || (comLinhas && estado !== 'erro')) return children;
  if (estado !== 'erro') return <Espera pequena={pequeno} />;
  const texto = [t('common.registosPorVir'), erro].filter(Boolean).join(' ');
  if (pequeno) return <FalhaAoRecarregar texto={texto} repetir={recarregar} />;
  return <Aviso tipo="falha" texto={texto} botao={{ label: t('common.retry'), onPress: recarregar }} />;
}
