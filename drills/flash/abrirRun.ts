import type { FlashLightBody } from '@/data/api';
import { abrirRunOffline, descartarRunOffline, fecharRunOffline, registarResultadoOffline } from '@/data/store';
import { resolveDifficulty } from '../escada';
import type { Presentes } from '../multi/criarPresentes';
import type { Registo } from '../multi/criarRegisto';
import { repetir } from '../multi/repetir';
import { FlashHostSession } from './FlashHostSession';
import type { FlashRunConfig } from './FlashRun';
import type { FlashRunEntry } from './ranking';
import type { NaSala } from './tipos';

const PASSO_MS = 100;
const CRONOMETRO_MS = 200;
const REPETIR_A_LUZ_MS = 3000;
/** How many repeats of its light a target may leave unanswered before the run goes on without it. */
const LUZES_REPETIDAS = 5;
const FALHAS_DECLARADAS = 2;
const ESPERA_PELO_DESCARTE_MS = 2000;

/** A run in the record that a Bluetooth room keeps for the server. */
async function registarRun(registo: Registo, run: Omit<Parameters<typeof abrirRunOffline>[0], 'roomLocalId'>) {
  const runLocalId = await abrirRunOffline({ ...run, roomLocalId: await registo.sala() });
  return {
    contar: (deviceId: string, sequence: number, correct: boolean, reactionTimeMs: number | null) =>
      registo.anotar((roomLocalId) =>
        registarResultadoOffline({ roomLocalId, runLocalId, deviceId, sequence, correct, reactionTimeMs }),
      ),
    fechar: (totalTimeMs: number) => registo.anotar(() => fecharRunOffline(runLocalId, totalTimeMs)),
    descartar: () => registo.anotar(() => descartarRunOffline(runLocalId)),
  };
}

/** Opens a run on the server or in the room's record, and ties its session to the room's commands and reports. */
export async function abrirRun(
  { ambiente, sala, comandos, ouvir, ler, mudar }: NaSala,
  presentes: Presentes,
  registo: Registo | null,
  pedida: Omit<FlashRunEntry, 'summary'>,
  aoTerminar: (run: FlashRunEntry) => void,
) {
  const { atletaId, config } = pedida;
  const { stopType, level, timeoutMs } = config;
  const porDuracao = stopType === 'duration';
  const stopValue = config.stopValue * (porDuracao ? 1000 : 1);
  /** The targets that may light. When all have gone, the last one's light waits for whoever comes. */
  let alvos = presentes.outros();
  const flash_run_id = await comandos.startRun(sala.id, {
    atleta_id: atletaId,
    stop_type: stopType,
    stop_value: stopValue,
    timeout_ms: timeoutMs,
    difficulty_level: level,
  });
  const registada =
    registo && (await registarRun(registo, { atletaId, stopType, stopValue, timeoutMs, difficultyLevel: level }));

  /** The run is timed on the monotonic clock, since the phone's wall clock may be corrected meanwhile. */
  const agora = () => Math.round(ambiente.monotonic());
  const cfg: FlashRunConfig = {
    get deviceIds() {
      return alvos;
    },
    stop: porDuracao ? { type: 'duration', ms: stopValue } : { type: 'targets', n: stopValue },
    timeoutMs,
    interTargetMs: resolveDifficulty(level).intervalMs,
  };
  let pararDeRepetir = () => {};
  const aParar = [() => pararDeRepetir()];
  const parar = () => {
    for (const passo of aParar.splice(0)) passo();
  };
  const sessao = new FlashHostSession(cfg, flash_run_id, {
    now: agora,
    random: () => ambiente.aparelho.aleatorio(),
    sendLight(device_id, sequence, timeout_ms) {
      const acender = () => comandos.light(sala.id, { device_id, sequence, flash_run_id, timeout_ms });
      acender();
      pararDeRepetir();
      if (!device_id || timeout_ms !== null) return;
      // Without a timeout no miss is declared, so one lost light or report would hold the run up for good.
      pararDeRepetir = repetir(REPETIR_A_LUZ_MS, () => {
        acender();
        presentes.calou(device_id, LUZES_REPETIDAS);
      });
    },
    postMiss: (device_id, sequence) => comandos.postMiss(sala.id, { device_id, flash_run_id, sequence }),
    onResolved({ deviceId, sequence, outcome, reactionTimeMs }, hostTimeout) {
      pararDeRepetir();
      registada?.contar(deviceId, sequence, outcome === 'success', reactionTimeMs);
      if (hostTimeout) presentes.calou(deviceId, FALHAS_DECLARADAS);
      else presentes.ouvido(deviceId);
    },
    finishRun(summary) {
      parar();
      comandos.finishRun(sala.id, flash_run_id, { total_time_ms: summary.totalTimeMs });
      registada?.fechar(summary.totalTimeMs);
      aoTerminar({ ...pedida, summary });
    },
    onUpdate: (successes, misses, alvo) => mudar({ aoVivo: { successes, misses, alvo } }),
  });

  /** A light on a target that has gone passes to another one. */
  function mudaramOsAlvos(novos: readonly string[]): void {
    if (novos.length === 0) return;
    alvos = novos;
    const { currentTarget } = sessao;
    if (currentTarget && !alvos.includes(currentTarget)) sessao.discardCurrent(true);
  }

  /** Lights the next target of a run that stands still, unless the coach has paused it or nobody would hear. */
  function continuar(): void {
    const { fase, ligacao } = ler();
    if (fase === 'host-running' && (ligacao ?? 'ligado') === 'ligado') sessao.resume();
  }

  /**
   * This phone lost its connection, or couldn't send the light `luz`. That is no miss of the athlete's, so the lit
   * target is dropped without a record. A light without a timeout stays: it is repeated until its report comes.
   */
  function perdeuALinha(luz?: FlashLightBody): void {
    const outra = luz && (luz.device_id !== sessao.currentTarget || luz.sequence !== sessao.currentSequence);
    if (timeoutMs !== null && !sessao.isFinished && !outra) sessao.discardCurrent(false);
  }

  /**
   * This phone notices the loss of its network long before the channel does. Only the loss counts: a phone may say for
   * good that it has none, though every request gets through.
   */
  function ouvirARede(): () => void {
    let tinha = false;
    return ambiente.aoMudarRede((tem) => {
      if (tinha && !tem) perdeuALinha();
      tinha = tem;
    });
  }

  return {
    sessao,
    mudaramOsAlvos,
    continuar,
    perdeuALinha,
    comecar(): void {
      const inicio = agora();
      mudaramOsAlvos(presentes.outros());
      aParar.push(
        ouvir('ResultRecorded', (relato) => sessao.onResult(relato)),
        repetir(PASSO_MS, () => sessao.tick()),
        repetir(REPETIR_A_LUZ_MS, continuar),
      );
      if (!registo) aParar.push(ouvirARede());
      if (porDuracao) aParar.push(repetir(CRONOMETRO_MS, () => mudar({ decorridoMs: agora() - inicio })));
      mudar({ fase: 'host-running', decorridoMs: porDuracao ? 0 : null });
      sessao.start();
    },
    /** Discards the run, unless it has ended. */
    async abandonar(): Promise<void> {
      if (sessao.isFinished) return;
      parar();
      // The room may end long after its command phone has left, or never, and no target may stay lit.
      sessao.discardCurrent(false);
      registada?.descartar();
      // The server refuses the lights of a discarded run, so none that is still on its way comes after the room's end.
      // If this request fails, the run stays there unfinished: it shows nowhere, and is deleted with the old ones.
      const descartada = comandos.discardRun(sala.id, flash_run_id).catch(() => {});
      await Promise.race([descartada, new Promise<void>((passou) => setTimeout(passou, ESPERA_PELO_DESCARTE_MS))]);
    },
  };
}
export type RunAberta = Awaited<ReturnType<typeof abrirRun>>;
