import { useWindowDimensions, View } from 'react-native';
import type { AssessmentProgress, ProgressoDoAtleta } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, type Cor, escreverNumero, Fila, Pilha, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { larguraDoTexto } from '@/ui/larguraDoTexto';
import { Banda } from './Banda';
import { alturasDasBarras, tendLabel } from './regras';

/** Where an athlete stands on a protocol, and the way there; `history` comes oldest first. */
export function Resumo({ protocol, progress, history }: ProgressoDoAtleta) {
  const { t } = useI18n();
  return (
    <>
      {progress ? <Progresso {...progress} /> : <Text letra="nota">{t('atletaAvaliacao.noRecordsYet')}</Text>}
      {history.length > 1 && (
        <Pilha gap={4}>
          <Barras valores={history.map(({ value }) => value)} />
          {protocol?.direction === 'lower_better' && (
            <Text letra="detalhe" centro>
              {t('atletaAvaliacao.menosEMelhor')}
            </Text>
          )}
        </Pilha>
      )}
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
        {escreverNumero(valor)}
      </Text>
      <Text letra="miudo">{legenda}</Text>
    </Pilha>
  );
}

/** One bar for each result. Screen readers skip them: the history below says the same. */
function Barras({ valores }: { valores: number[] }) {
  const { tokens, theme, letra } = useAspeto();
  const { width } = useWindowDimensions();
  const antiga = theme === 'dark' ? '#26382C' : tokens.line;
  const ultima = valores.length - 1;
  const escritos = valores.map(escreverNumero);
  const maisLargo = Math.max(...escritos.map((valor) => larguraDoTexto(`${valor} `, 11 * letra)));
  // Whether each bar has room for its figure. Of a longer series only the first and the last show theirs.
  const cabem = maisLargo * valores.length < Math.min(width, 480) - 32;
  return (
    <Fila aria-hidden gap={0} style={{ alignItems: 'flex-end' }}>
      {alturasDasBarras(valores).map((height, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is only its place in the series.
        <View key={i} style={{ flex: 1, alignItems: 'center', gap: 4 }}>
          <View
            testID="barra-da-avaliacao"
            style={{
              height,
              width: '85%',
              borderRadius: 4,
              backgroundColor: i === ultima ? tokens.accent : antiga,
            }}
          />
          <Text letra="miudo" centro cor={i === ultima ? 'text' : undefined} style={{ width: maisLargo }}>
            {cabem || i === 0 || i === ultima ? escritos[i] : ' '}
          </Text>
        </View>
      ))}
    </Fila>
  );
}
