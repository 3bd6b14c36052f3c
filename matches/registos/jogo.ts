import type { DadosDoJogo } from '@/data/api';

/** The shortest and the longest match, in minutes. */
export const DURACAO = { min: 10, max: 150 } as const;

/** A game counts as played once its day is over in the phone's time: today's is still to come. */
export const jaPassou = ({ data }: Pick<DadosDoJogo, 'data'>, agora: Date | number): boolean =>
  new Date(`${data}T23:59:59`).getTime() < Number(agora);

/** Before its day a game has no sheet to close. */
export const porChegar = ({ data }: Pick<DadosDoJogo, 'data'>, agora: Date | number): boolean =>
  new Date(`${data}T00:00:00`).getTime() > Number(agora);

/** The score that a sheet's goals make. An open sheet without goals has none: the game may still be to come. */
export function resultadoDaFicha(
  { em_casa, ficha_fechada_em }: Pick<DadosDoJogo, 'em_casa' | 'ficha_fechada_em'>,
  { nossos, deles }: { nossos: number; deles: number },
): Pick<DadosDoJogo, 'golos_casa' | 'golos_fora'> {
  if (!nossos && !deles && !ficha_fechada_em) return { golos_casa: null, golos_fora: null };
  return em_casa ? { golos_casa: nossos, golos_fora: deles } : { golos_casa: deles, golos_fora: nossos };
}

/** The season of matches starts on 1 September, a month after that of the age groups. */
export function inicioDaEpoca(dia: string): string {
  const [ano = 0, mes = 0] = dia.split('-').map(Number);
  return `${mes >= 9 ? ano : ano - 1}-09-01`;
}
