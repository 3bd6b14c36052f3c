/*
 * Plays a drawing's steps on a clock driven by animation frames. `indice` is the step shown,
 * `parte` the share of the slide to the next one, and `modo` says whether nothing moves, one slide
 * runs, or the steps play in a loop. The buttons change these states; the effect reacts to `modo`
 * and `indice` and moves the other two on, while the render blends the two steps.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useTheme } from '@/shell/tema';
import { Icon, type IconName } from '@/ui';
import { Toque } from '@/ui/Toque';
import type { Diagrama } from '../diagrama/diagrama';
import { entrePassos } from '../diagrama/movimento';
import { VistaDoDesenho } from './VistaDoDesenho';

/** Milliseconds for reading a step, and for sliding to the next. */
const PARA_LER = 1200;
const A_DESLIZAR = 1000;

/**
 * Eases the slide in and out: 0, 0.5 and 1 stay as they are, while a quarter of the time covers
 * about 0.16 of the way.
 */
const suave = (t: number) => t * t * (3 - 2 * t);

/** The steps of a drawing: one after the other by themselves, or at the person's pace. */
export function LeitorDeDesenho({ diagrama }: { diagrama: Diagrama }) {
  const { steps } = diagrama;
  const { tokens } = useTheme();
  const [indice, setIndice] = useState(0);
  const [parte, setParte] = useState(0);
  const [modo, setModo] = useState<'parado' | 'umPasso' | 'tocar'>('parado');
  // An index past the end gives an empty step instead of an error.
  const passo = steps[indice] ?? [];
  const seguinte = steps[indice + 1];
  const temSeguinte = !!seguinte;

  // Each step restarts this effect, because `indice` is a dependency. `parte` must stay out of the
  // list, or every frame would start the clock again.
  useEffect(() => {
    if (modo === 'parado') return;
    // While playing, the start lies 1200 ms ahead, so `t` is negative during the reading time; a
    // single step slides at once.
    const inicio = performance.now() + (modo === 'tocar' ? PARA_LER : 0);
    let pedido = requestAnimationFrame(function avancar(agora) {
      const t = (agora - inicio) / A_DESLIZAR;
      // The last step has nothing to slide to, so it ends as soon as its reading time is over and
      // playback returns to the first.
      if (t >= 1 || (t >= 0 && !temSeguinte)) {
        setParte(0);
        setIndice(temSeguinte ? indice + 1 : 0);
        if (modo === 'umPasso') setModo('parado');
        return;
      }
      // Holds the pieces still during the reading time, when `t` runs from -1.2 up to 0.
      setParte(Math.max(0, t));
      pedido = requestAnimationFrame(avancar);
    });
    // `pedido` is renewed in each frame, so this cancels the one still waiting, not the first.
    return () => cancelAnimationFrame(pedido);
  }, [modo, indice, temSeguinte]);

  // Stops all movement before it jumps. Called with the current index it works as a pause that
  // puts the pieces back at the start of their step.
  const irPara = (novo: number) => {
    setModo('parado');
    setParte(0);
    setIndice(novo);
  };
  const aTocar = modo === 'tocar';

  // `agora` is left out while `parte` is 0, so a resting step is drawn from its own data. Pressing
  // "next" during a slide skips the rest of it; otherwise it starts one.
  return (
    <View style={{ gap: 12 }}>
      <VistaDoDesenho
        diagrama={diagrama}
        passo={passo}
        agora={seguinte && parte > 0 ? entrePassos(passo, seguinte, suave(parte)) : undefined}
      />
      {steps.length > 1 && (
        <View style={estilos.comandos}>
          <Toque
            aria-label={aTocar ? 'Parar' : 'Reproduzir os passos'}
            onPress={() => (aTocar ? irPara(indice) : setModo('tocar'))}
            style={[estilos.botao, { backgroundColor: tokens.accent }]}
          >
            {aTocar ? <Pausa cor={tokens.onAccent} /> : <Icon name="player-play" size={20} color={tokens.onAccent} />}
          </Toque>
          <View style={estilos.pontos}>
            {[...steps.keys()].map((i) => (
              <Toque
                key={i}
                aria-label={`Passo ${i + 1}`}
                {...{ [process.env.EXPO_OS === 'web' ? 'aria-pressed' : 'aria-selected']: i === indice }}
                folga={{ x: 10, y: 18 }}
                onPress={() => irPara(i)}
                style={[estilos.ponto, { backgroundColor: i === indice ? tokens.accent : tokens.textMuted }]}
              />
            ))}
          </View>
          <Vizinho
            nome="Passo anterior"
            icone="chevron-left"
            disabled={indice === 0}
            onPress={() => irPara(indice - 1)}
          />
          <Vizinho
            nome="Passo seguinte"
            icone="chevron-right"
            disabled={!seguinte}
            onPress={() => (parte > 0 ? irPara(indice + 1) : setModo('umPasso'))}
          />
        </View>
      )}
    </View>
  );
}

interface PropsDoVizinho {
  nome: string;
  icone: IconName;
  disabled: boolean;
  onPress: () => void;
}

/**
 * Its `disabled` at either end is what keeps `irPara` from leaving the range of steps.
 */
function Vizinho({ nome, icone, disabled, onPress }: PropsDoVizinho) {
  const { tokens } = useTheme();
  const cores = { backgroundColor: tokens.surface, borderColor: tokens.line };
  return (
    <Toque
      aria-label={nome}
      disabled={disabled}
      onPress={onPress}
      style={[estilos.botao, estilos.vizinho, cores, disabled && { opacity: 0.4 }]}
    >
      <Icon name={icone} size={20} color={tokens.text} />
    </Toque>
  );
}

/**
 * Has the same size as the play icon that it replaces, so the button's content does not jump.
 */
const Pausa = ({ cor }: { cor: string }) => (
  <Svg width={20} height={20} viewBox="0 0 24 24">
    <Path d="M8 5v14M16 5v14" stroke={cor} strokeWidth={4} strokeLinecap="round" />
  </Svg>
);

const estilos = StyleSheet.create({
  comandos: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  botao: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  vizinho: { borderWidth: StyleSheet.hairlineWidth },
  pontos: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 18 },
  ponto: { width: 9, height: 9, borderRadius: 5 },
});
