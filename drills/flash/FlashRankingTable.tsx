/*
 * Draws the ranking of one session's runs as a table, with the tie-break that applied written
 * below it. The helpers from `./ranking` decide the order, whether the settings differ and which
 * tie-break counts, while this code turns each run into six strings. A single row component draws
 * the titles and the runs alike, so the columns line up. The strings are matched to the columns by
 * position alone.
 */
import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Aviso, escreverNumero, Mensagem, Pilha, Text } from '@/ui';
import { useNomesDistintos } from '@/ui/useNomesDistintos';
import { configsDiffer, type FlashRunEntry, rankRuns, sessionTiebreak } from './ranking';
import { segundos } from './regras';

/**
 * The order must be that of `COLUNAS`. A run without a single target has a null rate and shows 0%,
 * but a null average shows a dash, since 0 would read as a perfect time. An average of 412.6
 * becomes "413".
 */
const celulasDe = ({ summary }: FlashRunEntry, lugar: number, nome: string) => [
  String(lugar),
  nome,
  `${summary.successes}/${summary.misses}`,
  `${escreverNumero(summary.successRate ?? 0)}%`,
  `${segundos(summary.totalTimeMs)}s`,
  summary.avgTimeToTargetMs === null ? '—' : String(Math.round(summary.avgTimeToTargetMs)),
];

/** The runs of one session, the best first. */
export function FlashRankingTable({ runs }: { runs: readonly FlashRunEntry[] }) {
  const { t } = useI18n();
  const nomeDe = useNomesDistintos();
  // This return has to stay below the hooks, which React needs in the same order on each render,
  // also when the first run arrives.
  if (runs.length === 0) return <Aviso texto={t('flashRankingTable.empty')} />;
  const titulo = (chave: 'athlete' | 'rate' | 'time' | 'avg') => t(`flashRankingTable.${chave}`);
  const criterio = t(sessionTiebreak(runs) === 'total-time' ? 'flashRankingTable.tbTotal' : 'flashRankingTable.tbAvg');
  // The key is the run's place in `runs`, not in the ranking. `indexOf` compares by identity, so
  // `rankRuns` must hand back the same objects: copies would all get the key -1.
  return (
    <Pilha gap={12}>
      {configsDiffer(runs) && <Mensagem centro cor="aviso" texto={t('flashRankingTable.differ')} />}
      <Pilha role="table" gap={4}>
        <Fileira
          tipo="titulos"
          celulas={['#', titulo('athlete'), '✓/✗', titulo('rate'), titulo('time'), titulo('avg')]}
        />
        {rankRuns(runs).map((run, i) => (
          <Fileira
            key={runs.indexOf(run)}
            tipo={i === 0 ? 'primeira' : 'outra'}
            celulas={celulasDe(run, i + 1, nomeDe({ id: run.atletaId, nome: run.atletaNome }))}
          />
        ))}
      </Pilha>
      <Text letra="detalhe" centro>
        {t('flashRankingTable.sortedBy', { criterio })}
      </Text>
    </Pilha>
  );
}

const COLUNAS = ['lugar', 'nome', 'contas', 'taxa', 'tempo', 'media'] as const;

function Fileira({ tipo, celulas }: { tipo: 'titulos' | 'primeira' | 'outra'; celulas: readonly string[] }) {
  const { tokens } = useTheme();
  const titulos = tipo === 'titulos';
  return (
    <View
      role="row"
      collapsable={false}
      style={[
        estilos.fileira,
        titulos && [estilos.titulos, { borderBottomColor: tokens.line }],
        tipo === 'primeira' && { backgroundColor: tokens.elevated, borderColor: tokens.accent },
      ]}
    >
      {COLUNAS.map((coluna, i) => {
        // Besides choosing the look, this constant narrows `coluna` to the two names that have
        // their own entry in `estilos`; the four number columns share `numero`.
        const deQuem = coluna === 'lugar' || coluna === 'nome';
        const realce = deQuem && tipo === 'primeira';
        return (
          <Text
            key={coluna}
            role={titulos ? 'columnheader' : 'cell'}
            numberOfLines={coluna === 'nome' ? 3 : 1}
            maxFontSizeMultiplier={titulos ? 1 : 1.1}
            letra={titulos ? 'miudo' : deQuem ? 'nota' : 'detalhe'}
            cor={realce ? 'accent' : titulos ? undefined : 'text'}
            peso={realce ? 800 : 600}
            style={deQuem ? estilos[coluna] : estilos.numero}
          >
            {celulas[i]}
          </Text>
        );
      })}
    </View>
  );
}

/**
 * The transparent border keeps the rows equal in size when the first one gets its coloured border.
 * The columns ask for 20 + 85 + 4 × 52 = 313, and padding and border add 14: in a row narrower
 * than 327 the number columns shrink.
 */
const estilos = StyleSheet.create({
  fileira: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 10,
    paddingHorizontal: 6,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  titulos: { paddingVertical: 6, borderRadius: 0, borderBottomWidth: StyleSheet.hairlineWidth },
  lugar: { width: 20 },
  // On a narrow phone the numbers give way, so that something of the name is left.
  nome: { flex: 1, minWidth: 85 },
  numero: { width: 52, flexShrink: 1, textAlign: 'right' },
});
