import {
  atletasSoLeitura,
  type EstadoGuardado,
  estadosClinicos,
  getDb,
  lerAtletaAtual,
  listAtletas,
} from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useRestricoes } from '../useRestricoes';

export interface NoPlantel {
  atleta: Atleta;
  /** The one for whom the drills record. */
  atual: boolean;
  soLeitura: boolean;
  /** As the phone has it. */
  clinico: EstadoGuardado | undefined;
}

export async function lerPlantel(): Promise<NoPlantel[]> {
  const [atletas, atual, soLeitura, clinicos] = await Promise.all([
    listAtletas(),
    lerAtletaAtual(),
    atletasSoLeitura(),
    getDb().then(estadosClinicos),
  ]);
  return atletas.map((atleta) => ({
    atleta,
    atual: atleta.id === atual?.id,
    soLeitura: soLeitura.has(atleta.id),
    clinico: clinicos.get(atleta.id),
  }));
}

/** The phone's athletes and their clinical restrictions. */
export function usePlantel() {
  const carga = useCarregarLocal(['plantel'], lerPlantel);
  const { recarregar: reler } = carga;
  const { restricaoDe, recarregar: relerRestricoes } = useRestricoes();
  return {
    carga,
    restricaoDe: ({ atleta, soLeitura, clinico }: NoPlantel) =>
      soLeitura ? undefined : restricaoDe(atleta.id, clinico),
    /** Settles with the phone's part; the server's follows when it can. */
    recarregar: (): Promise<void> => {
      relerRestricoes();
      return reler();
    },
  };
}
