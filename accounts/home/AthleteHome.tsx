import { useFocusEffect } from 'expo-router';
import { View } from 'react-native';
import { NivelCard } from '@/athletes';
import { MeusDocumentosEntrada } from '@/club';
import { apiEstadoClinico, apiMinhasConvocatorias } from '@/data/api';
import { PRODUTO, temInstrumento } from '@/data/produto';
import { getMyAtleta, getPorque, ultimoTreinoEm } from '@/data/store';
import type { Auth } from '@/data/tipos';
import { EscolarEntradas } from '@/guardians';
import { ensureFraseDiariaNotif } from '@/shell/avisos';
import { ConsentPendingBanner } from '@/shell/ConsentPendingBanner';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { HeroCard, Icon, Text } from '@/ui';
import { dataLocal } from '@/ui/datas';
import { MedicaoLembrete } from '../faixas/MedicaoLembrete';
import { OrphanRepairBanner } from '../faixas/OrphanRepairBanner';
import { Caixa, TextoDaCaixa } from './Caixa';
import { ConvocatoriaCard, EstadoClinicoCard } from './Cartoes';
import { FRASES, fraseDoDia } from './fraseDoDia';
import { type Atalho, GrelhaDeCartoes, useCartoes } from './Grelha';
import { FaixasDaConta, Moldura, Pilha } from './Moldura';
import { type PropsDaHome, precisaDoPorque } from './regras';

const TEAL = '#2BC4B0';

const CARTOES: readonly (Atalho | false)[] = [
  { icon: 'clipboard-list', titulo: 'home.meusTreinos', rota: 'meus-treinos' },
  temInstrumento(PRODUTO, 'analiseDePose') && { icon: 'video', titulo: 'home.minhaAnalise', rota: 'analises' },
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
  return { id: atleta?.id, sonho, ultimoTreino: atleta && (await ultimoTreinoEm(atleta.id)) };
}

function agendarFrase(): void {
  void ensureFraseDiariaNotif();
}

/** Also the home of a phone without account, where there is one to train on. */
export function AthleteHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const cartao = useCartoes();
  const { dados: eu } = useCarregar(['eu'], lerAtleta);
  const { dados: chamadas } = useCarregar(['convocatorias'], ({ token }) => apiMinhasConvocatorias(token));
  useFocusEffect(agendarFrase);

  const jogo = chamadas?.convocatorias[0]?.jogo;
  const hoje = dataLocal(agora.toISOString());
  const faixas = (
    <>
      <FaixasDaConta agora={agora} />
      <ConsentPendingBanner />
      <OrphanRepairBanner />
      <MedicaoLembrete />
    </>
  );

  return (
    <Moldura nome={nome} agora={agora} papel="home.roleAtleta" faixas={faixas}>
      <Pilha>
        {eu?.id && <EstadoClinico atletaId={eu.id} />}
        {jogo && (
          <ConvocatoriaCard jogo={jogo} legenda={t(jogo.data === hoje ? 'home.jogasHoje' : 'home.estasConvocado')} />
        )}
        <EscolarEntradas />
        {temInstrumento(PRODUTO, 'niveis') && <NivelCard />}
        <Frase texto={fraseDoDia(agora, FRASES)} />
        {eu && precisaDoPorque(eu.sonho, eu.ultimoTreino, agora) && <Porque sonho={eu.sonho} />}
      </Pilha>
      <HeroCard
        title={t('home.athleteHeroTitle')}
        subtitle={t('home.athleteHeroSub')}
        onPress={() => abrir('drills/index')}
      />
      <Pilha>
        <GrelhaDeCartoes cartoes={CARTOES.filter((c) => c !== false).map(cartao)} />
        <MeusDocumentosEntrada />
      </Pilha>
    </Moldura>
  );
}

function EstadoClinico({ atletaId }: { atletaId: string }) {
  const { dados } = useCarregar(['estado-clinico', atletaId], ({ token }) => apiEstadoClinico(token, atletaId));
  return dados?.atual ? <EstadoClinicoCard s={dados.atual} /> : null;
}

function Frase({ texto }: { texto: string }) {
  const { tokens } = useTheme();
  return (
    <View style={{ flexDirection: 'row', gap: 12, paddingVertical: 2 }}>
      <View style={{ width: 3, borderRadius: 2, backgroundColor: tokens.accent }} />
      <Text style={{ flex: 1, fontSize: 14, lineHeight: 20, fontStyle: 'italic', color: tokens.textMuted }}>
        {texto}
      </Text>
    </View>
  );
}

/** Some days without training: the athlete's own reason to go on. */
function Porque({ sonho }: { sonho: string }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  return (
    <Caixa
      borda={`${TEAL}55`}
      fundo={`${TEAL}1A`}
      onPress={() => abrir('meus-treinos')}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}
    >
      <Icon name="bulb" size={20} color={TEAL} />
      <View style={{ flex: 1, gap: 2 }}>
        <Text style={{ fontSize: 14, fontWeight: 700, color: TEAL }}>{t('home.nudgeTitulo')}</Text>
        <TextoDaCaixa linhas={2}>{t('home.nudgeTxt', { sonho })}</TextoDaCaixa>
      </View>
      <Icon name="chevron-right" size={16} color={tokens.textMuted} />
    </Caixa>
  );
}
