/*
 * Shows how a finished run went, in a window with the points on top, the greens and reds below,
 * and the buttons for what comes next. Nothing is computed or stored here: the numbers come from
 * `marcador`, and `registo` alone decides what `Lugar` writes about the run's place. Repeating and
 * closing are left to the caller's callbacks, while the rankings are opened from here, set to the
 * settings of this run.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Fila, Icon, Mensagem, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { colors } from '@/ui/colors';
import { comAlfa } from '@/ui/cor';
import { Janela } from '@/ui/Janela';
import type { Marcador, Prova } from './correrAlvos';
import { rotulosDe } from './escolhas';
import type { Registo } from './registarCorrida';

export interface Desfecho {
  prova: Prova;
  marcador: Marcador;
  registo: Registo;
}

interface Props extends Desfecho {
  /**
   * Hides only the button to the rankings; a classified run still shows its rank.
   */
  comRankings: boolean;
  aoRepetir: () => void;
  aoFechar: () => void;
}

export function CartaoDoResultado({ prova, marcador, registo, comRankings, aoRepetir, aoFechar }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { pontos, verdes, vermelhos } = marcador;
  // Route parameters travel as text, so the numeric speed is turned into a string. The window's
  // `aoFechar` is not called on the way.
  const verRankings = () =>
    abrir('rankings', { drill: 'pose', levelId: prova.nivel.id, speed: String(prova.speed), tm: prova.targetMode });
  return (
    <Janela nome={t('drillPoseSpike.resultado')} aoFechar={aoFechar}>
      <ScrollView contentContainerStyle={{ gap: 9, paddingBottom: 3 }}>
        <View>
          <Text role="heading" letra="forte" cor="textMuted" centro>
            {t('drillPoseSpike.resultado')}
          </Text>
          <Text letra="figura" cor="accent" centro style={{ fontSize: 52, lineHeight: 58 }}>
            {pontos}
          </Text>
          <Text letra="corpo" centro>
            {t('drillPoseSpike.verdesVermelhos', { verdes, vermelhos })}
          </Text>
        </View>
        <Lugar prova={prova} registo={registo} />
        <Fila quebra style={{ marginTop: 4 }}>
          <PrimaryButton
            liso
            label={t('drillPoseSpike.repetir')}
            onPress={aoRepetir}
            style={{ flexGrow: 1, minWidth: 160 }}
          />
          <Fila style={{ flexGrow: 1 }}>
            {comRankings && (
              <SecondaryButton label={t('drillPoseSpike.top100')} onPress={verRankings} style={{ flexGrow: 1 }} />
            )}
            <SecondaryButton label={t('common.close')} onPress={aoFechar} style={{ flexGrow: 1 }} />
          </Fila>
        </Fila>
      </ScrollView>
    </Janela>
  );
}

function Lugar({ prova, registo }: Omit<Desfecho, 'marcador'>) {
  const { t } = useI18n();
  switch (registo.tipo) {
    case 'classificado':
      // The labels of the run are spread last, so a label called `rank` or `total` would replace
      // the number of that name.
      return (
        <Fila style={estilos.pilula}>
          <Icon name="trophy" size={16} />
          <Text letra="forte" cor="accent" style={{ flexShrink: 1 }}>
            {t('drillPoseSpike.rankPill', { rank: registo.rank, total: registo.total, ...rotulosDe(prova) })}
          </Text>
        </Fila>
      );
    case 'livre':
      return (
        <Text letra="nota" centro>
          {t('drillPoseSpike.treinoNaoRegistado')}
        </Text>
      );
    // Each remaining `tipo` doubles as the last part of a text key, so a new one in `Registo`
    // needs its own text under `drillPoseSpike`.
    default:
      return <Mensagem centro texto={t(`drillPoseSpike.${registo.tipo}`)} />;
  }
}

const estilos = StyleSheet.create({
  pilula: {
    alignSelf: 'center',
    maxWidth: '100%',
    paddingVertical: 7,
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: comAlfa(colors.accent, 0.12),
  },
});
