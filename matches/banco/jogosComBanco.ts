import type { DadosDoJogo } from '@/data/api';
import { listarBancos } from '@/data/store';
import { eFicha } from '../registos/eFicha';
import { contagemDeGolos } from '../registos/eventos';
import { resultadoDaFicha } from '../registos/jogo';
import type { EstadoDoBanco } from './criarVista';
import { eventosVistos } from './fila';

/** A stored game with the score that its bench shows, which the server doesn't know while goals wait. */
function jogoDe({ ficha, fila = [] }: Partial<EstadoDoBanco>): DadosDoJogo[] {
  if (!eFicha(ficha)) return [];
  const { jogo, eventos } = ficha;
  const [enviados, todos] = [contagemDeGolos(eventos), contagemDeGolos(eventosVistos(eventos, fila))];
  // Only goals that wait change the score: one that was typed survives all else.
  const igual = enviados.nossos === todos.nossos && enviados.deles === todos.deles;
  return [igual ? jogo : { ...jogo, ...resultadoDaFicha(jogo, todos) }];
}

/** A day's games without a time come last, as in the list that the server gives. */
const quando = ({ data, hora }: DadosDoJogo) => `${data} ${hora ?? '~'}`;

/** The team's games whose bench opens without network, the latest first. */
export async function jogosComBanco(equipaId: string | number): Promise<DadosDoJogo[]> {
  return [...(await listarBancos()).values()]
    .flatMap(jogoDe)
    .filter(({ team_id }) => String(team_id) === String(equipaId))
    .sort((a, b) => quando(b).localeCompare(quando(a)) || b.id - a.id);
}
