import { apiEstadosClinicosDoTreinador } from '@/data/api';
import { atletasSoLeitura, CURRENT_ATLETA_KEY, getSetting, listAtletas } from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';

export interface NoPlantel {
  atleta: Atleta;
  /** The one for whom the drills record. */
  atual: boolean;
  soLeitura: boolean;
}

export async function lerPlantel(): Promise<NoPlantel[]> {
  const [atletas, atual, soLeitura] = await Promise.all([
    listAtletas(),
    getSetting(CURRENT_ATLETA_KEY),
    atletasSoLeitura(),
  ]);
  return atletas.map((atleta) => ({ atleta, atual: atleta.id === atual, soLeitura: soLeitura.has(atleta.id) }));
}

/** The phone's athletes and, as far as the server has answered since the screen opened, their clinical restrictions. */
export function usePlantel() {
  const carga = useCarregarLocal(['plantel'], lerPlantel);
  const clinica = useCarregar(['estadosClinicos'], ({ token }) => apiEstadosClinicosDoTreinador(token), {
    esquecer: true,
  });
  const condicionados = (clinica.dados?.estados ?? []).filter(({ estado }) => estado !== 'alta');
  return {
    carga,
    /** The server's words for each restriction, by athlete. */
    restricoes: new Map(condicionados.map(({ atleta_id, label }) => [atleta_id, label])),
    /** Settles with the phone's part; the server's follows when it can. */
    recarregar(): Promise<void> {
      if (clinica.estado !== 'semSessao') void clinica.recarregar();
      return carga.recarregar();
    },
  };
}
