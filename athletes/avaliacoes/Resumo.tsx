import { View } from 'react-native';
import type { AssessmentProgress, ProgressoDoAtleta } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, type Cor, Fila, Pilha, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { Banda } from './Banda';
import { alturasDasBarras, BARRA_MAXIMA, tendLabel } from './regras';

/** Where an athlete stands on a protocol, and the way there; `history` comes oldest first. */
export function Resumo({ progress, history }: Pick<ProgressoDoAtleta, 'progress' | 'history'>) {
  const { t } = useI18n();
  return (
    <>
      {progress ? <Progresso {...progress} /> : <Text letra="nota">{t('atletaAvaliacao.noRecordsYet')}</Text>}
      {history.length > 1 && <Barras valores={history.map(({ value }) => value)} />}
    </>
  );
}

function Progresso({ band, trend, baseline, latest, improvement_pct, samples }: AssessmentProgress) {
  const { t } = useI18n();
  const piorou = improvement_pct < 0;
  return (
    <Cartao gap={14} testID="resumo-da-avaliacao">
      <Fila entre quebra>
        <Banda banda={band} />
        <Text letra="nota" style={{ fontStyle: 'italic' }}>
          {tendLabel(trend)}
        </Text>
      </Fila>
      <Fila quebra>
        <Metric valor={baseline} legenda={t('atletaAvaliacao.metricInitial')} cor="accent" />
        <Metric valor={latest} legenda={t('atletaAvaliacao.metricLatest')} cor="accent" />
        <Metric
          valor={`${piorou ? '' : '+'}${improvement_pct}%`}
          legenda={t('atletaAvaliacao.metricEvolution')}
          cor={piorou ? 'danger' : 'success'}
        />
        <Metric
          valor={samples}
          legenda={t(samples === 1 ? 'atletaAvaliacao.metricRecord' : 'atletaAvaliacao.metricRecords')}
          cor="text"
        />
      </Fila>
    </Cartao>
  );
}

function Metric({ valor, legenda, cor }: { valor: number | string; legenda: string; cor: Cor }) {
  return (
    <Pilha gap={2} style={{ flexGrow: 1, alignItems: 'center' }}>
      <Text letra="destaque" cor={cor}>
        {valor}
      </Text>
      <Text letra="miudo">{legenda}</Text>
    </Pilha>
  );
}

/** The history below says the same to a screen reader. */
function Barras({ valores }: { valores: number[] }) {
  const { tokens, theme } = useAspeto();
  const antiga = theme === 'dark' ? '#26382C' : tokens.line;
  return (
    <Fila aria-hidden gap={0} style={{ height: BARRA_MAXIMA, alignItems: 'flex-end' }}>
      {alturasDasBarras(valores).map((height, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is only its place in the series.
        <View key={i} style={{ flex: 1, alignItems: 'center' }}>
          <View
            testID="barra-da-avaliacao"
            style={{
              height,
              width: '85%',
              borderRadius: 4,
              backgroundColor: i === valores.length - 1 ? tokens.accent : antiga,
            }}
          />
        </View>
      ))}
    </Fila>
  );
}
