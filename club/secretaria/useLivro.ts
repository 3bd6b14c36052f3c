import { useState } from 'react';
import {
  apiPrestacoes,
  apiQuotas,
  type FiltroDePrestacoes,
  type Prestacao,
  type Quota,
  type TotaisDePrestacoes,
} from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { consultas } from '@/shell/sessao';

export interface Livro {
  quotas: Quota[];
  totais: TotaisDePrestacoes;
  /** Absent while those of another filter are on their way. */
  prestacoes?: Prestacao[];
}

/** A club's fees and instalments. Fees and totals don't depend on the filter, so they stay when it changes. */
export function useLivro(clube: number) {
  const [filtro, setFiltro] = useState<FiltroDePrestacoes | null>(null);
  const [antes, setAntes] = useState<Livro>();
  const carga = useCarregar<Livro>(
    ['livroDoClube', clube, filtro],
    async ({ token }) => {
      const [quotas, prestacoes] = await Promise.all([
        apiQuotas(token, clube),
        apiPrestacoes(token, clube, { estado: filtro }),
      ]);
      return { ...quotas, ...prestacoes };
    },
    { esquecer: true },
  );
  if (antes && (carga.recusada || carga.estado === 'semSessao')) setAntes(undefined);

  const filtrar = (novo: FiltroDePrestacoes | null) => {
    if (novo === filtro) return void carga.recarregar();
    // What a filter showed earlier may be from before a payment.
    consultas.removeQueries({ type: 'inactive', predicate: ({ queryKey }) => queryKey.includes('livroDoClube') });
    if (carga.dados) setAntes({ quotas: carga.dados.quotas, totais: carga.dados.totais });
    setFiltro(novo);
  };
  return { carga, livro: carga.dados ?? antes, filtro, filtrar };
}
