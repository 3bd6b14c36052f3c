import { getMyAtleta } from '@/data/store';
import type { ListaDoSync, ListasDoSync } from '@/data/tipos';
import type { Corrida } from './corrida';

/**
 * Athletes typed on this phone before their owner had an account. While a signed-in athlete has no profile, one of
 * them may be it: until onboarding has asked, none of them goes to the server.
 */
export async function atletasPorDecidir({ user, db }: Pick<Corrida, 'user' | 'db'>): Promise<ReadonlySet<string>> {
  if (user.tipo !== 'atleta' || (await getMyAtleta(user.id, db))?.dataNascimento) return new Set();
  const semConta = await db.all<{ id: string }>('SELECT id FROM atletas WHERE user_id IS NULL');
  return new Set(semConta.map((atleta) => atleta.id));
}

/** The column that names the athlete whom a row belongs to. */
const DO_ATLETA = {
  atletas: 'id',
  resultados: 'atletaId',
  poseAnalises: 'atletaId',
  measurements: 'atleta_id',
} as const satisfies Partial<Record<ListaDoSync, string>>;

export function semOsPorDecidir(listas: ListasDoSync, porDecidir: ReadonlySet<string>): ListasDoSync {
  if (!porDecidir.size) return listas;
  const restam = Object.entries(DO_ATLETA).map(([lista, coluna]) => {
    const linhas = listas[lista as keyof typeof DO_ATLETA] as unknown as Record<string, string>[];
    return [lista, linhas.filter((linha) => !porDecidir.has(linha[coluna] ?? ''))];
  });
  return { ...listas, ...Object.fromEntries(restam) };
}
