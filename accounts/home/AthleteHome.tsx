import { useFocusEffect } from 'expo-router';
import { ConsentPendingBanner, NivelCard } from '@/athletes';
import { MeusDocumentosEntrada } from '@/club';
import { apiMinhasConvocatorias, apiMinhasTelestracoes } from '@/data/api';
import { hoje } from '@/data/dias';
import { PRODUTO, temInstrumento } from '@/data/produto';
import { conhecidoNoServico, getMyAtleta, getPorque, ultimoTreinoEm } from '@/data/store';
import type { Auth } from '@/data/tipos';
import { EscolarEntradas } from '@/guardians';
import { buscarTreinos } from '@/sessions';
import { ensureFraseDiariaNotif } from '@/shell/avisos';
import { useCarregar } from '@/shell/carregar';
import { useEcrasAPostos } from '@/shell/ecrasAPostos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { HeroCard, Pilha, Tardios } from '@/ui';
import { faixasDaConta } from '../faixas/faixasDaConta';
import { MedicaoLembrete } from '../faixas/MedicaoLembrete';
import { OrphanRepairBanner } from '../faixas/OrphanRepairBanner';
import { type Atalho, Atalhos } from './Atalhos';
import { Citacao } from './Citacao';
import { ConvocatoriaCard } from './ConvocatoriaCard';
import { Entrar } from './Entrar';
import { EstadoClinicoCard } from './EstadoClinicoCard';
import { FRASES, fraseDoDia } from './fraseDoDia';
import { Moldura } from './Moldura';
import { Porque } from './Porque';
import { type PropsDaHome, precisaDoPorque } from './regras';

const COM_ANALISE = temInstrumento(PRODUTO, 'analiseDePose');
const ANALISE: Atalho = { icon: 'video', titulo: 'home.minhaAnalise', rota: 'analises' };
const ATALHOS: readonly (Atalho | false)[] = [
  { icon: 'clipboard-list', titulo: 'home.meusTreinos', rota: 'meus-treinos' },
  COM_ANALISE && ANALISE,
  { icon: 'trophy', titulo: 'home.classificacoes', rota: 'global' },
  { icon: 'chart-line', titulo: 'home.progresso', rota: 'dashboard' },
  temInstrumento(PRODUTO, 'diaDeJogo') && {
    icon: 'calendar',
    titulo: 'diaDeJogo.homeDiaDeJogo',
    rota: 'dia-de-jogo',
  },
];

async function lerAtleta({ user }: Auth) {
  const atleta = await getMyAtleta(user.id);
  const { sonho } = await getPorque();
  return {
    sonho,
    ultimoTreino: atleta && (await ultimoTreinoEm(atleta.id)),
    noServico: atleta && (await conhecidoNoServico(atleta.id)) ? atleta.id : null,
  };
}

function agendarFrase(): void {
  void ensureFraseDiariaNotif();
}

/** The home of athletes, and of a phone on which nobody is signed in, where the edition can be used like that. */
export function AthleteHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados: eu } = useCarregar(['eu'], lerAtleta, { local: true });
  // Their own screen may first open on a pitch without network.
  useCarregar(['treinosParaOCampo'], ({ token }) => buscarTreinos('athlete', token), { semPressa: true });
  const { dados: chamadas } = useCarregar(['convocatorias'], ({ token }) => apiMinhasConvocatorias(token));
  // Field players have no analysis of their own, but their coach may have shared a marked clip with them.
  const { dados: clipes } = useCarregar(['minhasTelestracoes'], ({ token }) => apiMinhasTelestracoes(token), {
    semPressa: true,
    quando: !COM_ANALISE,
  });
  useFocusEffect(agendarFrase);
  useEcrasAPostos(['drills/index']);

  const jogo = chamadas?.convocatorias[0]?.jogo;
  const dia = hoje(agora);
  const faixas = {
    entrar: <Entrar />,
    ...faixasDaConta(agora),
    autorizacao: <ConsentPendingBanner />,
    historico: <OrphanRepairBanner />,
    medicao: <MedicaoLembrete />,
  };
  const cartoes = {
    clinico: eu?.noServico && <EstadoClinicoCard atletaId={eu.noServico} />,
    jogo: jogo && (
      <ConvocatoriaCard jogo={jogo} legenda={t(jogo.data === dia ? 'home.jogasHoje' : 'home.estasConvocado')} />
    ),
    escolar: <EscolarEntradas />,
    nivel: temInstrumento(PRODUTO, 'niveis') && <NivelCard hoje={dia} onPress={() => abrir('nivel')} />,
  };
  const porque = eu && precisaDoPorque(eu.sonho, eu.ultimoTreino, agora) && <Porque sonho={eu.sonho} />;

  return (
    <Moldura nome={nome} agora={agora} papel="home.roleAtleta" faixas={faixas}>
      <Tardios nome="atleta" cartoes={cartoes}>
        <Pilha gap={12}>
          <Citacao texto={fraseDoDia(agora, FRASES)} />
          <Tardios nome="porque" cartoes={{ porque }}>
            <HeroCard
              title={t('home.athleteHeroTitle')}
              subtitle={t('home.athleteHeroSub')}
              onPress={() => abrir('drills/index')}
            />
            <Pilha gap={12}>
              <Atalhos atalhos={ATALHOS.filter((atalho) => atalho !== false)} />
              <MeusDocumentosEntrada />
              {/* The last to come, so it stands where it moves nothing. */}
              {!COM_ANALISE && !!clipes?.telestracoes?.length && <Atalhos atalhos={[ANALISE]} />}
            </Pilha>
          </Tardios>
        </Pilha>
      </Tardios>
    </Moldura>
  );
}
