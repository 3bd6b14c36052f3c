import type { ReactNode } from 'react';
import type { Carga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Aviso, BackHeader, Carregado, FalhaAoRecarregar, Pilha, Screen } from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';

interface Props<T> {
  title: string;
  subtitle?: string;
  /** Below the header, however the load stands. */
  antes?: ReactNode;
  /** Of `useCarregar` with `esquecer`, so that a closed screen remembers nothing. */
  carga: Carga<T>;
  /** In place of the line that says that there is no connection. */
  semAcesso?: string;
  children: (dados: T) => ReactNode;
}

/** The frame of consents and school: what was loaded outlives a failed reload, unless the server refuses it. */
export function EcraComLista<T>({ title, subtitle, antes, carga, semAcesso, children }: Props<T>) {
  const { t } = useI18n();
  useProtegerEcra();
  const { estado, recusada, recarregar } = carga;
  const naoLeu = t('escolar.erroLer');
  return (
    <Screen>
      <BackHeader title={title} subtitle={subtitle} />
      <Pilha gap={12}>
        {antes}
        <Carregado
          carga={carga}
          semSessao={naoLeu}
          erro={recusada && semAcesso ? <Aviso role="alert" texto={semAcesso} /> : naoLeu}
        >
          {(dados) => (
            <>
              <FalhaAoRecarregar texto={estado === 'pronto' ? null : naoLeu} repetir={recarregar} />
              {children(dados)}
            </>
          )}
        </Carregado>
      </Pilha>
    </Screen>
  );
}
