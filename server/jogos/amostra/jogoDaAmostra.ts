import type { Valor } from '@/data/db';
import { addDays } from '@/data/dias';
import type { Amostra } from '../../amostra/amostra';
import { diaLocal } from '../../nucleo/diaLocal';
import { inserir } from '../../nucleo/inserir';

export type Colunas = Record<string, Valor>;
/** Days from today. The games of a season stand whole weeks apart, on whatever day it is today. */
export type Encontro = readonly [dias: number, hora: string | null, onde: 'casa' | 'fora', adversario: string];

export const confirmou = (resposta_papel: string): Colunas => ({ resposta: 'confirmado', resposta_papel });

/** Writes a game with its lines, which are by name and called up unless they say otherwise. */
export async function jogoDaAmostra(
  a: Amostra,
  [dias, hora, onde, adversario]: Encontro,
  colunas: Colunas & { equipa: number },
  linhas: Record<string, Colunas> = {},
): Promise<number> {
  const emCasa = onde === 'casa';
  const local = { em_casa: Number(emCasa), recinto: emCasa ? 'Campo da Ribeira' : null };
  const data = addDays(diaLocal(a.agora), dias);
  const escritos = { escritos_casa: colunas.golos_casa ?? null, escritos_fora: colunas.golos_fora ?? null };
  const jogo = await inserir(a.db, 'jogos', { data, hora, adversario, ...local, ...colunas, ...escritos });
  for (const [quem, linha] of Object.entries(linhas)) {
    await inserir(a.db, 'convocados', { jogo, atleta: a.atleta(quem), estado: 'convocado', ...linha });
  }
  return jogo;
}
