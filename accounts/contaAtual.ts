import { apiMe, getAuth, guardarConta } from '@/data/api';

/** Brings the account record up to date. Whatever fails, the stored one stays. */
export async function atualizarConta(): Promise<void> {
  const auth = await getAuth().catch(() => null);
  if (!auth) return;
  await apiMe(auth.token).then(
    ({ user }) => guardarConta(auth.token, user),
    () => {},
  );
}

/** For `useFocusEffect`, which takes no promise. */
export function atualizarContaAoFocar(): void {
  void atualizarConta();
}
