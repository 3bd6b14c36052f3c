/*
 * Shows the command phone's view of a run, with its counts, its clock or a plain notice, and the
 * target that is lit. It keeps no state of its own: `estado` brings the figures, and the buttons
 * only call `motor.retomar` or `sair`. The phase chooses between the paused view and the running
 * one.
 */
import { useI18n } from '@/shell/i18n';
import { useVoltar } from '@/shell/useVoltar';
import { Fila, Mensagem, Pilha, PrimaryButton, Screen, SecondaryButton, Text } from '@/ui';
import { useNomesDistintos } from '@/ui/useNomesDistintos';
import { avisoDoFlash } from './avisoDoFlash';
import type { MotorDoFlash } from './motorDoFlash';
import { segundos } from './regras';
import type { EstadoDoFlash } from './tipos';

/**
 * Digits of equal width keep the figures from shifting as they change. The clock borrows only
 * `fontVariant` and keeps its own size.
 */
const AO_LONGE = { fontSize: 40, fontVariant: ['tabular-nums' as const] };

/** The command phone during a run, and while it is paused. */
export function RunEmCurso({ estado, motor, sair }: { estado: EstadoDoFlash; motor: MotorDoFlash; sair: () => void }) {
  const { t } = useI18n();
  const nomeDe = useNomesDistintos();
  // `decorridoMs` is null in a run that stops after a number of targets, which has no clock to
  // show. In a timed run it starts at 0, and that must still count as a time, hence the comparison
  // with null further down.
  const { aoVivo, decorridoMs, quemCorre } = estado;
  // The system's way back gets the same `sair` as the buttons, so it can't skip the question asked
  // before a run is lost.
  useVoltar(sair);

  // Built once for both views, so a pause shows the same counts as the run.
  const contadores = (
    <Fila gap={28} quebra style={{ justifyContent: 'center' }}>
      <Text peso={800} cor="success" style={AO_LONGE}>{`✓ ${aoVivo.successes}`}</Text>
      <Text peso={800} cor="danger" style={AO_LONGE}>{`✗ ${aoVivo.misses}`}</Text>
    </Fila>
  );

  // Of a target's id only the last four characters are shown: "ab12cd34" gives "cd34". Between two
  // targets `alvo` is empty and a dash holds the line's place.
  return (
    <Screen scroll={false}>
      <Pilha gap={18} style={{ flex: 1, justifyContent: 'center' }}>
        <Text letra="figura" cor="accent" centro numberOfLines={2}>
          {quemCorre && nomeDe(quemCorre)}
        </Text>
        {estado.fase === 'host-paused' ? (
          <>
            <Text role="heading" letra="figura" centro>
              {t('drillFlash.sessaoEmPausa')}
            </Text>
            <Text letra="nota" centro>
              {t('drillFlash.pausaCorpo')}
            </Text>
            {contadores}
            <PrimaryButton label={t('drillFlash.retomar')} onPress={motor.retomar} />
            <SecondaryButton label={t('drillFlash.terminar')} onPress={sair} />
          </>
        ) : (
          <>
            <Mensagem centro texto={avisoDoFlash(estado)} />
            <Text role="heading" letra="figura" centro style={{ fontVariant: AO_LONGE.fontVariant }}>
              {decorridoMs === null ? t('drillFlash.aDecorrer') : t('drillFlash.tempo', { s: segundos(decorridoMs) })}
            </Text>
            <Text letra="destaque" cor="accent" centro>
              {aoVivo.alvo ? t('drillFlash.alvo', { id: aoVivo.alvo.slice(-4) }) : '—'}
            </Text>
            {contadores}
            <Text letra="nota" centro>
              {t('drillFlash.comandoConduz')}
            </Text>
            {/* The room's code stays on show, so that a target that has left can come back. */}
            <Text letra="nota" centro>
              {t('ligacaoDaSala.codigo', { codigo: estado.sala?.code ?? '' })}
            </Text>
            <SecondaryButton label={t('drillFlash.terminarSessao')} onPress={sair} />
          </>
        )}
      </Pilha>
    </Screen>
  );
}
