import { useState } from 'react';
import {
  apiTwoFactorConfirm,
  apiTwoFactorDisable,
  apiTwoFactorEnable,
  guardarConta,
  type InscricaoTwoFactor,
} from '@/data/api';
import type { Auth } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { atualizarConta } from '../contaAtual';

type Passo =
  | { tipo: 'parado' }
  | { tipo: 'inscrever'; inscricao: InscricaoTwoFactor }
  | { tipo: 'guardar'; codigos: string[] }
  | { tipo: 'desligar' };

const PARADO: Passo = { tipo: 'parado' };

/** Stores on the phone what the server has just done, as the account may not be fetched again. */
async function guardarEstado({ token, user }: Auth, ligado: boolean): Promise<void> {
  await guardarConta(token, { ...user, two_factor: ligado });
  void atualizarConta();
}

/** After a refusal the account is fetched: if an earlier answer was lost, it isn't in the state shown here. */
function verComoEsta(erro: unknown): never {
  void atualizarConta();
  throw erro;
}

/** Turning the second factor on and off. The secret and the recovery codes live in this state and nowhere else. */
export function useDuploFator() {
  const { t } = useI18n();
  const ligado = !!useLogin()?.user.two_factor;
  const [passo, setPasso] = useState(PARADO);
  const [codigo, setCodigo] = useState('');
  const irPara = (novo: Passo) => {
    setPasso(novo);
    setCodigo('');
  };

  const falha = { titulo: t('seguranca.failTitle'), semMensagem: t('seguranca.failBody'), semLogin: false } as const;
  const ligar = useAcao(async ({ token }) => {
    irPara({ tipo: 'inscrever', inscricao: await apiTwoFactorEnable(token).catch(verComoEsta) });
  }, falha);
  const confirmar = useAcao(async (auth) => {
    irPara({ tipo: 'guardar', codigos: (await apiTwoFactorConfirm(auth.token, codigo)).recovery_codes });
    await guardarEstado(auth, true);
  }, falha);
  const desligar = useAcao(async (auth) => {
    await apiTwoFactorDisable(auth.token, { code: codigo }).catch(verComoEsta);
    irPara(PARADO);
    await guardarEstado(auth, false);
  }, falha);

  return {
    ligado,
    passo,
    codigo,
    setCodigo,
    aFazer: ligar.aFazer || confirmar.aFazer || desligar.aFazer,
    ligar: ligar.fazer,
    confirmar: confirmar.fazer,
    desligar: desligar.fazer,
    pedirCodigo: () => irPara({ tipo: 'desligar' }),
    fechar: () => irPara(PARADO),
  };
}
export type Fator = ReturnType<typeof useDuploFator>;
