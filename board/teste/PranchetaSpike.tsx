/*
 * A trial screen with three panels, each asking the person at the phone to judge one drawing or
 * touch feature. The first two put a control beside the feature, so that a failure of the feature
 * can be told from a failure to draw at all. The third needs to know whether the page scrolled, so
 * this screen has its own `ScrollView` and hands its position down in a ref.
 */
import { useId, useRef } from 'react';
import { ScrollView } from 'react-native';
import Svg, { Defs, Line, Marker, Path, Pattern, Polygon, Rect } from 'react-native-svg';
import { BackHeader, Cartao, Pilha, Screen, Text } from '@/ui';
import { PainelDosDedos } from './PainelDosDedos';

/** Shows on this very phone whether what the board relies on works: patterns, arrow heads and two fingers. */
export function PranchetaSpike() {
  // A ref rather than a state: scrolling then renders nothing anew, and the panel can read the
  // current offset in the middle of a gesture.
  const rolagem = useRef(0);
  return (
    <Screen scroll={false}>
      <ScrollView
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          rolagem.current = nativeEvent.contentOffset.y;
        }}
      >
        <BackHeader title="Spike da prancheta" />
        <Pilha gap={12}>
          <Text letra="nota">
            Três perguntas. Cada painel traz o controlo ao lado do teste — se os dois falharem, o ecrã não desenhou; se
            só um falhar, é a funcionalidade.
          </Text>
          <PainelDoPadrao />
          <PainelDaSeta />
          <PainelDosDedos rolagem={rolagem} />
          <Text letra="nota">
            Se as três derem bem, o custo do porte é trabalho conhecido. Se alguma falhar, diz qual — há recuo desenhado
            para a ponta de seta, e as outras duas mudam o desenho.
          </Text>
        </Pilha>
      </ScrollView>
    </Screen>
  );
}

/**
 * The left half is filled through the pattern, the right half with a plain colour. The tile is 30
 * wide in the drawing's own units, half of it darker, so the stripes are 15 wide.
 */
function PainelDoPadrao() {
  // An id made per instance keeps the reference from hitting another drawing's pattern.
  const riscas = `riscas${useId()}`;
  return (
    <Cartao title="1 · Padrão do relvado">
      <Svg width="100%" height={120} viewBox="0 0 300 120">
        <Defs>
          <Pattern id={riscas} width={30} height={120} patternUnits="userSpaceOnUse">
            <Rect width={30} height={120} fill="#14442B" />
            <Rect x={15} width={15} height={120} fill="#113A25" />
          </Pattern>
        </Defs>
        <Rect width={145} height={120} fill={`url(#${riscas})`} />
        <Rect x={155} width={145} height={120} fill="#14442B" />
      </Svg>
      <Text letra="detalhe">{'esquerda = padrão (riscas)   ·   direita = cor lisa (controlo)'}</Text>
      <Text letra="forte">RESPOSTA 1: vês riscas à esquerda?</Text>
    </Cartao>
  );
}

/**
 * The two barbs lie 14 behind the tip at (270, 85), turned 0.42 radians to either side: both at x
 * 257.22, with y 90.71 and 79.29. These are the default length and the angle of `pontaDeSeta`,
 * copied as numbers.
 */
const FARPAS = [-0.42, 0.42].map((a) => `${270 - 14 * Math.cos(a)},${85 - 14 * Math.sin(a)}`).join(' ');

/**
 * The golden line gets its head from a marker, the green one from a computed polygon. The green
 * shaft stops at 262, so its round cap ends at 263.5, hidden under the head instead of blunting
 * the tip at 270.
 */
function PainelDaSeta() {
  const pta = `pta${useId()}`;
  return (
    <Cartao title="2 · Ponta de seta">
      <Svg width="100%" height={110} viewBox="0 0 300 110">
        <Defs>
          <Marker id={pta} viewBox="0 0 10 10" refX={9} refY={5} markerWidth={5} markerHeight={5} orient="auto">
            <Path d="M0 0 L10 5 L0 10 z" fill="#E6C57C" />
          </Marker>
        </Defs>
        <Line x1={20} y1={30} x2={270} y2={30} stroke="#E6C57C" strokeWidth={3} markerEnd={`url(#${pta})`} />
        <Line x1={20} y1={85} x2={262} y2={85} stroke="#46BE71" strokeWidth={3} strokeLinecap="round" />
        <Polygon points={`270,85 ${FARPAS}`} fill="#46BE71" />
      </Svg>
      <Text letra="detalhe">{'dourada = markerEnd   ·   verde = polígono calculado (recuo)'}</Text>
      <Text letra="forte">RESPOSTA 2: a DOURADA tem ponta? (a verde tem de ter sempre)</Text>
    </Cartao>
  );
}
