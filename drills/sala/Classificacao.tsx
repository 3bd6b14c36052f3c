/*
 * Draws the live standings of a room in a card, one row for each participant. The rows arrive
 * already ordered and tallied, in the shape that `GroupStatsAccumulator` gives, and this code only
 * numbers and formats them. While there are none, a short note stands in their place.
 */
import { ScrollView } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Cartao, escreverNumero, Fila, Text } from '@/ui';
import type { ParticipantStats } from './GroupStatsAccumulator';

interface Props {
  linhas: readonly ParticipantStats[];
  /**
   * The reader's own participant id, whose row gets the accent colour and the word for "you". With
   * null no row is marked.
   */
  eu: number | null;
  /** A fixed height for the rows, so that what stands above them doesn't move when one comes. */
  altura?: number;
}

/**
 * Rows are numbered by their place in `linhas`, so the caller must sort them first. Their ids
 * serve as keys and must not repeat.
 */
export function Classificacao({ linhas, eu, altura }: Props) {
  const { t } = useI18n();
  const titulo = t('drillSalaReacao.classificacaoAoVivo');
  // Without `altura` the height follows the rows, and `flexGrow: 0` keeps the scroll view from
  // stretching. A participant with no correct reaction has a null best time, shown as a dash
  // rather than as 0 ms.
  return (
    <Cartao title={titulo} icon="trophy" gap={6} style={{ paddingVertical: 12 }}>
      <ScrollView tabIndex={0} style={{ height: altura, flexGrow: 0 }}>
        {linhas.length === 0 && <Text letra="nota">{t('drillSalaReacao.semReacoes')}</Text>}
        {linhas.map(({ participantId: id, bestReactionMs, accuracyPct }, i) => (
          <Fila key={id} testID="lugar" style={{ minHeight: 28 }}>
            <Text letra="forte" cor="textMuted" style={{ minWidth: 16 }}>
              {i + 1}
            </Text>
            <Text
              letra="forte"
              cor={id === eu ? 'accent' : 'text'}
              numberOfLines={1}
              ellipsizeMode="middle"
              style={{ flex: 1 }}
            >
              {id === eu ? t('drillSalaReacao.tu') : t('drillSalaReacao.participante', { id })}
            </Text>
            <Text letra="forte" peso={800}>
              {bestReactionMs === null ? '—' : `${bestReactionMs} ms`}
            </Text>
            <Text
              letra="detalhe"
              style={{ minWidth: 34, textAlign: 'right' }}
            >{`${escreverNumero(accuracyPct)}%`}</Text>
          </Fila>
        ))}
      </ScrollView>
    </Cartao>
  );
}
