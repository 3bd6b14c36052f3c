import { getMyAtleta, getSetting, listUnclaimedProfiles } from '@/data/store';
import type { Atleta, Auth } from '@/data/tipos';
import { perfilProprio } from '../conta/depoisDeEntrar';

export type Candidato = Awaited<ReturnType<typeof listUnclaimedProfiles>>[number];

export type Inicio =
  | { passo: 'feito' }
  /** The server may hold a profile that this phone hasn't got yet; another one would overwrite or double it. */
  | { passo: 'porSaber' }
  | { passo: 'adocao'; candidatos: Candidato[] }
  /** With the own profile, when it is there already and has to be put right. */
  | { passo: 'perfil'; proprio?: Atleta };

async function estadoDoPerfil(auth: Auth) {
  // After a sync of this sign-in the phone holds what the server has. Whether there was one is read before the profile:
  // a sync that ended in between would otherwise vouch for a profile read before it.
  const sincronizou = await getSetting('lastPull');
  const atleta = await getMyAtleta(auth.user.id);
  if (atleta?.dataNascimento) return 'completo';
  return atleta || sincronizou ? 'porCompletar' : perfilProprio(auth);
}

/** Where an athlete's onboarding begins. */
export async function comecarOnboarding(auth: Auth, corrigir: boolean): Promise<Inicio> {
  const proprio = corrigir && (await getMyAtleta(auth.user.id));
  if (proprio) return { passo: 'perfil', proprio };
  const estado = await estadoDoPerfil(auth);
  if (estado === 'completo') return { passo: 'feito' };
  if (estado === 'desconhecido') return { passo: 'porSaber' };
  const candidatos = await listUnclaimedProfiles();
  return candidatos.length ? { passo: 'adocao', candidatos } : { passo: 'perfil' };
}
