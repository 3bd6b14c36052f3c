import { getAuth } from '@/data/api';
import { t } from '@/shell/i18n';

/** The session's token at this moment, for what a button does; without one it fails and says what to do. */
export async function tokenDaSessao(): Promise<string> {
  const auth = await getAuth();
  if (!auth) throw new Error(t('home.iniciaSessao'));
  return auth.token;
}
