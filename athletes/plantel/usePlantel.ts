import {
  atletasSoLeitura,
  type EstadoGuardado,
  estadosClinicos,
  getDb,
  lerAtletaAtual,
  listAtletas,
} from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { diaMesAno } from '@/ui/datas';
import { buscarEstadosClinicos } from '../estadosClinicos';
import { textoDoEstadoClinico } from '../textoDoEstadoClinico';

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

/** The phone's athletes and their clinical restrictions, each with its day until the server has confirmed it. */
export function usePlantel() {
  const carga = useCarregarLocal(['plantel'], lerPlantel);
  const clinica = useCarregar(['estadosClinicos'], ({ token }) => buscarEstadosClinicos(token), { esquecer: true });
  const restricaoDe = ({ atleta, soLeitura, clinico }: NoPlantel): string | undefined => {
    if (clinica.estado === 'semSessao' || soLeitura) return undefined;
    const { dados: atual, pedidaEm } = (clinica.dados ? clinica.dados.get(atleta.id) : clinico) ?? {};
    if (!atual || atual.estado === 'alta') return undefined;
    const texto = textoDoEstadoClinico(atual);
    return clinica.estado === 'pronto' ? texto : `${texto} · ${diaMesAno(pedidaEm)}`;
  };
  return {
    carga,
    restricaoDe,
    /** Settles with the phone's part; the server's follows when it can. */
    recarregar(): Promise<void> {
      if (clinica.estado !== 'semSessao') void clinica.recarregar();
      return carga.recarregar();
    },
  };
}
