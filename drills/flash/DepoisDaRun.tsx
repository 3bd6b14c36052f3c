/*
 * Shows the command phone what came of its runs, as one screen with two faces chosen by the phase.
 * The summary shows the newest run, and the ranking compares all runs of the room. The motor owns
 * the phase, so the buttons just call its methods and the new state comes back as a prop. Going
 * back from the ranking leads to the summary, while going back from the summary is a way out of
 * the room.
 */
import { useI18n } from '@/shell/i18n';
import { useVoltar } from '@/shell/useVoltar';
import {
  BackHeader,
  Cartao,
  escreverNumero,
  Fila,
  Mensagem,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { useNomesDistintos } from '@/ui/useNomesDistintos';
import { useVoltarDaSala } from '../multi/useVoltarDaSala';
import { FlashRankingTable } from './FlashRankingTable';
import type { MotorDoFlash } from './motorDoFlash';
import type { FlashRunEntry } from './ranking';
import { segundos } from './regras';
import type { EstadoDoFlash } from './tipos';

/** The command phone after a run: its summary, or the ranking of the room's runs. */
export function DepoisDaRun({ estado, motor, sair }: { estado: EstadoDoFlash; motor: MotorDoFlash; sair: () => void }) {
  const { t } = useI18n();
  const { runs, alvos } = estado;
  const noRanking = estado.fase === 'host-ranking';
  // Undefined in the ranking and also when there are no runs; both cases draw the table. The
  // button to the ranking needs a summary and at least two runs, as one run has nothing to be
  // compared with.
  const ultima = noRanking ? undefined : runs.at(-1);
  const voltarDaSala = useVoltarDaSala(!noRanking && alvos.length > 0, motor.sair);
  // Both back hooks run on each render, as hooks must, and their flags are never true together:
  // this one is for the ranking, the one above for the summary.
  useVoltar(motor.verResumo, noRanking);
  return (
    <Screen>
      <BackHeader
        title={t(noRanking ? 'drillFlash.rankingSessao' : 'drillFlash.title')}
        onBack={noRanking ? motor.verResumo : voltarDaSala}
      />
      <Pilha gap={20}>
        <Mensagem centro texto={estado.erro} />
        {ultima ? <Resumo run={ultima} /> : <FlashRankingTable runs={runs} />}
        <Pilha gap={12}>
          <PrimaryButton label={t('drillFlash.novaRun')} onPress={motor.novaRun} />
          {ultima && runs.length >= 2 && (
            <SecondaryButton label={t('drillFlash.verRanking', { n: runs.length })} onPress={motor.verRanking} />
          )}
          <SecondaryButton label={t('drillFlash.sair')} onPress={sair} />
        </Pilha>
      </Pilha>
    </Screen>
  );
}

/**
 * Rate and average are compared with null, not tested for truth, so a rate of 0 still shows as 0%.
 * They are null when there is nothing to divide by, as in a run with no target counted.
 */
function Resumo({ run: { atletaId, atletaNome, summary } }: { run: FlashRunEntry }) {
  const { t } = useI18n();
  const nomeDe = useNomesDistintos();
  const { successRate, avgTimeToTargetMs } = summary;
  return (
    <Pilha gap={14}>
      <Text role="heading" letra="figura" centro>
        {t('drillFlash.runTerminada')}
      </Text>
      <Cartao testID="resumo-da-run" title={nomeDe({ id: atletaId, nome: atletaNome })} gap={12}>
        <Valor label={t('drillFlash.tempoTotal')} valor={`${segundos(summary.totalTimeMs)}s`} />
        <Valor label={t('drillFlash.alvosApresentados')} valor={String(summary.presented)} />
        <Valor label={t('drillFlash.sucessosMisses')} valor={`${summary.successes} · ${summary.misses}`} />
        {successRate !== null && (
          <Valor label={t('drillFlash.taxaSucesso')} valor={`${escreverNumero(successRate)}%`} />
        )}
        {avgTimeToTargetMs !== null && (
          <Valor label={t('drillFlash.tempoMedioAlvo')} valor={`${escreverNumero(avgTimeToTargetMs)} ms`} />
        )}
      </Cartao>
    </Pilha>
  );
}

function Valor({ label, valor }: { label: string; valor: string }) {
  return (
    <Fila entre>
      <Text letra="nota" style={{ flexShrink: 1 }}>
        {label}
      </Text>
      <Text letra="titulo">{valor}</Text>
    </Fila>
  );
}
