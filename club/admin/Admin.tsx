/*
 * Shows the entry page of the administration: a line on open decisions, a card that leads to them,
 * and a card for each area. `Areas` loads the counts through `contar` and shares them between the
 * line and the badges. The cards don't wait for the counts, so the areas can be opened while these
 * load or after they failed.
 */
import {
  apiAdminExerciciosPend,
  apiAdminMessages,
  apiAdminMetricasPend,
  apiAdminVerificacoesPend,
} from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import type { Rota } from '@/shell/rotas';
import { FalhaAoRecarregar, type IconName, Label, NavCard, Pilha, Text } from '@/ui';
import { EcraDeAdmin, SoParaAdministradores } from './EcraDeAdmin';

/** The service's administration: what waits for a decision, and the areas that it manages. */
export function Admin() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin scroll title={t('admin.title')}>
      <Areas />
    </EcraDeAdmin>
  );
}

/**
 * `nome` is part of the translation keys `admin.gerir…` and `admin.gerir…Desc`, and 'Mensagens'
 * also selects the badge. Renaming an entry means changing those too.
 */
const AREAS = [
  { nome: 'Metricas', rota: 'admin-metricas', icon: 'chart-line' },
  { nome: 'Exercicios', rota: 'admin-exercicios', icon: 'player-play' },
  { nome: 'Contas', rota: 'admin-contas', icon: 'shield-check' },
  { nome: 'Clubes', rota: 'admin-clubes', icon: 'shield' },
  { nome: 'Mensagens', rota: 'admin-mensagens', icon: 'clipboard-list' },
  { nome: 'Sistema', rota: 'admin-sistema', icon: 'device-mobile' },
] as const satisfies readonly { nome: string; rota: Rota; icon: IconName }[];

/**
 * The four requests run at once, and if one fails, the whole count fails, so a partial sum is
 * never shown.
 */
async function contar(token: string) {
  const [{ metricas }, exercicios, verificacoes, mensagens] = await Promise.all([
    apiAdminMetricasPend(token),
    apiAdminExerciciosPend(token),
    apiAdminVerificacoesPend(token),
    apiAdminMessages(token),
  ]);
  // Two metrics, three exercises and one verification make 6 to decide. Messages are counted
  // apart, by any status other than 'replied'.
  return {
    porDecidir: metricas.length + exercicios.length + verificacoes.length,
    porResponder: mensagens.filter(({ status }) => status !== 'replied').length,
  };
}

function Areas() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados, erro, recusada, recarregar } = useCarregar(['admin'], ({ token }) => contar(token), {
    esquecer: true,
  });
  // A refusal replaces the whole page, cards included.
  if (recusada) return <SoParaAdministradores />;
  return (
    <Pilha gap={10}>
      <FalhaAoRecarregar texto={erro} repetir={recarregar} />
      {dados ? (
        <Text letra="nota">{dados.porDecidir ? t('admin.subN', { n: dados.porDecidir }) : t('admin.subNada')}</Text>
      ) : (
        erro === null && <Text letra="nota">{t('common.loading')}</Text>
      )}
      <Seccao nome="decisoes" />
      <NavCard
        wide
        icon="list-check"
        title={t('admin.porDecidir')}
        subtitle={t('admin.porDecidirSub')}
        badge={dados?.porDecidir}
        onPress={() => abrir('admin-por-decidir')}
      />
      <Seccao nome="gerir" />
      {AREAS.map(({ nome, rota, icon }) => (
        <NavCard
          key={rota}
          wide
          icon={icon}
          title={t(`admin.gerir${nome}`)}
          subtitle={t(`admin.gerir${nome}Desc`)}
          badge={nome === 'Mensagens' ? dados?.porResponder : 0}
          onPress={() => abrir(rota)}
        />
      ))}
      <Text letra="miudo" centro>
        {t('admin.foot')}
      </Text>
    </Pilha>
  );
}

/**
 * The type limits `nome` to the two headings whose keys exist under `admin.`.
 */
function Seccao({ nome }: { nome: 'decisoes' | 'gerir' }) {
  const { t } = useI18n();
  return <Label style={{ marginTop: 8, marginBottom: 0 }}>{t(`admin.${nome}`)}</Label>;
}
