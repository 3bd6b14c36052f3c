import { useState } from 'react';
import { useCarregar } from '@/shell/carregar';
import type { SessaoLida } from './noTelefone';
import { pedirPlantel } from './pedirPlantel';
import { equipaDa, manterLugares, type Plantel } from './plantel';

/**
 * The squad of a session: the team as the server tells it, until then as it was kept, else every athlete on the phone
 * in its stead. Null only while the server is first asked for a team of which nothing is kept.
 */
export function usePlantel({ sessao, atletas, guardado }: SessaoLida): Plantel | null {
  const equipa = equipaDa(sessao);
  const pedido = useCarregar(['plantel', equipa], async (auth) => (equipa ? pedirPlantel(auth, equipa) : null), {
    esquecer: true,
  });
  const aEsperar = equipa !== null && pedido.estado === 'carregar';
  const membros = pedido.dados ?? (pedido.recusada ? null : guardado);
  const fonte = membros ?? (aEsperar ? null : atletas);

  // Once there is somebody to tap they stay, also while a request that failed is tried again.
  const [mostrado, setMostrado] = useState({ fonte, plantel: fonte && { atletas: fonte, substituto: !membros } });
  if (fonte && fonte !== mostrado.fonte) {
    const substituto = !membros;
    // Names keep their places only within one kind of list: a team doesn't follow the order of the athletes who stood
    // in for it.
    const antes = mostrado.plantel?.substituto === substituto ? mostrado.plantel.atletas : [];
    setMostrado({ fonte, plantel: { atletas: manterLugares(antes, fonte), substituto } });
  }
  return mostrado.plantel;
}
