import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Ponto } from '@/platform/camara.tipos';
import { mostrarEm } from '@/platform/mostrarEm';
import { colors } from '@/ui/colors';
import type { PoseChannel, PosePoint } from '../camara/PoseChannel';
import { confiavel, leftPoint, rightPoint, type Track } from '../camara/pontos';
import { suavizar } from './suavizar';

const MARCA = 28;
const PONTO = 8;
const PONTOS_MS = 80;
const FORA = { x: -MARCA, y: -MARCA };
const LADOS = { esquerda: leftPoint, direita: rightPoint };

interface Vista {
  channel: PoseChannel;
  width: number;
  height: number;
}

/** A marker on each hand and, with `debug`, a dot on every trusted landmark. */
export function PoseMarkerLayer({ debug = false, track, ...vista }: Vista & { debug?: boolean; track: Track }) {
  return (
    <View style={[StyleSheet.absoluteFill, estilos.camada]}>
      {debug && <Pontos {...vista} />}
      <Marca {...vista} track={track} lado="esquerda" />
      <Marca {...vista} track={track} lado="direita" />
    </View>
  );
}

/** The marker of one hand, moved inside each push without a render. */
function Marca({ channel, width, height, track, lado }: Vista & { track: Track; lado: keyof typeof LADOS }) {
  const disco = useRef<View>(null);
  const suave = useRef<Ponto>(undefined);
  useEffect(
    () =>
      channel.subscribe(() => {
        const ponto = suavizar(suave.current, channel.frame && LADOS[lado](channel.frame, track));
        suave.current = ponto;
        if (!disco.current) return;
        if (ponto) mostrarEm(disco.current, { x: ponto.x * width, y: ponto.y * height }, 0.9);
        else mostrarEm(disco.current, FORA, 0);
      }),
    [channel, width, height, track, lado],
  );
  return <View ref={disco} collapsable={false} testID={`marca-${lado}`} style={estilos.marca} />;
}

function Pontos({ channel, width, height }: Vista) {
  const [pontos, setPontos] = useState<readonly PosePoint[]>([]);
  useEffect(() => {
    let ultimo = Number.NEGATIVE_INFINITY;
    return channel.subscribe(() => {
      if (performance.now() - ultimo < PONTOS_MS) return;
      ultimo = performance.now();
      setPontos(channel.allPoints.filter(confiavel));
    });
  }, [channel]);
  return pontos.map(({ x, y }, i) => (
    <View
      // biome-ignore lint/suspicious/noArrayIndexKey: the dots are all alike.
      key={i}
      testID="keypoint"
      style={[estilos.ponto, { left: x * width - PONTO / 2, top: y * height - PONTO / 2 }]}
    />
  ));
}

const disco = (lado: number) => ({ position: 'absolute', width: lado, height: lado, borderRadius: lado / 2 }) as const;

const estilos = StyleSheet.create({
  camada: { zIndex: 1, overflow: 'hidden', pointerEvents: 'none' },
  marca: {
    ...disco(MARCA),
    left: -MARCA / 2,
    top: -MARCA / 2,
    opacity: 0,
    transform: [{ translateX: FORA.x }, { translateY: FORA.y }],
    backgroundColor: colors.marker,
  },
  ponto: { ...disco(PONTO), opacity: 0.85, backgroundColor: colors.accent },
});
