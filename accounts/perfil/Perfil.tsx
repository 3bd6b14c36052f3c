import { useConsentimento } from '@/athletes';
import { PRODUTO } from '@/data/produto';
import { carregarClubesComAcesso, carregarMeusFisios } from '@/guardians';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar, useParametros } from '@/shell/navegar';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { usePeca } from '@/shell/usePeca';
import { Aviso, BackHeader, Carregado, Pilha, Screen, SemLogin, SemRegistos, Text } from '@/ui';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { useVersaoDaFoto } from '@/ui/useVersaoDaFoto';
import { assente } from './autorizacao';
import { Classificacao } from './Classificacao';
import { Clube } from './Clube';
import { type MudarAtleta, usePerfilNoTelefone } from './cargas';
import { Desenvolvimento } from './Desenvolvimento';
import { Identidade } from './Identidade';
import { Medicoes } from './Medicoes';
import { Posicao } from './Posicao';
import { SemEncarregado } from './SemEncarregado';
import { Treinadores } from './Treinadores';

/** The signed-in athlete's own profile. */
export function Perfil() {
  const { t } = useI18n();
  const user = useLogin()?.user;
  useProtegerEcra();
  return (
    <Screen>
      <BackHeader title={t('perfil.title')} />
      {user && user.tipo !== 'atleta' ? <SemLogin texto={t('perfil.semLogin')} /> : <DoAtleta />}
    </Screen>
  );
}

function DoAtleta() {
  const { t } = useI18n();
  const { substituir } = useNavegar();
  const { primeiro } = useParametros('perfil');
  const ClubesComAcesso = usePeca(carregarClubesComAcesso);
  const MeusFisios = usePeca(carregarMeusFisios);
  const carga = usePerfilNoTelefone();
  const foto = useVersaoDaFoto();
  const consentimento = useConsentimento().dados;
  const podeCorrigir = !!consentimento && !assente(consentimento);
  useSincronizarAoFocar(carga.recarregar);

  /** Shows a change of the own record at once; when it can't be kept, the screen tells what holds. */
  const mudar: MudarAtleta = (campos, gravar) => {
    void carga.substituir((antes) => antes && { ...antes, atleta: { ...antes.atleta, ...campos } });
    gravar.catch(carga.recarregar);
  };
  const completar = { label: t('perfil.completarPerfil'), onPress: () => substituir('onboarding') };
  return (
    <Carregado carga={carga} semLogin={t('perfil.semLogin')} erro={t('common.actionFailed')}>
      {(perfil) => {
        if (!perfil) {
          return (
            <SemRegistos>
              <Aviso texto={t('perfil.semPerfil')} botao={completar} />
            </SemRegistos>
          );
        }
        const { atleta, medicoes, nivel, retido, noServico } = perfil;
        const autorizacao = <Treinadores atleta={atleta} retido={retido} />;
        const semEncarregado = <SemEncarregado atleta={atleta} retido={retido} />;
        const medicao = <Medicoes atletaId={atleta.id} medicoes={medicoes} recarregar={carga.recarregar} />;
        return (
          <Pilha key={atleta.id} gap={14}>
            {primeiro === 'medicao' && medicao}
            {primeiro === 'autorizacao' && semEncarregado}
            {primeiro === 'autorizacao' && autorizacao}
            <Identidade atleta={atleta} noServico={noServico} foto={foto} podeCorrigir={podeCorrigir} />
            {PRODUTO.posicaoDoAtleta === 'campo' && <Posicao atleta={atleta} mudar={mudar} />}
            <Clube atletaId={atleta.id} />
            <Classificacao atleta={atleta} />
            {primeiro !== 'autorizacao' && autorizacao}
            <Text letra="nota">{t('perfil.nivel', { nivel: t(`atleta.nivel_${nivel}`) })}</Text>
            {ClubesComAcesso && <ClubesComAcesso />}
            {MeusFisios && <MeusFisios />}
            {primeiro !== 'autorizacao' && semEncarregado}
            <Desenvolvimento atleta={atleta} medicoes={medicoes} mudar={mudar} />
            {primeiro !== 'medicao' && medicao}
            {/*
             * Catches a tap on what has just moved: what removes a photo, corrects the date or says who answered comes
             * late, and stands above the rest.
             */}
            <ResguardoAoMudar de={`${!!foto.existe} ${podeCorrigir} ${consentimento?.status}`} />
          </Pilha>
        );
      }}
    </Carregado>
  );
}
