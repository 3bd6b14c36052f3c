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
    /** With the day on which `noTelefone` was told until the server has confirmed it. */
    restricaoDe: (atletaId: string, noTelefone: EstadoGuardado | undefined): string | undefined => {
      if (semLogin) return undefined;
      const { dados: atual, pedidaEm } = (carga.dados ? carga.dados.get(atletaId) : noTelefone) ?? {};
      if (!atual || atual.estado === 'alta') return undefined;
      const texto = textoDoEstadoClinico(atual);
      return carga.estado === 'pronto' ? texto : `${texto} · ${diaMesAno(pedidaEm)}`;
    },
    /** Stays the same while they load: a list whose rows get it isn't drawn anew. */
    recarregar: () => {
      if (!semLogin) void recarregar();
    },
  };
}
