import { useIsFocused, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { apiRequestCoachLink, apiRequestConsent } from '@/data/api';
import { precisaDeConsentimento } from '@/data/idade';
import { createSelfProfile, type EscolhaDePerfil } from '@/data/store';
import { runSync } from '@/data/sync';
import type { Auth, Sexo } from '@/data/tipos';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { appAlert } from '@/ui';
import { acabarEntrada } from '../conta/depoisDeEntrar';
import { type Candidato, comecarOnboarding, type Inicio } from './inicio';

export type Passo =
  | Exclude<Inicio, { passo: 'feito' }>
  | { passo: 'carregar' }
  | { passo: 'consentimento'; atletaId: string }
  | { passo: 'aEsperar' }
  | { passo: 'treinador' };

const IDADE_INICIAL = 12;

/** The answers of an athlete on the way to the own profile, and what each step does with them. */
export function useOnboarding(auth: Auth) {
  const { token, user } = auth;
  const { t } = useI18n();
  const { casa } = useNavegar();
  const navegacao = useNavigation();
  const emFoco = useIsFocused();
  const [atual, setAtual] = useState<Passo>({ passo: 'carregar' });
  const [escolha, setEscolha] = useState<EscolhaDePerfil>({ createNew: true });
  const [campos, setCampos] = useState(() => ({
    nome: user.nome,
    dataNascimento: `${new Date().getFullYear() - IDADE_INICIAL}-01-01`,
    sexo: null as Sexo | null,
    nomeDoEncarregado: '',
    emailDoEncarregado: '',
    codigo: '',
  }));
  const mudar = (novos: Partial<typeof campos>) => setCampos((antes) => ({ ...antes, ...novos }));

  const { fazer: comecar, aFazer: aComecar } = useAcaoLocal(async () => {
    const inicio = await comecarOnboarding(auth).catch((): Inicio => ({ passo: 'porSaber' }));
    if (!navegacao.isFocused()) return;
    if (inicio.passo === 'feito') casa();
    else setAtual(inicio);
  });
  const aoFocar = useEffectEvent(comecar);
  useEffect(() => {
    if (emFoco) void aoFocar();
  }, [emFoco]);

  // An app that ends here doesn't run this: its next start leads back to these steps.
  useEffect(() => () => void acabarEntrada().catch(() => {}), []);

  const adotar = ({ id, nome, dataNascimento }: Candidato) => {
    setEscolha({ adopt: id });
    mudar({ nome: nome ?? '', ...(dataNascimento && { dataNascimento }) });
    setAtual({ passo: 'perfil' });
  };
  const criarNovo = () => {
    setEscolha({ createNew: true });
    setAtual({ passo: 'perfil' });
  };

  const criar = useAcaoLocal(
    async (sexo: Sexo) => {
      const { nome, dataNascimento } = campos;
      const atleta = await createSelfProfile({ nome, dataNascimento, userId: user.id, sexo }, escolha);
      // The profile stands on the phone; whether the network is there changes nothing in what follows.
      runSync(token).catch(() => {});
      const menor = precisaDeConsentimento(dataNascimento);
      setAtual(menor ? { passo: 'consentimento', atletaId: atleta.id } : { passo: 'treinador' });
    },
    { titulo: t('onboarding.criarFalhaTitulo'), semMensagem: t('onboarding.tentaDeNovo') },
  );
  const criarPerfil = () => {
    if (!campos.nome.trim()) return appAlert(t('onboarding.faltaNomeTitulo'), t('onboarding.faltaNomeBody'));
    if (!campos.sexo) return appAlert(t('onboarding.faltaSexoTitulo'), t('onboarding.faltaSexoBody'));
    void criar.fazer(campos.sexo);
  };

  const pedir = useAcaoLocal(
    async (atletaId: string, email: string) => {
      await apiRequestConsent(token, atletaId, email, campos.nomeDoEncarregado);
      setAtual({ passo: 'aEsperar' });
    },
    { titulo: t('onboarding.enviarFalhaTitulo'), semMensagem: t('onboarding.verificaLigacao') },
  );
  const pedirConsentimento = (atletaId: string) => {
    const email = campos.emailDoEncarregado.trim().toLowerCase();
    if (!campos.nomeDoEncarregado.trim()) {
      return appAlert(t('onboarding.faltaNomeTitulo'), t('onboarding.faltaNomeEEBody'));
    }
    if (!email.includes('@')) return appAlert(t('onboarding.faltaEmailTitulo'), t('onboarding.faltaEmailBody'));
    void pedir.fazer(atletaId, email);
  };

  const codigo = campos.codigo.trim();
  const ligar = useAcaoLocal(
    async () => {
      // The server takes no request from an athlete whose profile hasn't reached it.
      await runSync(token).catch(() => {});
      await apiRequestCoachLink(token, codigo);
      // Whoever closes the alert with the Back key finds the way in, not the same request again.
      mudar({ codigo: '' });
      appAlert(t('onboarding.enviadoTitulo'), t('onboarding.pedidoEnviadoBody'), [
        { text: t('common.ok'), onPress: casa },
      ]);
    },
    { titulo: t('onboarding.codigoInvalidoTitulo'), semMensagem: t('onboarding.confirmaCodigo') },
  );
  const ligarTreinador = () => (codigo ? void ligar.fazer() : casa());

  return {
    atual,
    campos,
    mudar,
    comecar: () => void comecar(),
    aComecar,
    aFazer: criar.aFazer || pedir.aFazer || ligar.aFazer,
    adotar,
    criarNovo,
    criarPerfil,
    pedirConsentimento,
    ligarTreinador,
    entrar: casa,
  };
}
export type EstadoDoOnboarding = ReturnType<typeof useOnboarding>;
