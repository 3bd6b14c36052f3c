import type { EstadoGuardado } from '@/data/store';
import { useCarregar } from '@/shell/carregar';
import { diaMesAno } from '@/ui/datas';
import { buscarEstadosClinicos } from './estadosClinicos';
import { textoDoEstadoClinico } from './textoDoEstadoClinico';

/** What the coach's athletes mustn't do today. */
export function useRestricoes() {
  const carga = useCarregar(['estadosClinicos'], ({ token }) => buscarEstadosClinicos(token), { esquecer: true });
  const { recarregar } = carga;
  const semLogin = carga.estado === 'semLogin';
  return {
    /**
     * An athlete's restriction in words. Until the server has confirmed it, the day on which the phone was told stands
     * beside it.
     */
    restricaoDe: (atletaId: string, noTelefone: EstadoGuardado | undefined): string | undefined => {
      if (semLogin) return undefined;
      const { dados: atual, pedidaEm } = (carga.dados ? carga.dados.get(atletaId) : noTelefone) ?? {};
      if (!atual || atual.estado === 'alta') return undefined;
      const texto = textoDoEstadoClinico(atual);
      return carga.estado === 'pronto' ? texto : `${texto} · ${diaMesAno(pedidaEm)}`;
    },
    /** Stays the same function while the restrictions load, so that a list whose rows get it isn't drawn anew. */
    recarregar: () => {
      if (!semLogin) void recarregar();
    },
  };
}
