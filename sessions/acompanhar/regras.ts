import type { Assignment } from '@/data/tipos';

export function estadoDe({ id, status, concluida_por }: Pick<Assignment, 'id' | 'status' | 'concluida_por'>) {
  if (id < 0) return 'porSincronizar';
  if (status !== 'completed') return 'pendente';
  return concluida_por === 'treinador' ? 'validado' : 'reportado';
}

/** The initials of the first two words; the kit's `iniciais` takes those of the first and the last. */
export function primeirasIniciais(nome: string): string {
  const palavras = nome.trim().split(/\s+/).slice(0, 2);
  const letras = palavras.map((palavra) => [...palavra][0] ?? '');
  return letras.join('').toUpperCase() || '?';
}
