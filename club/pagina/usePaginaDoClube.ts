import { useState } from 'react';
import { apiEntidade, type DadosDaEntidade } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useParametros } from '@/shell/navegar';
import { useMinhasEntidades } from '../useMinhasEntidades';

/** The clubs that the person manages, and the one on show: the chosen one, else the first. */
export function usePaginaDoClube() {
  const { entidadeId } = useParametros('subscricao');
  const [escolhido, escolher] = useState(Number(entidadeId) || null);
  const [registado, setRegistado] = useState<DadosDaEntidade>();
  const minhas = useMinhasEntidades();
  const id = escolhido ?? minhas.dados?.geridas[0]?.id ?? null;
  const carga = useCarregar(['entidade', id], async ({ token }) => (id === null ? null : apiEntidade(token, id)), {
    esquecer: true,
  });
  // Until a new club has been loaded, the reply to its registration is shown.
  const provisorio = minhas.dados && !carga.recusada && registado?.entidade.id === id ? registado : undefined;
  const dados = carga.dados ?? provisorio;

  return {
    minhas,
    /** Null when there is no club to show. */
    id,
    clube: { ...carga, dados },
    escolher,
    /** Why what is on show could not be loaded again. */
    falhaDaRecarga: (minhas.dados && (minhas.erro ?? (dados && carga.erro))) ?? null,
    recarregar: async () => void (await Promise.all([minhas.recarregar(), carga.recarregar()])),
    mostrarRegistado(novo: DadosDaEntidade) {
      setRegistado(novo);
      escolher(novo.entidade.id);
    },
  };
}
