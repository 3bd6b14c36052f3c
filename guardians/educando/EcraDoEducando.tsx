import type { ReactNode } from 'react';
import type { Carga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Aviso, BackHeader, Pilha, Screen } from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';

interface Props<T> {
  title: string;
  /** Whose data they are: "de Inês". */
  subtitle?: string;
  /** Of `useCarregar` with `esquecer`, so that a closed screen remembers nothing of the child. */
  carga: Carga<T>;
  /** The line in place of the content after a failed load. */
  erro: string;
  /** What stands there during the first load, in place of its text. */
  espera?: ReactNode;
  /** Above and below the content, however its load stands. */
  antes?: ReactNode;
  depois?: ReactNode;
  children: (dados: T) => ReactNode;
}

/**
 * The frame of the guardian's screens for one child. A failed load takes the content away until the screen gains focus
 * again, so what somebody types or has chosen is a state of the screen itself, never of a piece inside `children`.
 */
export function EcraDoEducando<T>({ title, subtitle, carga, erro, espera, antes, depois, children }: Props<T>) {
  const { t } = useI18n();
  useProtegerEcra();
  const { estado, dados } = carga;

  const conteudo = () => {
    if (estado === 'erro' || estado === 'semSessao') return <Aviso role="alert" texto={erro} />;
    if (dados !== undefined) return children(dados);
    return espera === undefined ? <Aviso texto={t('common.loading')} /> : espera;
  };
  return (
    <Screen>
      <BackHeader title={title} subtitle={subtitle} />
      <Pilha gap={12}>
        {antes}
        {conteudo()}
        {depois}
      </Pilha>
    </Screen>
  );
}
