import { ActivityIndicator, View } from 'react-native';
import { PRODUTO } from '@/data/produto';
import type { Auth } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSessao } from '@/shell/sessao';
import { useTheme } from '@/shell/tema';
import { PrimaryButton, Screen, SecondaryButton, Text } from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { OnboardingAdocao } from './Adocao';
import { OnboardingCampo } from './Campo';
import { type EstadoDoOnboarding, useOnboarding } from './estado';
import { OnboardingPasso } from './Passo';
import { OnboardingPerfil } from './Perfil';

/** Leads a signed-in athlete to the own profile. */
export function Onboarding() {
  const auth = useSessao();
  if (auth === undefined) return <Espera />;
  if (auth?.user.tipo !== 'atleta') return <SemSessao />;
  return <Passos key={auth.user.id} auth={auth} />;
}

function Passos({ auth }: { auth: Auth }) {
  const estado = useOnboarding(auth);
  useProtegerEcra();
  const { atual } = estado;
  switch (atual.passo) {
    case 'carregar':
      return <Espera />;
    case 'porSaber':
      return <PorSaber estado={estado} />;
    case 'adocao':
      return <OnboardingAdocao estado={estado} candidatos={atual.candidatos} />;
    case 'perfil':
      return <OnboardingPerfil estado={estado} />;
    case 'consentimento':
      return <Consentimento estado={estado} atletaId={atual.atletaId} />;
    case 'aEsperar':
      return <AEsperar estado={estado} />;
    case 'treinador':
      return <Treinador estado={estado} />;
  }
}

function Espera() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  return (
    <Screen scroll={false}>
      <View role="progressbar" aria-label={t('common.loading')} style={{ flex: 1, justifyContent: 'center' }}>
        <ActivityIndicator size="large" color={tokens.accent} />
      </View>
    </Screen>
  );
}

function SemSessao() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { substituir } = useNavegar();
  return (
    <Screen scroll={false}>
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, paddingHorizontal: 16 }}>
        <Text style={{ fontSize: 15, lineHeight: 22, textAlign: 'center', color: tokens.textMuted }}>
          {t('onboarding.semSessaoMsg')}
        </Text>
        <PrimaryButton label={t('onboarding.irParaConta')} onPress={() => substituir('conta')} block={false} />
      </View>
    </Screen>
  );
}

function PorSaber({ estado: { comecar, entrar, aComecar } }: { estado: EstadoDoOnboarding }) {
  const { t } = useI18n();
  return (
    <OnboardingPasso
      icon="refresh"
      titulo={t('conta.semPerfilTitulo')}
      texto={t('conta.semPerfilBody')}
      botoes={
        <>
          <PrimaryButton label={t(aComecar ? 'common.loading' : 'common.retry')} onPress={comecar} />
          <SecondaryButton label={t('conta.agoraNao')} onPress={entrar} />
        </>
      }
    />
  );
}

function Consentimento({ estado, atletaId }: { estado: EstadoDoOnboarding; atletaId: string }) {
  const { t } = useI18n();
  const { campos, mudar, aFazer, pedirConsentimento } = estado;
  return (
    <OnboardingPasso
      icon="shield-check"
      titulo={t('onboarding.consentTitulo')}
      texto={t('onboarding.consentSub')}
      botoes={
        <PrimaryButton
          label={t(aFazer ? 'onboarding.aEnviar' : 'onboarding.enviarPedido')}
          onPress={() => pedirConsentimento(atletaId)}
        />
      }
    >
      <OnboardingCampo
        label={t('onboarding.labelNomeEE')}
        placeholder={t('onboarding.phNomeCompleto')}
        value={campos.nomeDoEncarregado}
        onChangeText={(nomeDoEncarregado) => mudar({ nomeDoEncarregado })}
        autoCapitalize="words"
      />
      <OnboardingCampo
        label={t('onboarding.labelEmailEE')}
        placeholder={t('onboarding.phEmailEE')}
        value={campos.emailDoEncarregado}
        onChangeText={(emailDoEncarregado) => mudar({ emailDoEncarregado })}
        autoCapitalize="none"
        autoCorrect={false}
        inputMode="email"
      />
    </OnboardingPasso>
  );
}

function AEsperar({ estado }: { estado: EstadoDoOnboarding }) {
  const { t } = useI18n();
  return (
    <OnboardingPasso
      icon="circle-check"
      feito
      titulo={t('onboarding.enviadoTitulo')}
      texto={t('onboarding.enviadoSub')}
      botoes={<PrimaryButton label={t('onboarding.entrarApp')} onPress={estado.entrar} />}
    />
  );
}

function Treinador({ estado }: { estado: EstadoDoOnboarding }) {
  const { t } = useI18n();
  const { campos, mudar, aFazer, ligarTreinador } = estado;
  const botao = aFazer ? 'aEnviar' : campos.codigo.trim() ? 'enviarEntrar' : 'entrarApp';
  return (
    <OnboardingPasso
      icon="link"
      titulo={t('onboarding.treinadorTitulo')}
      texto={t('onboarding.treinadorSub', { produto: PRODUTO.nome })}
      botoes={<PrimaryButton label={t(`onboarding.${botao}`)} onPress={ligarTreinador} />}
    >
      <OnboardingCampo
        label={t('onboarding.labelCodigo')}
        placeholder={t('onboarding.phCodigo')}
        value={campos.codigo}
        onChangeText={(codigo) => mudar({ codigo })}
        autoCapitalize="characters"
        autoCorrect={false}
      />
    </OnboardingPasso>
  );
}
