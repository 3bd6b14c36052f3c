import type { ReactNode } from 'react';
import { apiAutorizacoes } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { Espera } from '@/ui';
import { Fechada } from './Fechada';

interface Props {
  atletaId: string;
  nome?: string;
  /** What stands there when the account isn't closed, so that the refusal has another reason. */
  children: ReactNode;
}

/** In place of a refused screen about a child: whose no has closed the account, and the way back. */
export function PorqueFechada({ atletaId, nome, children }: Props) {
  const carga = useCarregar(['autorizacoes', atletaId], ({ token }) => apiAutorizacoes(token, atletaId), {
    esquecer: true,
  });
  if (carga.estado === 'carregar') return <Espera />;
  return carga.dados?.fechada ? <Fechada {...carga.dados.fechada} atletaId={atletaId} nome={nome} /> : children;
}
