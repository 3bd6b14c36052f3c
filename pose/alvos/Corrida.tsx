/*
 * Plays one run over the camera picture. `correrAlvos` builds the motor that holds the rules and
 * the score; camera frames go into it as points, and its state comes back through `useMotor` to be
 * drawn as zones, targets, points and clock. The countdown phase shows a large number, and after
 * it the Stop control takes its place. Stop calls the motor's own `terminar`, and the final score
 * leaves through `aoTerminar`.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useMotor } from '@/drills';
import { useI18n } from '@/shell/i18n';
import { Text, Toque } from '@/ui';
import { colors } from '@/ui/colors';
import { comAlfa } from '@/ui/cor';
import type { PoseChannel } from '../camara/PoseChannel';
import { confidentPoints } from '../camara/pontos';
import { correrAlvos, type EstadoDosAlvos, type Marcador, type MotorDosAlvos, type Prova } from './correrAlvos';
import { Frente } from './Frente';
import { LinhaDeEstado } from './LinhaDeEstado';
import { playGo, playHitGreen, playHitRed, playTick } from './sons';
import type { Definicoes } from './useDefinicoes';
import { ZoneOverlay } from './ZoneOverlay';

/**
 * The motor asks for a sound by these keys, so they must match the names that `correrAlvos`
 * passes. With `som` off the lookup is skipped and the run goes on silently.
 */
const SONS = { tick: playTick, go: playGo, green: playHitGreen, red: playHitRed };
const CONTROLOS_MS = 3000;

interface Props {
  channel: PoseChannel;
  vista: { width: number; height: number };
  prova: Prova;
  definicoes: Definicoes;
  aoTerminar: (marcador: Marcador) => void;
}

/** Countdown and run. Taken off the screen before its end, it leaves no result. */
export function Corrida({ channel, vista, prova, definicoes, aoTerminar }: Props) {
  const { som, trackPoint, darkZones } = definicoes;
  const [motor, { fase, numero, zones, targets, pontos, segundos }] = useMotor<EstadoDosAlvos, MotorDosAlvos>(
    (ambiente) => correrAlvos(prova, (nome) => som && SONS[nome](), ambiente),
    aoTerminar,
  );
  // The channel only signals that something came; the frame is read from it at that moment, and
  // nothing is passed on while there is none. What `subscribe` returns becomes the effect's
  // cleanup, so another `trackPoint` replaces the subscription instead of feeding the motor twice.
  useEffect(
    () => channel.subscribe(() => channel.frame && motor.ver(confidentPoints(channel.frame, trackPoint))),
    [channel, motor, trackPoint],
  );
  // Runs on mount too, with the level that the motor already got through `prova`; later it passes
  // on a change of level.
  useEffect(() => motor.mudarNivel(prova.nivel), [motor, prova.nivel]);

  return (
    <>
      <ZoneOverlay {...vista} zones={zones} targets={targets} dark={darkZones} />
      <Frente>
        <LinhaDeEstado channel={channel} pontos={pontos} segundos={segundos} />
      </Frente>
      {fase === 'countdown' ? <Contagem numero={numero} /> : <Controlos aoParar={motor.terminar} />}
    </>
  );
}

/**
 * Zero counts as the end: 3, 2 and 1 are written as numbers, and 0 turns into a green-for-go "GO"
 * in the success colour. Font scaling is off, so large system letters don't enlarge a size of 160
 * any further.
 */
function Contagem({ numero }: { numero: number }) {
  return (
    <View style={[StyleSheet.absoluteFill, estilos.contagem]}>
      <Text
        aria-live="assertive"
        letra="figura"
        cor={numero ? 'text' : 'success'}
        allowFontScaling={false}
        style={{ fontSize: 160 }}
      >
        {numero || 'GO'}
      </Text>
    </View>
  );
}

/** The Stop bar would hide the lowest targets, so it shows only for a moment: at the start, and after a tap. */
function Controlos({ aoParar }: { aoParar: () => void }) {
  const { t } = useI18n();
  const { bottom } = useSafeAreaInsets();
  const [visiveis, mostrar] = useState(true);
  // Each showing gets its own 3000 ms. Hidden by a tap at 1000 and shown again at 2000, the bar
  // goes at 5000: the cleanup has cancelled the first timer, which would have hidden it at 3000.
  useEffect(() => {
    if (!visiveis) return;
    const espera = setTimeout(() => mostrar(false), CONTROLOS_MS);
    return () => clearTimeout(espera);
  }, [visiveis]);

  // The touch area fills the screen and comes before the bar, so the bar lies on top and gets its
  // own presses. The layer's `zIndex` of 3 puts both above `Frente`, which has 2.
  return (
    <View style={[StyleSheet.absoluteFill, { zIndex: 3 }]}>
      <Toque aria-label={t('drillPoseSpike.controlos')} onPress={() => mostrar(!visiveis)} style={{ flex: 1 }} />
      {visiveis && (
        <Toque onPress={aoParar} style={[estilos.parar, { bottom: bottom + 14 }]}>
          <Text letra="destaque" centro>
            {t('drillPoseSpike.parar')}
          </Text>
        </Toque>
      )}
    </View>
  );
}

const estilos = StyleSheet.create({
  contagem: { zIndex: 3, alignItems: 'center', justifyContent: 'center', backgroundColor: comAlfa(colors.bg, 0.4) },
  parar: {
    position: 'absolute',
    alignSelf: 'center',
    width: '90%',
    maxWidth: 480,
    minHeight: 54,
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: colors.noGo,
  },
});
