import { serveAoEscalao } from '@/data/escaloes';
import type { Exercicio } from '@/data/tipos';

/** What a plan for this age group may take, by a part of its name, in the library's order. */
export function filtrarExercicios<E extends Pick<Exercicio, 'nome' | 'escalaoMax'>>(
  exercicios: readonly E[],
  escalao: string,
  procura: string,
): E[] {
  const parte = procura.trim().toLowerCase();
  return exercicios.filter((e) => serveAoEscalao(e, escalao) && e.nome.toLowerCase().includes(parte));
}
