import { View } from 'react-native';
import Svg, { Circle, Line, Polyline } from 'react-native-svg';
import { useI18n } from '@/shell/i18n';
import { Fila, Pilha } from './arrumacao';
import { useAspeto } from './aspeto';
import { alturaDe, curva, LARGURA } from './curva';
import { diaMesAno } from './datas';
import { escreverNumero } from './numero';
import { Text } from './Text';

interface Props {
  /** In the order to draw. */
  values: readonly number[];
  /** The day or moment of each value, where they are known. */
  dias?: readonly string[];
  /** A value with its unit. */
  escrever: (valor: number) => string;
  /** What a screen reader says of a value that means nothing by itself. */
  dizer?: (valor: number) => string;
  /** The curve, the grid and the text without a curve; the theme's colours unless given. */
  accent?: string;
  line?: string;
  muted?: string;
  height?: number;
  emptyLabel?: string;
}

/** How a measure went over time, from its first value to its last, which are written below. */
export function EvolucaoChart(props: Props) {
  const { values, dias, escrever, dizer = escreverNumero, height = 120, emptyLabel, ...cores } = props;
  const { t } = useI18n();
  const { tokens, corDoTexto } = useAspeto();
  const accent = cores.accent ?? tokens.accent;
  const line = cores.line ?? tokens.line;
  const muted = cores.muted ?? corDoTexto('textMuted');
  if (values.length < 2) {
    const vazio = emptyLabel ?? t(values.length === 1 ? 'evolucaoChart.onePoint' : 'evolucaoChart.noData');
    return (
      <View style={{ height, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 }}>
        <Text style={{ fontSize: 12.5, textAlign: 'center', color: muted }}>{vazio}</Text>
      </View>
    );
  }
  const pontos = curva(values, height);
  const [primeiro = 0] = values;
  const ultimo = values.at(-1) ?? 0;
  const legenda = (valor: number, dia?: string) => (dia ? `${escrever(valor)}\n${diaMesAno(dia)}` : escrever(valor));
  return (
    <Pilha gap={4}>
      <View accessible role="img" aria-label={values.map((valor) => dizer(valor)).join(', ')}>
        <Svg width="100%" height={height} viewBox={`0 0 ${LARGURA} ${height}`} aria-hidden>
          {[0.25, 0.5, 0.75].map((f) => (
            <Line key={f} x1={0} x2={LARGURA} y1={alturaDe(f, height)} y2={alturaDe(f, height)} stroke={line} />
          ))}
          <Polyline
            points={pontos.map(({ x, y }) => `${x.toFixed(1)},${y.toFixed(1)}`).join(' ')}
            fill="none"
            stroke={accent}
            strokeWidth={2.5}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
          {pontos.map(({ x, y }, i) => (
            <Circle key={x} cx={x} cy={y} r={i === pontos.length - 1 ? 4 : 3} fill={accent} />
          ))}
        </Svg>
      </View>
      <Fila entre style={{ alignItems: 'flex-start' }}>
        <Text letra="detalhe" style={{ flexShrink: 1 }}>
          {legenda(primeiro, dias?.[0])}
        </Text>
        <Text letra="detalhe" style={{ flexShrink: 1, textAlign: 'right' }}>
          {legenda(ultimo, dias?.at(-1))}
        </Text>
      </Fila>
    </Pilha>
  );
}
