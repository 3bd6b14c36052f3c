import { useFocusEffect } from 'expo-router';
import { View } from 'react-native';
import { PRODUTO } from '@/data/produto';
import type { Auth } from '@/data/tipos';
import { ClubesComAcesso } from '@/guardians';
import { aoVirParaAFrente } from '@/platform/frente';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { consultas, useSessao } from '@/shell/sessao';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { useTheme } from '@/shell/tema';
import { BackHeader, PrimaryButton, Screen, Text } from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { Espera } from '../Espera';
import { PerfilClassificacao } from './Classificacao';
import { PerfilClube } from './Clube';
import { PerfilDesenvolvimento } from './Desenvolvimento';
import { type MudarAtleta, usePerfilNoTelefone } from './estado';
import { PerfilIdentidade } from './Identidade';
import { PerfilMedicoes } from './Medicoes';
import { PerfilPosicao } from './Posicao';
import { PerfilTreinadores } from './Treinadores';

/** While the app was away, a guardian or a coach may have answered. */
const recarregarAoVoltar = () => aoVirParaAFrente(() => void consultas.invalidateQueries());

/** The signed-in athlete's own profile. */
export function Perfil() {
  const { t } = useI18n();
  const auth = useSessao();
  useProtegerEcra();
  return (
    <Screen>
      <BackHeader title={t('perfil.title')} />
      {auth === undefined ? (
        <Espera />
      ) : auth?.user.tipo === 'atleta' ? (
        <DoAtleta key={auth.user.id} auth={auth} />
      ) : (
        <Aviso texto={t('perfil.semSessao')} />
      )}
    </Screen>
  );
}

function DoAtleta({ auth }: { auth: Auth }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { substituir: ir } = useNavegar();
  const { estado, dados: perfil, recarregar, substituir } = usePerfilNoTelefone(auth.user.id);
  useSincronizarAoFocar(recarregar);
  useFocusEffect(recarregarAoVoltar);

  if (estado === 'carregar') return <Espera />;
  if (perfil === undefined) {
    return <Aviso texto={t('common.actionFailed')} botao={t('common.retry')} onPress={recarregar} />;
  }
  if (!perfil) {
    return <Aviso texto={t('perfil.semPerfil')} botao={t('perfil.completarPerfil')} onPress={() => ir('onboarding')} />;
  }

  const { atleta, medicoes, nivel, retido } = perfil;
  /** Shows a change of the own record at once; when it can't be kept, the screen tells what holds. */
  const mudar: MudarAtleta = (campos, gravar) => {
    void substituir((antes) => antes && { ...antes, atleta: { ...antes.atleta, ...campos } });
    gravar.catch(recarregar);
  };
  return (
    <View style={{ gap: 14 }}>
      <PerfilIdentidade token={auth.token} atleta={atleta} />
      {PRODUTO.posicaoDoAtleta === 'campo' && <PerfilPosicao atleta={atleta} mudar={mudar} />}
      <PerfilClube token={auth.token} atletaId={atleta.id} />
      <PerfilClassificacao token={auth.token} atleta={atleta} />
      <PerfilTreinadores token={auth.token} atletaId={atleta.id} retido={retido} />
      <Text style={{ fontSize: 13, lineHeight: 19, color: tokens.textMuted }}>
        {t('perfil.nivel', { nivel: t(`atleta.nivel_${nivel}`) })}
      </Text>
      <ClubesComAcesso />
      <PerfilDesenvolvimento atleta={atleta} medicoes={medicoes} mudar={mudar} />
      <PerfilMedicoes token={auth.token} atletaId={atleta.id} medicoes={medicoes} recarregar={recarregar} />
    </View>
  );
}

function Aviso({ texto, botao, onPress }: { texto: string; botao?: string; onPress?: () => void }) {
  const { tokens } = useTheme();
  return (
    <View style={{ alignItems: 'center', gap: 20, paddingVertical: 60, paddingHorizontal: 16 }}>
      <Text style={{ fontSize: 15, lineHeight: 22, textAlign: 'center', color: tokens.textMuted }}>{texto}</Text>
      {botao && onPress && <PrimaryButton label={botao} onPress={onPress} block={false} />}
    </View>
  );
}
