/*
 * Shows the camera picture, records hip samples on request and displays the jump height worked out
 * from them. One state value drives the screen: null before the first recording, 'aGravar' while
 * one runs, the result afterwards. Setting it to 'aGravar' starts an effect that hands the pose
 * channel to gravarSalto; its callback reads the typed torso length, calls estimarImpulsao and
 * puts the estimate into that same state. The picture panel looks at the channel on its own timer,
 * so its hip notice works with or without a recording.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, type ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import {
  BackHeader,
  Campo,
  Cartao,
  escreverNumero,
  Fila,
  lerNumero,
  Mensagem,
  Pilha,
  PrimaryButton,
  Screen,
  Text,
} from '@/ui';
import { colors } from '@/ui/colors';
import { medirVista } from '../camara/PoseChannel';
import { useFrameRecente } from '../camara/useFrameRecente';
import { type PoseSource, usePoseDetector } from '../camara/usePoseDetector';
import { gravarSalto } from './gravarSalto';
import { type AmostraDeAnca, ancaY, type EstimativaDeImpulsao, estimarImpulsao } from './impulsao';

/**
 * Here amostras is the number of samples taken, not the samples themselves.
 */
type Salto = EstimativaDeImpulsao & { amostras: number };

/** Estimates the height of a jump from the front camera. It stores and sends nothing. */
export function SpikeImpulsao() {
  const { t } = useI18n();
  // The detector is obtained once and spread into Imagem, so the picture and the recording work
  // from the same channel.
  const fonte = usePoseDetector();
  const { channel } = fonte;
  const pagina = useRef<ScrollView>(null);
  const [calibracao, setCalibracao] = useState('');
  const [salto, setSalto] = useState<Salto | 'aGravar' | null>(null);
  const aGravar = salto === 'aGravar';

  // An effect event sees the calibration text as it stands when the recording ends. The length can
  // still be typed during the four seconds, and calibracao need not be a dependency of the effect,
  // where each keystroke would restart the recording.
  const terminar = useEffectEvent((amostras: AmostraDeAnca[]) => {
    // Text that gives no number counts as 0, and a length of 0 or less is passed on as null. The
    // estimate then comes without centimetres instead of with a zero or negative height.
    const ombroAnca = lerNumero(calibracao) ?? 0;
    setSalto({ ...estimarImpulsao(amostras, ombroAnca > 0 ? ombroAnca : null), amostras: amostras.length });
  });
  // The function that gravarSalto returns becomes the effect's cleanup, so leaving the screen or
  // getting another channel cancels a running recording.
  useEffect(() => (aGravar ? gravarSalto(channel, (amostras) => terminar(amostras)) : undefined), [aGravar, channel]);
  const registar = () => {
    // With the keyboard up, the picture is out of sight.
    Keyboard.dismiss();
    // A press during a recording sets the value it already has, so the effect does not run again
    // and the recording goes on. After a result, it replaces that result.
    setSalto('aGravar');
  };

  return (
    <Screen ref={pagina}>
      <BackHeader title={t('spikeImpulsao.title')} />
      <Pilha gap={14}>
        <Imagem {...fonte} aGravar={aGravar} />
        <Cartao cor="accent" tinta style={{ padding: 12 }}>
          <Text letra="nota" cor="text">
            {t('spikeImpulsao.experimental')}
          </Text>
        </Cartao>
        <Pilha gap={6}>
          <Campo
            label={t('spikeImpulsao.comprimentoLabel')}
            placeholder={t('spikeImpulsao.comprimentoPlaceholder')}
            inputMode="decimal"
            value={calibracao}
            onChangeText={setCalibracao}
          />
          <Text letra="detalhe">{t('spikeImpulsao.calibracaoDica')}</Text>
        </Pilha>
        <PrimaryButton
          label={t(aGravar ? 'spikeImpulsao.aGravarSalta' : 'spikeImpulsao.registarSalto')}
          onPress={registar}
        />
        {salto && !aGravar && (
          // On most phones the result comes to lie below the screen's edge.
          <View onLayout={() => pagina.current?.scrollToEnd()}>
            <Resultado {...salto} />
          </View>
        )}
      </Pilha>
    </Screen>
  );
}

function Imagem({ channel, CameraView, aGravar }: PoseSource & { aGravar: boolean }) {
  const { t } = useI18n();
  const frameRecente = useFrameRecente(channel);
  const [veAnca, setVeAnca] = useState(false);
  const [recusada, setRecusada] = useState(false);
  useEffect(() => {
    // Polling four times a second spares a render for each camera frame; setting an unchanged
    // boolean changes nothing on the screen.
    const relogio = setInterval(() => {
      setVeAnca(ancaY(frameRecente()) !== null);
      // React does not watch this field of the channel, so a refusal is picked up by the timer
      // too.
      setRecusada(!!channel.status.refused);
    }, 250);
    return () => clearInterval(relogio);
  }, [channel, frameRecente]);

  return (
    <View style={estilos.imagem} onLayout={({ nativeEvent }) => medirVista(channel, nativeEvent.layout)}>
      <CameraView />
      {recusada && <Mensagem texto={t('cameraDiagnostico.semPermissao')} letra="forte" centro style={estilos.recusa} />}
      <Fila gap={10} style={estilos.canto}>
        <Text letra="detalhe" peso={600} style={{ color: colors.text }}>
          {t(veAnca ? 'spikeImpulsao.ancaVisivel' : 'spikeImpulsao.ancaNaoVista')}
        </Text>
        {aGravar && (
          <Text letra="detalhe" peso={700} style={{ color: '#EF6A6A' }}>
            {t('spikeImpulsao.aGravar')}
          </Text>
        )}
      </Fila>
    </View>
  );
}

/**
 * A doubtful estimate can carry both a height and a motivo, so the warning stands below the
 * figures and does not replace them. The displacement is a fraction of the picture: 0.15 is shown
 * as a percentage of 15.0.
 */
function Resultado({ alturaCm, deslocamentoNorm, baselineY, picoY, motivo, amostras }: Salto) {
  const { t } = useI18n();
  return (
    <Cartao>
      {alturaCm === null ? (
        <Text letra="titulo" cor="textMuted" centro>
          {t('spikeImpulsao.semCm')}
        </Text>
      ) : (
        <Text letra="figura" centro style={{ fontSize: 40 }}>
          {escreverNumero(alturaCm)}
          <Text letra="titulo" cor="textMuted">
            {' cm'}
          </Text>
        </Text>
      )}
      <Text letra="detalhe" centro>
        {t('spikeImpulsao.crus', {
          desloc: escreverNumero((deslocamentoNorm * 100).toFixed(1)),
          baseline: escreverNumero(baselineY.toFixed(3)),
          pico: escreverNumero(picoY.toFixed(3)),
          n: amostras,
        })}
      </Text>
      <Mensagem texto={motivo && `⚠ ${motivo}`} centro />
    </Cartao>
  );
}

const estilos = StyleSheet.create({
  imagem: { height: 320, borderRadius: 16, overflow: 'hidden', backgroundColor: colors.surface },
  recusa: { marginVertical: 'auto', paddingHorizontal: 24, color: colors.text },
  canto: {
    position: 'absolute',
    left: 10,
    bottom: 10,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 8,
    backgroundColor: colors.bg,
  },
});
