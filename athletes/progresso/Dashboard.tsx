import { View } from 'react-native';
import { apiMyAssessments } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import {
  Aviso,
  BackHeader,
  Carregado,
  Cartao,
  FalhaAoRecarregar,
  Fila,
  Icon,
  Pilha,
  Screen,
  SemRegistos,
  Separador,
  SeparadorVertical,
  Tardios,
  Text,
} from '@/ui';
import { ConsentPendingBanner } from '../ConsentPendingBanner';
import { DoTreinador } from './DoTreinador';
import { drillVisual } from './drillVisual';
import { lerProgresso, type Progresso } from './leituras';
import { IconeDoDrill, Stat } from './pecas';
import { COR_DO_ESTIRAO, COR_DO_RECORDE, dataCurta, drillLabel, fmtPontos, type Marca } from './regras';

/** The athlete's own progress. All of it comes from the phone, but for the coach's assessments. */
export function Dashboard() {
  const { t } = useI18n();
  const { substituir } = useNavegar();
  const carga = useCarregar(['progresso'], ({ user }) => lerProgresso(user.id), { local: true });
  const avaliacoes = useCarregar(['minhasAvaliacoes'], ({ token }) => apiMyAssessments(token));
  useSincronizarAoFocar(async () => void (await Promise.all([carga.recarregar(), avaliacoes.recarregar()])));

  const completar = { label: t('dashboard.completeProfileBtn'), onPress: () => substituir('onboarding') };
  return (
    <Screen>
      <BackHeader title={t('dashboard.title')} />
      <Carregado carga={carga} semLogin={t('dashboard.loginAsAthlete')}>
        {(progresso) =>
          progresso ? (
            <Pilha gap={12}>
              <FalhaAoRecarregar texto={carga.erro} repetir={carga.recarregar} />
              <ConsentPendingBanner />
              <Resumo progresso={progresso} />
              {progresso.aCrescer && (
                <Cartao tinta cor={COR_DO_ESTIRAO} icon="info-circle" title={t('dashboard.growthTitle')}>
                  <Text letra="nota" cor={COR_DO_ESTIRAO}>
                    {t('dashboard.growthBody')}
                  </Text>
                </Cartao>
              )}
              <Tardios
                nome="progresso"
                cartoes={{ treinador: <DoTreinador avaliacoes={avaliacoes.dados?.assessments ?? []} /> }}
              >
                {progresso.sessoes > 0 ? (
                  <>
                    <Marcas marcas={progresso.marcas} />
                    <Recentes resultados={progresso.recentes} />
                  </>
                ) : (
                  <Aviso texto={t('dashboard.emptyResults')} />
                )}
              </Tardios>
            </Pilha>
          ) : (
            <SemRegistos>
              <Aviso texto={t('dashboard.completeProfile')} botao={completar} />
            </SemRegistos>
          )
        }
      </Carregado>
    </Screen>
  );
}

const sessoesDe = (n: number) => (n === 1 ? 'dashboard.session' : 'dashboard.sessions');

function Resumo({ progresso: { sessoes, recordes, seguidos } }: { progresso: Progresso }) {
  const { t } = useI18n();
  const osRecordes = t(recordes === 1 ? 'dashboard.yourRecord' : 'dashboard.yourRecords');
  const osDias = t(seguidos === 1 ? 'dashboard.dayStreak' : 'dashboard.daysStreak');
  return (
    <Cartao testID="resumo-do-progresso" style={{ paddingHorizontal: 6 }}>
      <Fila gap={4} style={{ alignItems: 'flex-start' }}>
        <Stat grande value={String(sessoes)} label={t(sessoesDe(sessoes))} color="accent" />
        <SeparadorVertical />
        <Stat grande value={String(recordes)} label={osRecordes} color={COR_DO_RECORDE} />
        <SeparadorVertical />
        <Stat grande value={String(seguidos)} label={osDias} color="text" />
      </Fila>
    </Cartao>
  );
}

function Marcas({ marcas }: { marcas: readonly Marca[] }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <Pilha style={{ marginTop: 8 }}>
      <Pilha gap={2}>
        <Text role="heading" letra="titulo">
          {t('dashboard.bestMarks')}
        </Text>
        <Text letra="detalhe">{t('dashboard.tapDrillHint')}</Text>
      </Pilha>
      {marcas.map(({ drill, n, melhor }) => (
        <Cartao key={drill} onPress={() => abrir('drill-evolucao', { drill })} style={{ padding: 12 }}>
          <Fila gap={10}>
            <IconeDoDrill drill={drill} alfa={0x1f / 255} />
            <Pilha gap={2} style={{ flex: 1 }}>
              <Text letra="forte">{drillLabel(drill)}</Text>
              <Text letra="detalhe">{`${n} ${t(sessoesDe(n))}`}</Text>
            </Pilha>
            <Pilha gap={0} style={{ alignItems: 'flex-end' }}>
              <Text letra="titulo" cor="accent">
                {fmtPontos(drill, melhor)}
              </Text>
              <Text letra="miudo">{t('dashboard.best')}</Text>
            </Pilha>
            <Icon name="chevron-right" size={15} cor="textMuted" />
          </Fila>
        </Cartao>
      ))}
    </Pilha>
  );
}

function Recentes({ resultados }: { resultados: Progresso['recentes'] }) {
  const { t } = useI18n();
  return (
    <Pilha gap={0} style={{ marginTop: 8 }}>
      <Text role="heading" letra="titulo">
        {t('dashboard.recent')}
      </Text>
      {resultados.map(({ drill, pontos, createdAt }, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows hold no state, and two results may be alike.
        <View key={i} accessible testID="resultado-recente">
          {i > 0 && <Separador />}
          <Fila gap={10} style={{ paddingVertical: 11 }}>
            <View style={{ width: 8, height: 8, borderRadius: 4, backgroundColor: drillVisual(drill).cor }} />
            <Text letra="corpo" style={{ flex: 1 }}>
              {drillLabel(drill)}
            </Text>
            <Text letra="forte">{fmtPontos(drill, pontos)}</Text>
            <Text letra="detalhe" style={{ fontVariant: ['tabular-nums'] }}>
              {dataCurta(createdAt)}
            </Text>
          </Fila>
        </View>
      ))}
    </Pilha>
  );
}
