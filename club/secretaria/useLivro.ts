import { useState } from 'react';
import type { FiltroDePrestacoes, Prestacao, Quota, TotaisDePrestacoes } from '@/data/api';
import { apiPrestacoes, apiQuotas } from '@/data/api/quotas';
import { useCarregar } from '@/shell/carregar';
import { useFiltrada } from '../useFiltrada';

interface Livro {
  quotas: Quota[];
  totais: TotaisDePrestacoes;
  /** Absent while the instalments of another filter are on their way. */
  prestacoes?: Prestacao[];
}

/** A club's fees and instalments. Fees and totals don't depend on the filter, so they stay when it changes. */
export function useLivro(clube: number) {
  const [filtro, setFiltro] = useState<FiltroDePrestacoes | null>(null);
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
  const { dados, filtrar } = useFiltrada(carga, {
    nome: 'livroDoClube',
    filtro,
    setFiltro,
    semLista: ({ quotas, totais }) => ({ quotas, totais }),
  });
  return { carga, livro: dados, filtro, filtrar };
}
