import type { EntradaNoGoogle } from './google.tipos';
import { painel, telefone } from './telefone.web';

export function configurarGoogle(_webClientId: string): void {}

const comConta = (email: string): EntradaNoGoogle => ({ tipo: 'entrou', idToken: `google:${email}` });

/**
 * The accounts of this phone: its owner's, which the service knows, one that it doesn't, and a guardian's whose address
 * nobody has confirmed.
 */
function perguntar(): Promise<EntradaNoGoogle> {
  const dono = location.hostname.split('.')[0];
  return painel<EntradaNoGoogle>('Google', 'Escolhe uma conta.', [
    { rotulo: `${dono}@exemplo.test`, valor: comConta(`${dono}@exemplo.test`) },
    { rotulo: `${dono}.nova@exemplo.test`, valor: comConta(`${dono}.nova@exemplo.test`) },
    { rotulo: 'paulo@exemplo.test', valor: comConta('paulo@exemplo.test') },
    { rotulo: 'Já está a entrar', valor: { tipo: 'emCurso' } },
    { rotulo: 'Cancelar', valor: { tipo: 'cancelada' } },
  ]);
}

/** The browser phone's Google: a panel that asks; `telefone.google` answers in the person's place. */
export async function entrarNoGoogle(): Promise<EntradaNoGoogle> {
  const { google } = telefone;
  if (google === 'perguntar') return perguntar();
  if (google === 'erro') throw new Error('Os serviços do Google não responderam.');
  return typeof google === 'string' ? comConta(google) : google;
}
