import type { DadosDoJogo } from '@/data/api';
import { jaPassou, porChegar } from '../registos/jogo';
import { prepararBanco } from './prepararBanco';

/**
 * For a pitch without network, also for whoever opens no game before: the benches of today's games, and of the next day
 * that has some. False when the network failed for one.
 */
export async function prepararProximos(jogos: readonly DadosDoJogo[]): Promise<boolean> {
  const agora = Date.now();
  const aVir = jogos.filter((jogo) => !jaPassou(jogo, agora));
  const seguinte = aVir.find((jogo) => porChegar(jogo, agora));
  const prontos = await Promise.all(aVir.filter(({ data }) => !seguinte || data <= seguinte.data).map(prepararBanco));
  return prontos.every(Boolean);
}
