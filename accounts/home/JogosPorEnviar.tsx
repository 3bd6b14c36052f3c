import { carregarPorEnviar } from '@/matches';
import { useCarregarLocal } from '@/shell/carregar';

/** Each game of which records wait on this phone, and the way to its bench. */
export function JogosPorEnviar() {
  const { dados } = useCarregarLocal(['jogosPorEnviar'], carregarPorEnviar);
  return dados?.jogos.map(({ jogoId, jogo }) => <dados.FaltamRegistos key={jogoId} jogoId={jogoId} jogo={jogo} />);
}
