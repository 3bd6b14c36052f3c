import type { ReactNode } from 'react';
import type { Carga } from '@/shell/carregar';
import { Aviso, BackHeader, Carregado, FalhaAoRecarregar, Pilha, Screen } from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';

interface Props<T> {
  title: string;
  /** Whose data they are: "de Inês". */
  subtitle?: string;
  /** Of `useCarregar` with `esquecer`, so that a closed screen remembers nothing of the child. */
  carga: Carga<T>;
  /** What a failed load says. */
  erro: string;
  /** What stands there instead where the server refuses. */
  semAcesso?: string;
  /** What stands there during the first load, in place of the spinner. */
  espera?: ReactNode;
  /** Above and below the content, however its load stands. */
  antes?: ReactNode;
  depois?: ReactNode;
  children: (dados: T) => ReactNode;
}

/** The frame of the screens about somebody's child. */
export function EcraDoEducando<T>({ title, subtitle, carga, erro, semAcesso, ...resto }: Props<T>) {
  const { espera, antes, depois, children } = resto;
  useProtegerEcra();
  return (
    <Screen>
      <BackHeader title={title} subtitle={subtitle} />
      <Pilha gap={12}>
        {antes}
        <Carregado
          carga={carga}
          semSessao={erro}
          erro={carga.recusada && semAcesso ? <Aviso role="alert" texto={semAcesso} /> : erro}
          espera={espera}
        >
          {(dados) => (
            <>
              <FalhaAoRecarregar texto={carga.estado === 'pronto' ? null : erro} repetir={carga.recarregar} />
              {children(dados)}
            </>
          )}
        </Carregado>
        {depois}
      </Pilha>
    </Screen>
  );
}
