import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Mensagem, Text } from '@/ui';
import type { PoseChannel } from '../camara/PoseChannel';
import { PLACA } from './Frente';

const MEDIR_MS = 500;

interface Props {
  channel: PoseChannel;
  pontos: number;
  /** What is played, and by whom. Without it the line is the compact one of a run. */
  meta?: string;
  segundos?: number | null;
}

/** The points, the clock and how the camera is doing. */
export function LinhaDeEstado({ channel, pontos, meta, segundos }: Props) {
  // During a run a backing would hide the targets in the corners.
  const placa = !!meta && PLACA;
  return (
    <View style={estilos.linha}>
      <View style={[placa, estilos.esquerda]}>
        <Text testID="pontos" letra="figura" style={[estilos.sombra, { fontSize: meta ? 36 : 26 }]}>
          {pontos}
        </Text>
        {!!meta && (
          <Text letra="detalhe" cor="text" numberOfLines={2}>
            {meta}
          </Text>
        )}
      </View>
      <View style={[placa, estilos.direita]}>
        {!!segundos && (
          <Text
            role="timer"
            letra="figura"
            cor="accent"
            style={[estilos.sombra, { fontSize: 26 }]}
          >{`${segundos}s`}</Text>
        )}
        <Camara channel={channel} compacta={!meta} />
      </View>
    </View>
  );
}

const ler = ({ metrics, status }: PoseChannel) => ({
  hz: metrics.hz,
  ms: Math.round(metrics.inferenceMs),
  erro: status.error,
  recusada: !!status.refused,
});

/** Writes the rate of pushes into the channel twice a second. Gives what stops it. */
function medirCadencia(channel: PoseChannel, aoMedir: () => void): () => void {
  let antes = { frames: channel.frameCount, em: performance.now() };
  const relogio = setInterval(() => {
    const agora = { frames: channel.frameCount, em: performance.now() };
    const segundos = (agora.em - antes.em) / 1000;
    channel.metrics.hz = segundos > 0 ? Math.round((agora.frames - antes.frames) / segundos) : 0;
    antes = agora;
    aoMedir();
  }, MEDIR_MS);
  return () => clearInterval(relogio);
}

function Camara({ channel, compacta }: { channel: PoseChannel; compacta: boolean }) {
  const { t } = useI18n();
  const [{ hz, ms, erro, recusada }, mostrar] = useState(() => ler(channel));
  useEffect(() => medirCadencia(channel, () => mostrar(ler(channel))), [channel]);
  return (
    <>
      {/* Larger letters here would leave no room for the athlete's name. */}
      <Text
        letra="miudo"
        cor="text"
        maxFontSizeMultiplier={1}
        style={estilos.sombra}
      >{`${t('drillPoseSpike.camara')} · ${hz} fps${compacta ? '' : ` · ${ms} ms`}`}</Text>
      {!compacta && recusada && (
        <Mensagem
          texto={t('cameraDiagnostico.semPermissao')}
          letra="detalhe"
          peso={600}
          cor="aviso"
          style={{ textAlign: 'right' }}
        />
      )}
      {!compacta && !!erro && (
        <Text letra="miudo" cor="danger" numberOfLines={4} style={{ textAlign: 'right' }}>
          {t('drillPoseSpike.erroPrefix', { erro })}
        </Text>
      )}
    </>
  );
}

const estilos = StyleSheet.create({
  linha: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    gap: 8,
    padding: 10,
    pointerEvents: 'none',
  },
  sombra: { textShadowColor: '#000000', textShadowRadius: 4, textShadowOffset: { width: 0, height: 1 } },
  // With the phone on its side, a long name would reach over the athlete's head in the picture.
  esquerda: { flexShrink: 1, maxWidth: 240 },
  direita: { maxWidth: '56%', alignItems: 'flex-end' },
});
