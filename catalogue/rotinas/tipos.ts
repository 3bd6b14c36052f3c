import type { IconName } from '@/ui/icones.dados';

export interface ExercicioDeRotina {
  nome: string;
  /** What it trains. The catalogue joins it into a description, so it ends without a full stop, like `medida`. */
  alvo: string;
  medida: string;
  dica?: string;
  /** Reads after "Evita:". */
  erro?: string;
}

export type PosicaoDaRotina = 'def' | 'med' | 'ala' | 'av';

export interface Rotina<Categoria extends string = string> {
  /** Stored with every run, like the positions of the exercises: neither may change. */
  key: string;
  nome: string;
  categoria: Categoria;
  duracaoMin: number;
  /** For the move to eleven-a-side and the full-size goal. */
  transicao?: true;
  /** Absent on routines for every position. */
  posicao?: PosicaoDaRotina;
  material?: string;
  descricao: string;
  exercicios: readonly ExercicioDeRotina[];
}

export interface CategoriaLivre<Id extends string = string> {
  id: Id;
  nome: string;
  cor: `#${string}`;
  icon: IconName;
}
