/*
 * Helps the athlete into the picture before a run. A clock takes the latest frame from the
 * channel, has it judged by `avaliarEnquadramento` and keeps the verdict as the only state here.
 * That one verdict drives the guide's border, the coloured dot, the hint and the look of the start
 * button, while starting and cancelling go straight to the caller.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Fila, Ligacao, Pilha, Text, Toque } from '@/ui';
import { colors } from '@/ui/colors';
import { comAlfa } from '@/ui/cor';
import { avaliarEnquadramento, type Enquadramento } from '../camara/enquadramento';
import type { PoseChannel } from '../camara/PoseChannel';
import { useFrameRecente } from '../camara/useFrameRecente';
import { Folha, Frente, PLACA } from './Frente';

const AVALIAR_MS = 300;
/**
 * Stands until the first judgement, which comes 300 ms after mounting because `setInterval`
 * doesn't fire at once.
 */
const A_PROCURAR: Enquadramento = { estado: 'sem-pessoa', dica: '', ok: false };
const AMBAR = '#E0A73E';
/**
 * One colour for each `estado`: the three that ask the athlete to move share the amber. A new
 * `estado` needs an entry here, or its dot has no colour.
 */
const SINAL = { ok: colors.go, afasta: AMBAR, aproxima: AMBAR, centra: AMBAR, 'sem-pessoa': colors.textMuted };

interface Props {
  channel: PoseChannel;
  deitado: boolean;
  linhaDeEstado: ReactNode;
  aoComecar: () => void;
  aoCancelar: () => void;
}

/** Tells the athlete where to stand. Its verdict never keeps anybody from starting. */
export function Enquadrar({ channel, deitado, linhaDeEstado, aoComecar, aoCancelar }: Props) {
  const { t } = useI18n();
  const frameRecente = useFrameRecente(channel);
  const [{ estado, dica, ok }, setVeredicto] = useState(A_PROCURAR);
  // The clock sets the pace, not the arrival of frames. The verdict is therefore renewed even when
  // the channel has gone quiet, and a fast camera doesn't redraw the screen with every frame.
  useEffect(() => {
    const relogio = setInterval(() => setVeredicto(avaliarEnquadramento(frameRecente())), AVALIAR_MS);
    return () => clearInterval(relogio);
  }, [frameRecente]);
  // `Fila` and `Pilha` are different components to React, so a change of `deitado` mounts the
  // texts and buttons anew. The verdict survives because it is kept out here.
  const Arrumacao = deitado ? Fila : Pilha;

  // Guide and `Frente` share a `zIndex` of 2, so their order decides: `Frente` comes later and its
  // texts lie over the dashed border.
  return (
    <>
      <View style={[estilos.guia, { borderColor: ok ? colors.go : comAlfa(colors.accent, 0.6) }]} />
      <Frente>
        {linhaDeEstado}
        <Fila role="status" aria-live="polite" gap={10} style={[PLACA, estilos.faixa]}>
          <View style={[estilos.sinal, { backgroundColor: SINAL[estado] }]} />
          <Text letra="destaque" style={{ flexShrink: 1 }}>
            {dica || t('drillPoseSpike.aProcurarTe')}
          </Text>
        </Fila>
        <Folha>
          <Arrumacao gap={14} style={{ paddingHorizontal: 16, paddingTop: 12 }}>
            <Pilha gap={2} style={deitado && { flex: 1 }}>
              <Text role="heading" letra="titulo" centro={!deitado}>
                {t('drillPoseSpike.coloca')}
              </Text>
              <Text letra="nota" centro={!deitado}>
                {t('drillPoseSpike.colocaHint')}
              </Text>
            </Pilha>
            {/* One button in two looks: a verdict that changes under the finger must not lose the press. */}
            <Toque onPress={aoComecar} style={[estilos.botao, ok && { backgroundColor: colors.accent }]}>
              <Text letra="forte" peso={700} cor={ok ? 'onAccent' : 'accent'} centro>
                {t(ok ? 'drillPoseSpike.prontoComecar' : 'drillPoseSpike.comecarAssim')}
              </Text>
            </Toque>
            <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={aoCancelar} />
          </Arrumacao>
        </Folha>
      </Frente>
    </>
  );
}

/**
 * The guide is centred by its percentages: 22 + 56 leaves 22 on the right, and 15 + 70 leaves 15
 * below. It covers much of the picture, so it has to let touches through.
 */
const estilos = StyleSheet.create({
  guia: {
    position: 'absolute',
    left: '22%',
    top: '15%',
    width: '56%',
    height: '70%',
    zIndex: 2,
    borderWidth: 3,
    borderRadius: 24,
    borderStyle: 'dashed',
    pointerEvents: 'none',
  },
  faixa: { alignSelf: 'center', maxWidth: '94%', paddingVertical: 10 },
  sinal: { width: 16, height: 16, borderRadius: 8 },
  botao: {
    minWidth: 210,
    minHeight: 46,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 11,
    borderWidth: 1,
    borderColor: colors.accent,
  },
});
