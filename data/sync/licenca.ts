import { precisaDeConsentimento } from '@/data/idade';
import { getMyAtleta, isSyncPending } from '@/data/store';
import type { Corrida } from './corrida';

/**
 * What the age of whoever is signed in lets this phone send.
 *
 * `nada`: an athlete without a profile may be a child, or one of the athletes typed here before there was an account;
 * onboarding asks. `perguntar`: for a child the guardian decides, and only the server knows what was decided. It also
 * holds for an older athlete while the server holds the rows back.
 */
export async function licencaDeEnvio({
  user,
  db,
}: Pick<Corrida, 'user' | 'db'>): Promise<'tudo' | 'perguntar' | 'nada'> {
  if (user.tipo !== 'atleta') return 'tudo';
  const nascimento = (await getMyAtleta(user.id, db))?.dataNascimento;
  if (!nascimento) return 'nada';
  return precisaDeConsentimento(nascimento) || (await isSyncPending(db)) ? 'perguntar' : 'tudo';
}
