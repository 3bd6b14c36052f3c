import type { ReactNode } from 'react';
import type { Carga } from '@/shell/carregar';
import { BackHeader, Carregado, FalhaAoRecarregar, Pilha, Screen } from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';

interface Props<T> {
  title: string;
  /** Whose data they are: "de Inês". */
  subtitle?: string;
  /** What the header's arrow does in place of going back. */
  aoVoltar?: () => void;
  /** Of `useCarregar` with `esquecer`, so that a closed screen remembers nothing of the child. */
  carga: Carga<T>;
  /** What a failed load says. */
  erro: string;
  /** What a refused load says, in place of the server's message. */
  semAcesso?: string;
  /**
   * Gives what stands in place of the whole content when the server refuses it, from the message that would tell so.
   */
  seRecusar?: (recusa: ReactNode) => ReactNode;
  /** What stands there during the first load, in place of the spinner. */
  espera?: ReactNode;
  /** Above and below the content, however its load stands. */
  antes?: ReactNode;
  depois?: ReactNode;
  children: (dados: T) => ReactNode;
}

/** The frame of the screens about somebody's child. */
export function EcraDoEducando<T>({ title, subtitle, aoVoltar, carga, erro, semAcesso, ...resto }: Props<T>) {
  const { seRecusar, espera, antes, depois, children } = resto;
  useProtegerEcra();
  const carregado = (
    <Carregado carga={carga} erro={erro} recusa={semAcesso} espera={espera}>
      {(dados) => (
        <>
          <FalhaAoRecarregar texto={carga.estado === 'pronto' ? null : erro} repetir={carga.recarregar} />
          {children(dados)}
        </>
      )}
    </Carregado>
  );
  const recusado = carga.recusada && carga.dados === undefined && seRecusar;
  return (
    <Screen>
      <BackHeader title={title} subtitle={subtitle} onBack={aoVoltar} />
      <Pilha gap={12} style={!depois && { flexGrow: 1 }}>
        {recusado ? (
          recusado(carregado)
        ) : (
          <>
            {antes}
            {carregado}
            {depois}
          </>
        )}
      </Pilha>
    </Screen>
  );
}
