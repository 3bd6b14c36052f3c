import { precisaDeConsentimento } from '@/data/idade';
import { temNomeDoEndereco } from '@/data/nomeDoEndereco';
import type { Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar, useParametros } from '@/shell/navegar';
import { useVoltarDaqui } from '@/shell/useVoltarDaqui';
import { Espera, PrimaryButton, Screen, SecondaryButton, SemLogin } from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { Adocao } from './Adocao';
import { Consentimento } from './Consentimento';
import { Passo } from './Passo';
import { Perfil } from './Perfil';
import { Treinador } from './Treinador';
import { usePasso } from './usePasso';

/** Leads a signed-in athlete to the own profile. */
export function Onboarding() {
  const auth = useLogin();
  if (auth === undefined) return <ACarregar />;
  if (auth?.user.tipo !== 'atleta') return <SoParaAtletas />;
  // An address often holds a child's full name and year of birth: proposed here, it would be left as the name that others read.
  return <Passos key={auth.user.id} nomeDaConta={temNomeDoEndereco(auth.user) ? '' : auth.user.nome} />;
}

function Passos({ nomeDaConta }: { nomeDaConta: string }) {
  const { t } = useI18n();
  const { casa } = useNavegar();
  const voltar = useVoltarDaqui();
  const corrigir = useParametros('onboarding').corrigir === '1';
  const { atual, seguir, comecar } = usePasso(corrigir);
  useProtegerEcra();

  const aoGuardar = (atleta: Atleta) => {
    if (!precisaDeConsentimento(atleta.dataNascimento)) seguir({ passo: 'treinador' });
    // A correction begins at the athlete's profile, which has the request to the guardian too.
    else if (corrigir) voltar();
    else seguir({ passo: 'consentimento', atleta });
  };
  switch (atual.passo) {
    case 'carregar':
      return <ACarregar />;
    case 'porSaber':
      return (
        <Passo
          icon="refresh"
          titulo={t('conta.semPerfilTitulo')}
          texto={t('conta.semPerfilBody')}
          botoes={
            <>
              <PrimaryButton label={t(comecar.aFazer ? 'common.loading' : 'common.retry')} onPress={comecar.fazer} />
              <SecondaryButton label={t('conta.agoraNao')} onPress={casa} />
            </>
          }
        />
      );
    case 'adocao':
      return <Adocao candidatos={atual.candidatos} aoEscolher={(adotado) => seguir({ passo: 'perfil', adotado })} />;
    case 'perfil':
      return (
        <Perfil
          nomeDaConta={nomeDaConta}
          adotado={atual.adotado}
          proprio={atual.proprio}
          aoGuardar={aoGuardar}
          aoDesistir={corrigir ? voltar : undefined}
        />
      );
    case 'consentimento':
      return (
        <Consentimento
          atletaId={atual.atleta.id}
          aoPedir={() => seguir({ passo: 'aEsperar' })}
          aoCorrigir={() => seguir({ passo: 'perfil', proprio: atual.atleta })}
        />
      );
    case 'aEsperar':
      return (
        <Passo
          feito
          icon="circle-check"
          titulo={t('onboarding.enviadoTitulo')}
          texto={t('onboarding.enviadoSub')}
          botoes={<PrimaryButton label={t('onboarding.entrarApp')} onPress={casa} />}
        />
      );
    case 'treinador':
      return <Treinador />;
  }
}

function ACarregar() {
  return (
    <Screen scroll={false}>
      <Espera style={{ flex: 1 }} />
    </Screen>
  );
}

function SoParaAtletas() {
  const { t } = useI18n();
  return (
    <Screen>
      <SemLogin texto={t('onboarding.semLoginMsg')} />
    </Screen>
  );
}
