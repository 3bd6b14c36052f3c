import { listarPorEnviar } from '@/data/store';

/**
 * For the home: the games of which this phone has records that the server lacks, and the card that says so of each. Its
 * code comes only when a game waits, and within this load: what comes after it would move the screen.
 */
export async function carregarPorEnviar() {
  const jogos = await listarPorEnviar();
  return jogos.length ? { jogos, FaltamRegistos: (await import('./ecras')).FaltamRegistos } : null;
}
