import type { DadosDoJogo } from '@/data/api';
import { listarBancos } from '@/data/store';
import { eFicha } from '../registos/eFicha';
import { contagemDeGolos } from '../registos/eventos';
import type { EstadoDoBanco } from './criarBanco';
import { eventosVistos } from './fila';

/** With the score that the bench shows, which the server doesn't know while records wait. */
function jogoDe({ ficha, fila = [] }: Partial<EstadoDoBanco>): DadosDoJogo[] {
  if (!eFicha(ficha)) return [];
  const { jogo, eventos } = ficha;
  if (!fila.length) return [jogo];
  const { nossos, deles } = contagemDeGolos(eventosVistos(eventos, fila));
  return [{ ...jogo, golos_casa: jogo.em_casa ? nossos : deles, golos_fora: jogo.em_casa ? deles : nossos }];
}

/** The team's games whose bench opens without network, the latest first. */
export async function jogosComBanco(equipaId: string | number): Promise<DadosDoJogo[]> {
  return [...(await listarBancos()).values()]
    .flatMap(jogoDe)
    .filter(({ team_id }) => String(team_id) === String(equipaId))
    .sort((a, b) => b.data.localeCompare(a.data) || b.id - a.id);
}
