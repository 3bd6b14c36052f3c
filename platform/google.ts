import {
  GoogleSignin,
  isErrorWithCode,
  type SignInResponse,
  statusCodes,
} from '@react-native-google-signin/google-signin';
import type { EntradaNoGoogle } from './google.tipos';

export function configurarGoogle(webClientId: string): void {
  GoogleSignin.configure({ webClientId });
}

/** Shows Google's own sign-in; offers the update of the phone's Google services when they are too old. */
export async function entrarNoGoogle(): Promise<EntradaNoGoogle> {
  try {
    await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
    // Without this sign-out Google answers at once with whoever signed in last on this phone, and nobody can choose.
    await GoogleSignin.signOut().catch(() => {});
    const resposta: SignInResponse = await GoogleSignin.signIn();
    return resposta.type === 'success' ? { tipo: 'entrou', idToken: resposta.data.idToken } : { tipo: 'cancelada' };
  } catch (erro) {
    if (isErrorWithCode(erro) && erro.code === statusCodes.IN_PROGRESS) return { tipo: 'emCurso' };
    throw erro;
  }
}
