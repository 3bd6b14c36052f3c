import type { NovoItemDaSessao } from '@/data/api';
import type { Exercicio } from '@/data/tipos';

/** `registo` is what the phone has of the exercise, if anything. */
export const itemAAnexar = (
  ex: string,
  nome: string | undefined,
  registo: Partial<Pick<Exercicio, 'nome' | 'categoria' | 'duracaoMin'>> | null,
  fase: number | null,
): NovoItemDaSessao => ({
  exerciseId: ex,
  exerciseNome: nome || registo?.nome || 'Exercício',
  ...(registo?.categoria ? { exerciseCategoria: registo.categoria } : {}),
  fase,
  ...(registo?.duracaoMin ? { durationSec: registo.duracaoMin * 60 } : {}),
});
