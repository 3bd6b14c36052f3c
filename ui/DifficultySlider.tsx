import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewStyle } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Fila } from './arrumacao';
import { useAspeto } from './aspeto';
import { fracaoDoValor, valorNoCursor, valorVizinho } from './cursor';
import { Text } from './Text';

interface Props {
  /** Null draws the scale without a knob. */
  value: number | null;
  /** On every move of the finger, also when the value stays. */
  onChange: (valor: number) => void;
  min?: number;
  max?: number;
  passo?: number;
  /** The text in the knob. */
  formata?: (valor: number) => string;
  /** The texts at the two ends, in place of "easy" and "hard". */
  extremos?: readonly [string, string];
  /** What it sets, for the screen reader, when that isn't a difficulty. */
  label?: string;
  /** A dot on each step, and no texts: the caller shows the value. */
  degraus?: boolean;
}

const BOTAO = 22;
const PONTO = 4;
const SENTIDO: Record<string, number> = { increment: 1, ArrowRight: 1, decrement: -1, ArrowLeft: -1 };
const ACOES = [{ name: 'increment' }, { name: 'decrement' }];

/** A slider in steps. It holds no value of its own. */
export function DifficultySlider(props: Props) {
  const { value, onChange, min = 1, max = 10, passo = 1, formata, extremos, label, degraus } = props;
  const { t } = useI18n();
  const { tokens, cores, theme } = useAspeto();
  const pista = useRef<View>(null);
  const lugar = useRef({ esquerda: 0, largura: 0 });
  const [largura, setLargura] = useState(BOTAO);
  const escala = { min, max, passo };

  const medir = () =>
    pista.current?.measureInWindow((esquerda, _topo, largura) => {
      lugar.current = { esquerda, largura };
    });
  const seguir = ({ nativeEvent }: GestureResponderEvent) => {
    const { esquerda, largura } = lugar.current;
    // A finger on a dot must choose that dot, and the dots keep half a knob from the ends.
    const margem = degraus ? BOTAO / 2 : 0;
    if (largura > 0) onChange(valorNoCursor(nativeEvent.pageX, esquerda + margem, largura - 2 * margem, escala));
  };
  const andar = (nome: string) => {
    const sentido = SENTIDO[nome];
    if (sentido) onChange(valorVizinho(value, sentido, escala));
  };

  const centroDe = (valor: number) => BOTAO / 2 + fracaoDoValor(valor, escala) * (largura - BOTAO);
  const centro = centroDe(value ?? min);
  const pontos = Array.from({ length: degraus ? (max - min) / passo + 1 : 0 }, (_, i) => min + i * passo);
  const rotulo = value === null ? undefined : (formata?.(value) ?? String(value));
  const pontas = extremos ?? [`${min} · ${t('difficultySlider.easy')}`, `${t('difficultySlider.hard')} · ${max}`];
  return (
    <View>
      <View
        ref={pista}
        accessible
        role="slider"
        tabIndex={0}
        aria-label={label ?? t('difficultySlider.label')}
        aria-valuemin={min}
        aria-valuemax={max}
        aria-valuenow={value ?? min}
        aria-valuetext={rotulo ?? '—'}
        accessibilityActions={ACOES}
        onAccessibilityAction={({ nativeEvent }) => andar(nativeEvent.actionName)}
        {...(process.env.EXPO_OS === 'web' && { onKeyDown: ({ key }: { key: string }) => andar(key) })}
        onLayout={({ nativeEvent }) => {
          setLargura(Math.max(BOTAO, nativeEvent.layout.width));
          medir();
        }}
        onStartShouldSetResponder={() => true}
        onMoveShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        onResponderGrant={(toque) => {
          medir();
          seguir(toque);
          // On Android this keeps a scrolling view from taking the finger.
          return true;
        }}
        onResponderMove={seguir}
        style={[estilos.pista, { touchAction: 'none', userSelect: 'none' } as ViewStyle]}
      >
        <View style={[estilos.calha, { backgroundColor: theme === 'light' ? tokens.line : cores.borda }]}>
          {value !== null && <View style={[estilos.calha, { width: centro, backgroundColor: tokens.accent }]} />}
        </View>
        {pontos.map((valor) => (
          <View
            key={valor}
            style={[
              estilos.ponto,
              {
                left: centroDe(valor) - PONTO / 2,
                backgroundColor: valor < (value ?? min) ? tokens.onAccent : tokens.textMuted,
              },
            ]}
          />
        ))}
        {value !== null && (
          <View style={[estilos.botao, { left: centro - BOTAO / 2, backgroundColor: tokens.accent }]}>
            <Text letra="miudo" peso={800} cor="onAccent" centro allowFontScaling={false} style={{ width: 2 * BOTAO }}>
              {degraus ? null : rotulo}
            </Text>
          </View>
        )}
      </View>
      {!degraus && (
        <Fila entre>
          <Text letra="detalhe">{pontas[0]}</Text>
          <Text letra="detalhe">{pontas[1]}</Text>
        </Fila>
      )}
    </View>
  );
}

const estilos = StyleSheet.create({
  // The track is 28 high; the finger also gets 8 above it and the 8 that part it from the texts.
  pista: { height: 44, marginTop: -8, justifyContent: 'center', cursor: 'pointer' },
  calha: { height: 8, borderRadius: 4, pointerEvents: 'none' },
  ponto: { position: 'absolute', width: PONTO, height: PONTO, borderRadius: PONTO / 2, pointerEvents: 'none' },
  botao: {
    position: 'absolute',
    width: BOTAO,
    height: BOTAO,
    borderRadius: BOTAO / 2,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 1px 4px rgba(0,0,0,0.3)',
    pointerEvents: 'none',
  },
});
