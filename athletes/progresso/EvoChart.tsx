import { useId } from 'react';
import { View } from 'react-native';
import Svg, { Defs, Line, LinearGradient, Path, Rect, Stop, Text as TextoDoDesenho } from 'react-native-svg';
import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { familiaDoPeso } from '@/ui/fontes';
import type { PontoDaEvolucao } from '../estatisticas';
import type { JanelaIndices } from './crescimento';
import { COR_DO_ESTIRAO } from './regras';
import { CAIXA, tracar } from './tracar';

const { largura, altura, topo, base } = CAIXA;
const MEIO = (topo + base) / 2;
const DENTRO_DO_PONTO = '#0B120D';

interface Props {
  pontos: readonly PontoDaEvolucao[];
  /** Every point with this score stands out. */
  best: number;
  /** The points that fell inside a growth spurt. */
  banda: JanelaIndices | null;
}

/** A drill's scores in their order. A screen reader skips it: the list below says the same. */
export function EvoChart({ pontos, best, banda }: Props) {
  const { t } = useI18n();
  const { tokens, corDoTexto } = useAspeto();
  const sombra = useId();
  if (pontos.length < 2) {
    return (
      <View style={{ height: 90, justifyContent: 'center' }}>
        <Text letra="detalhe" centro>
          {t(pontos.length === 1 ? 'drillEvolucao.soUmRegisto' : 'drillEvolucao.semRegistosPeriodo')}
        </Text>
      </View>
    );
  }
  const { accent, line } = tokens;
  const valores = pontos.map(({ valor }) => valor);
  const { curva, area, melhores, outros, zona } = tracar(valores, best, banda);
  return (
    <View aria-hidden testID="curva-do-drill">
      <Svg width="100%" height={altura} viewBox={`0 0 ${largura} ${altura}`}>
        <Defs>
          <LinearGradient id={sombra} x1={0} y1={0} x2={0} y2={1}>
            <Stop offset={0} stopColor={accent} stopOpacity={0.22} />
            <Stop offset={1} stopColor={accent} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        {zona && (
          <>
            <Rect
              x={zona.x}
              y={topo}
              width={zona.largura}
              height={base - topo}
              rx={3}
              fill={COR_DO_ESTIRAO}
              opacity={0.08}
            />
            <TextoDoDesenho
              x={zona.x + zona.largura / 2}
              y={102}
              textAnchor="middle"
              fontSize={7}
              fontFamily={familiaDoPeso()}
              fill={corDoTexto(COR_DO_ESTIRAO)}
              opacity={0.85}
            >
              {t('drillEvolucao.crescimento')}
            </TextoDoDesenho>
          </>
        )}
        <Line x1={0} x2={largura} y1={base} y2={base} stroke={line} />
        <Line x1={0} x2={largura} y1={MEIO} y2={MEIO} stroke={line} strokeDasharray="3 4" />
        <Path d={area} fill={`url(#${sombra})`} />
        <Path d={curva} fill="none" stroke={accent} strokeWidth={2.2} strokeLinecap="round" strokeLinejoin="round" />
        {!!outros && <Path d={outros} fill={DENTRO_DO_PONTO} stroke={accent} strokeWidth={1.6} />}
        <Path d={melhores} fill={accent} stroke={accent} strokeWidth={1.6} />
      </Svg>
    </View>
  );
}
