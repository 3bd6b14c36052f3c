import { createReactionTimer } from '../multi/createReactionTimer';
import { criarSaudacao } from '../multi/criarSaudacao';
import type { Luz, NaSala, Papel } from './tipos';

/** A light that comes this soon after its tap has crossed the report on the way. */
const CRUZAMENTO_MS = 2000;

const mesma = (a: Omit<Luz, 'vez'>, b: Luz | null) => a.flashRunId === b?.flashRunId && a.sequence === b.sequence;

/** A target: it lights when it is told to, measures the tap and reports it. It keeps nothing. */
export function comoAlvo({ ambiente, escolhas, deviceId, userId, sala, comandos, ouvir, ler, mudar }: NaSala): Papel {
  const cronometro = createReactionTimer(ambiente.monotonic);
  const porBluetooth = escolhas.ligacao === 'offline';
  /** Greets the command phone. Through the server, joining the room again is the greeting. */
  const saudar = () =>
    porBluetooth
      ? comandos.announceSelf(deviceId, userId)
      : void comandos.joinRoom(sala.code, deviceId).catch(() => {});
  const despedir = () => comandos.announceLeaving(deviceId);
  const saudacao = porBluetooth ? criarSaudacao({ saudar, despedir }, mudar) : null;
  let vezes = 0;
  /** The last light, when it named this phone and hasn't been reported. The pad may be dark all the same. */
  let porRelatar: Luz | null = null;
  /** The last light that was tapped. */
  let tocada: { luz: Luz; em: number; relatar: () => void } | null = null;
  // A plain timer, not the drills' `esperar`, whose pace a test can change: the command phone counts this time too.
  let prazo: ReturnType<typeof setTimeout> | undefined;

  function apagar(): void {
    clearTimeout(prazo);
    mudar({ luz: null });
  }

  function relatar({ flashRunId: flash_run_id, sequence }: Luz, correct: boolean, reaction_time_ms: number | null) {
    if (flash_run_id === null) return;
    comandos.postResult(sala.id, { device_id: deviceId, flash_run_id, sequence, reaction_time_ms, correct });
  }

  function contarPrazo(luz: Luz, desde: number): void {
    clearTimeout(prazo);
    if (luz.timeoutMs === null) return;
    const esgotou = () => {
      porRelatar = null;
      apagar();
      relatar(luz, false, null);
    };
    prazo = setTimeout(esgotou, luz.timeoutMs - (ambiente.monotonic() - desde));
  }

  function acender(pedida: Omit<Luz, 'vez'>): void {
    vezes += 1;
    const luz = { ...pedida, vez: vezes };
    porRelatar = luz;
    cronometro.markOnset();
    contarPrazo(luz, ambiente.monotonic());
    mudar({ fase: 'target-running', luz, erro: null });
  }

  /**
   * Handles a light for this target, which may be a repeat. The command phone repeats a light without a timeout until
   * it has the report, and may light one with a timeout again after it lost its connection.
   */
  function atender(pedida: Omit<Luz, 'vez'>): void {
    const comTimeout = pedida.timeoutMs !== null;
    if (tocada && mesma(pedida, tocada.luz)) {
      if (comTimeout || ambiente.monotonic() - tocada.em > CRUZAMENTO_MS) tocada.relatar();
    } else if (comTimeout || !mesma(pedida, porRelatar)) acender(pedida);
    // The greeting says that this target is still there: a slow athlete looks like a target that has gone.
    else if (ler().luz) saudar();
  }

  function escurecer(fase: 'target-running' | 'target-done'): void {
    porRelatar = null;
    clearTimeout(prazo);
    mudar({ fase, luz: null });
  }

  const escutas = [
    ouvir('FlashTargetLit', ({ deviceId: quem, ...luz }) => {
      // After the room's end only a light counts. The server also ends a room when its command phone is away for long,
      // and that phone may come back and light targets again.
      if (ler().fase === 'target-done' && !quem) return;
      if (quem !== deviceId) return escurecer('target-running');
      atender(luz);
    }),
    ouvir('RoomFinished', () => escurecer('target-done')),
    ouvir('RoomParams', (params) => {
      saudacao?.respondida();
      mudar({ sala: { ...sala, params } });
    }),
  ];

  return {
    async ligado() {
      saudacao?.comecar();
      if (ler().fase === 'idle') mudar({ fase: 'target-lobby' });
    },
    aoMudarLigacao(ligacao) {
      if (ligacao !== 'ligado') saudacao?.parar();
      else if (saudacao) saudacao.comecar();
      else saudar();
    },
    apareceu(luz, instante) {
      if (luz.vez !== vezes) return;
      cronometro.apareceu(instante);
      // The timeout counts from the first frame, as the reaction does.
      if (ler().luz === luz) contarPrazo(luz, instante);
    },
    tocou(instante, interrompida) {
      const { luz } = ler();
      // The landing decides, not its handling: a finger that came down in the dark answers nothing.
      if (!luz || luz.flashRunId === null || !cronometro.aceso(instante)) return;
      apagar();
      if (interrompida) return;
      porRelatar = null;
      const medida = cronometro.tocou(instante);
      const relatarToque = () =>
        void medida.then((ms) => relatar(luz, luz.timeoutMs === null || ms <= luz.timeoutMs, ms));
      tocada = { luz, em: instante, relatar: relatarToque };
      relatarToque();
    },
    regressou() {
      // The command phone may have given this target up. Without a link the greeting waits until that is back.
      if ((ler().ligacao ?? 'ligado') === 'ligado') saudar();
      // Without a timeout the command phone waits for this tap for good, so the target lights again; with one, it
      // declares the miss itself.
      if (porRelatar?.timeoutMs === null) acender(porRelatar);
      else apagar();
    },
    async fechar() {
      clearTimeout(prazo);
      for (const deixar of escutas) deixar();
      await saudacao?.sair();
    },
  };
}
