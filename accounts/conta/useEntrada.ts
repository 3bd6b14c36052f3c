import { useNavigation } from 'expo-router';
import { useState } from 'react';
import {
  apiAuthGoogle,
  apiLogin,
  apiLoginTwoFactor,
  apiRegister,
  type ContaPorReconhecer,
  type CriadaPorMim,
  type RespostaDoLogin,
} from '@/data/api';
import { EMAIL_DE_APOIO } from '@/data/contactos';
import { comecarLogin } from '@/data/login';
import type { Auth } from '@/data/tipos';
import { registarPush } from '@/shell/avisos';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { appAlert } from '@/ui';
import type { OpcaoRegisto } from '../perfis';
import { adiarOnboarding, aindaEsteLogin, anotarEntrada, passoSeguinte } from './depoisDeEntrar';

interface Campos {
  aba: 'login' | 'registo';
  nome: string;
  email: string;
  password: string;
  /** What the account is for: it can't be changed later, so nothing is chosen at first. */
  opcao: OpcaoRegisto | null;
  /** Set while a second factor is due. */
  desafio: string | null;
  codigo: string;
  /** Set while a Google account waits for its profile. */
  google: { idToken: string; email: string } | null;
  /** Set while nobody has said whose the account is that a Google address leads to: until then nobody is signed in. */
  porReconhecer: { idToken: string; conta: ContaPorReconhecer } | null;
}

const VAZIOS: Campos = {
  aba: 'login',
  nome: '',
  email: '',
  password: '',
  opcao: null,
  desafio: null,
  codigo: '',
  google: null,
  porReconhecer: null,
};

type Falha = 'falhaLogin' | 'falhaRegisto' | 'falhaGoogle' | 'codigoInvalido';

let ultimoPedido = 0;

/**
 * Gives the answer only while no later request was made: whoever left the screen, came back and pressed again gets what
 * the last press asked for. Outside the hook: the compiler takes module variables for constants.
 */
async function seForOUltimo<R>(pedido: Promise<R>): Promise<R | null> {
  ultimoPedido += 1;
  const este = ultimoPedido;
  const resposta = await pedido;
  return este === ultimoPedido ? resposta : null;
}

/** What somebody typed to get in, and every road that leads there; all of them end in one sequence. */
export function useEntrada() {
  const { t } = useI18n();
  const { abrir, substituir } = useNavegar();
  const navegacao = useNavigation();
  const [campos, setCampos] = useState(VAZIOS);
  const mudar = (novos: Partial<Campos>) => setCampos((antes) => ({ ...antes, ...novos }));

  const { fazer, aFazer } = useAcaoLocal((_falha: Falha, passos: () => Promise<void>) => passos(), {
    titulo: (falha) => t(`conta.${falha === 'codigoInvalido' ? 'falhaLogin' : falha}`),
    tituloSeErrado: (falha) => t(`conta.${falha}`),
    semMensagem: (falha) => t(falha === 'codigoInvalido' ? 'conta.tentaDeNovo' : 'conta.erroDesconhecido'),
  });

  /** Leads on from a sign-in, unless it has ended or the person is elsewhere by then. */
  const seguir = async (auth: Auth) => {
    const passo = await passoSeguinte(auth);
    if (!(await aindaEsteLogin(auth))) return;
    const emFrente = navegacao.isFocused();
    const porAbrir = passo === 'semPerfil' || (passo === 'onboarding' && !emFrente);
    adiarOnboarding(porAbrir ? auth : null);
    if (!emFrente) return;
    if (passo === 'onboarding') substituir('onboarding');
    if (passo === 'verificacao') abrir('verificacao', { passo: '1' });
    if (passo === 'semPerfil') oferecerOutraVez(auth);
  };

  const oferecerOutraVez = (auth: Auth) =>
    appAlert(t('conta.semPerfilTitulo'), t('conta.semPerfilBody'), [
      { text: t('conta.agoraNao'), style: 'cancel' },
      { text: t('common.retry'), onPress: () => void fazer('falhaLogin', () => seguir(auth)) },
    ]);

  const comecar = async (auth: Auth) => {
    await comecarLogin(auth);
    await anotarEntrada(auth);
    mudar({ password: '', codigo: '', desafio: null, google: null, porReconhecer: null });
    void registarPush(auth.token);
    await seguir(auth);
  };

  const entrar = (falha: Falha, pedido: () => Promise<RespostaDoLogin>) =>
    fazer(falha, async () => {
      const resposta = await seForOUltimo(pedido());
      if (!resposta) return;
      if ('two_factor_required' in resposta) mudar({ desafio: resposta.challenge });
      else await comecar(resposta);
    });

  const { aba, nome, password, opcao, desafio, codigo, google, porReconhecer } = campos;

  const faltaPerfil = () => appAlert(t('conta.faltaPerfilTitulo'), t('conta.faltaPerfilBody'));

  const autenticar = () => {
    const email = campos.email.trim().toLowerCase();
    if (!email || !password) return appAlert(t('conta.faltamDados'), t('conta.faltamDadosBody'));
    if (aba === 'login') return void entrar('falhaLogin', () => apiLogin(email, password));
    if (!nome.trim()) return appAlert(t('conta.faltaNomeTitulo'), t('conta.faltaNomeBody'));
    if (!opcao) return faltaPerfil();
    const { perfil, papelPretendido } = opcao;
    void entrar('falhaRegisto', () => apiRegister(nome.trim(), email, password, perfil, papelPretendido));
  };

  const verificar = () => {
    if (desafio && codigo) void entrar('codigoInvalido', () => apiLoginTwoFactor(desafio, codigo));
  };

  const entrarComGoogle = (idToken: string, criada: CriadaPorMim, escolhida?: OpcaoRegisto) =>
    fazer('falhaGoogle', async () => {
      const pedido = apiAuthGoogle(idToken, criada, escolhida?.perfil, escolhida?.papelPretendido);
      const resposta = await seForOUltimo(pedido);
      if (!resposta) return;
      if ('needs_profile' in resposta) mudar({ google: { idToken, email: resposta.email } });
      else if ('por_reconhecer' in resposta) mudar({ porReconhecer: { idToken, conta: resposta.por_reconhecer } });
      else if ('two_factor_required' in resposta) mudar({ desafio: resposta.challenge });
      else await comecar(resposta);
    });

  return {
    campos,
    mudar,
    aFazer,
    autenticar,
    verificar,
    comGoogle: (idToken: string) => void entrarComGoogle(idToken, 'perguntar'),
    fuiEu: () => {
      if (porReconhecer) void entrarComGoogle(porReconhecer.idToken, 'sim');
    },
    naoFuiEu: () => {
      mudar({ porReconhecer: null });
      appAlert(t('conta.naoFuiEuTitulo'), t('conta.naoFuiEuBody', { email: EMAIL_DE_APOIO }));
    },
    criarComGoogle: () => {
      if (!opcao) return faltaPerfil();
      if (google) void entrarComGoogle(google.idToken, 'perguntar', opcao);
    },
  };
}
export type Entrada = ReturnType<typeof useEntrada>;
