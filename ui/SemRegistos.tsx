import type { ReactNode } from 'react';
import { useI18n } from '@/shell/i18n';
import { useRegistos } from '@/shell/useRegistos';
import { Aviso, Espera } from './Carregado';
import { FalhaAoRecarregar } from './FalhaAoRecarregar';

interface Props {
  /** Among a form's fields, where there is no room around it. */
  pequeno?: boolean;
  /** There are rows to show, perhaps written here before the account's came: only a failure replaces them. */
  comLinhas?: boolean;
  children: ReactNode;
}

/** Holds back a text that says that the phone has none of something, until the account's records have come. */
export function SemRegistos({ pequeno, comLinhas, children }: Props) {
  const { t } = useI18n();
  const { dados, estado, erro, recarregar } = useRegistos();
  if (dados || (comLinhas && estado !== 'erro')) return children;
  if (estado !== 'erro') return <Espera pequena={pequeno} />;
  const texto = [t('common.registosPorVir'), erro].filter(Boolean).join(' ');
  if (pequeno) return <FalhaAoRecarregar texto={texto} repetir={recarregar} />;
  return <Aviso tipo="falha" texto={texto} botao={{ label: t('common.retry'), onPress: recarregar }} />;
}
