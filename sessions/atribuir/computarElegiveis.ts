import type { Atleta } from '@/data/tipos';

/** By account: who of the coach's list may receive a training by Bluetooth. */
export type Elegiveis = ReadonlyMap<number, { id: string; nome: string }>;

/** The candidates that are in the coach's list and have an account. */
export function computarElegiveis(
  candidatos: readonly string[],
  atletas: readonly Pick<Atleta, 'id' | 'nome' | 'user_id'>[],
): Elegiveis {
  return new Map(
    candidatos.flatMap((id) => {
      const atleta = atletas.find((um) => um.id === id);
      return atleta?.user_id ? [[atleta.user_id, { id, nome: atleta.nome }] as const] : [];
    }),
  );
}
