import { useState } from 'react';
import { useCarregar } from '@/shell/carregar';
import type { SessaoLida } from './noTelefone';
import { pedirPlantel } from './pedirPlantel';
import { type DoPlantel, equipaDa, manterLugares } from './plantel';

/**
 * The squad of a session: the team as the server tells it, until then as it was kept, else every athlete on the phone.
 * Null only while the server is first asked for a team of which nothing is kept.
 */
export function usePlantel({ sessao, atletas, guardado }: SessaoLida): DoPlantel[] | null {
  const equipa = equipaDa(sessao);
  const pedido = useCarregar(['plantel', equipa], async (auth) => (equipa ? pedirPlantel(auth, equipa) : null), {
    esquecer: true,
  });
  const aEsperar = equipa !== null && pedido.estado === 'carregar';
  const fonte = pedido.dados ?? (pedido.recusada ? null : guardado) ?? (aEsperar ? null : atletas);

  // Once there is somebody to tap they stay, also while a request that failed is tried again.
  const [mostrado, setMostrado] = useState({ fonte, plantel: fonte });
  if (fonte && fonte !== mostrado.fonte) {
    // All the phone's athletes were only a stand-in for the team: their order says nothing.
    const antes = equipa && mostrado.fonte === atletas ? [] : (mostrado.plantel ?? []);
    setMostrado({ fonte, plantel: manterLugares(antes, fonte) });
  }
  return mostrado.plantel;
}
