import type { DadosDoJogo } from '@/data/api';
import { listarBancos } from '@/data/store';
import { eFicha } from './eFicha';

/** The team's games whose bench opens without network, the latest first. */
export async function jogosComBanco(equipaId: string | number): Promise<DadosDoJogo[]> {
  return [...(await listarBancos()).values()]
    .flatMap(({ ficha }) => (eFicha(ficha) && String(ficha.jogo.team_id) === String(equipaId) ? [ficha.jogo] : []))
    .sort((a, b) => b.data.localeCompare(a.data) || b.id - a.id);
}
