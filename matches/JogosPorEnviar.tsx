import { listarPorEnviar } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';

/** The cards' code comes only when a game waits, and within this load: what comes after it would move the screen. */
async function carregar() {
  const jogos = await listarPorEnviar();
  return jogos.length ? { jogos, FaltamRegistos: (await import('./ecras')).FaltamRegistos } : null;
}

/** For the home: each game of which this phone has records that the server lacks, and the way to its bench. */
export function JogosPorEnviar() {
  const { dados } = useCarregarLocal(['jogosPorEnviar'], carregar);
  return dados?.jogos.map(({ jogoId, jogo }) => <dados.FaltamRegistos key={jogoId} jogoId={jogoId} jogo={jogo} />);
}
