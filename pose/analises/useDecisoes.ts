import { useState } from 'react';
import { type Decisao, decidirObs, decisoesPorEnviar, getDecisoesObs, getDescartadasObs } from '@/data/store';
import type { PoseAnalise } from '@/data/tipos';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { acertarDecisoes } from './acertarDecisoes';
import { useACadaConsulta } from './useACadaConsulta';

const ler = async () => ({ atuais: await getDecisoesObs(), descartadas: await getDescartadasObs() });

type Decidir = (analise: PoseAnalise, faltaId: string, decisao: Decisao) => void;

/** What the reader made of each observation. A decision shows at once, and reaches the server when it can. */
export function useDecisoes() {
  const carga = useCarregarLocal(['decisoes'], ler, { esquecer: true });
  const acertar = () => acertarDecisoes().then(carga.recarregar);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the exchange depends on the account alone.
  useCarregar(['acertoDeDecisoes'], () => acertar().then(() => true));
  useACadaConsulta(async () => (await decisoesPorEnviar()).length && acertar());

  const [decididas, setDecididas] = useState(0);
  const { fazer: decidir } = useAcaoLocal<Parameters<Decidir>>(async ({ id, atletaId }, faltaId, decisao) => {
    setDecididas((antes) => antes + 1);
    await decidirObs(id, faltaId, atletaId, decisao);
    void carga.recarregar();
    void acertar();
  });
  return { carga, decidir, decididas };
}
