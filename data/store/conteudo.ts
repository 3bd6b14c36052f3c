import type { ExercicioBase, PlanoBase } from '@/data/tipos';

/** What the store needs of the features. The tables are big: each loads when it is first asked for. */
export interface Conteudo {
  /** Another number makes the phone seed the catalogue again. */
  versaoDoCatalogo: number;
  /** The built-in catalogue, whole and in its order. */
  catalogo(): Promise<readonly ExercicioBase[]>;
  planosBase(): Promise<readonly PlanoBase[]>;
  /** A free routine by its key, with its category's id and name; null when there is none. */
  rotina(chave: string): Promise<{ nome: string; categoria: string; nomeDaCategoria: string } | null>;
}

let ligado: Conteudo | null = null;

/** Hands the content over, at start-up. */
export function ligarConteudo(conteudo: Conteudo): void {
  ligado = conteudo;
}

export function conteudo(): Conteudo {
  if (!ligado) throw new Error('O conteúdo ainda não foi ligado.');
  return ligado;
}
