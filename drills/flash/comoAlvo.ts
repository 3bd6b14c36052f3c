import { campos, eInteiro } from '../multi/campos';
import { createReactionTimer } from '../multi/createReactionTimer';
import type { Luz, NaSala, Papel } from './tipos';

const lerCor = (valor: unknown) => (typeof valor === 'string' && /^#[0-9a-f]{6}$/i.test(valor) ? valor : undefined);

/** A target: it lights when it is told to, measures the tap and reports it. It keeps nothing. */
export function comoAlvo({ ambiente, deviceId, userId, sala, comandos, transport, ler, mudar }: NaSala): Papel {
  const cronometro = createReactionTimer(ambiente.monotonic);
  let vezes = 0;
  /** The last light, when it named this phone and hasn't been reported. The pad may be dark all the same. */
  let porRelatar: Luz | null = null;
  // Not the drills' `esperar`, whose pace a browser phone can change: the command phone counts this time too.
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

  function escurecer(fase: 'target-running' | 'target-done'): void {
    porRelatar = null;
    clearTimeout(prazo);
    mudar({ fase, luz: null });
  }

  const escutas = [
    transport.on('FlashTargetLit', (payload) => {
      const { deviceId: quem, flashRunId, sequence, timeoutMs } = campos(payload);
      // The server ends the room of a command phone that it lost for long; one that lights targets again is back.
      if (ler().fase === 'target-done' && !quem) return;
      if (quem !== deviceId) return escurecer('target-running');
      acender({
        flashRunId: eInteiro(flashRunId) ? flashRunId : null,
        sequence: eInteiro(sequence) ? sequence : 0,
        timeoutMs: eInteiro(timeoutMs) ? timeoutMs : null,
      });
    }),
    transport.on('RoomFinished', () => escurecer('target-done')),
    transport.on('RoomParams', (payload) => {
      const { baseColor, targetColor } = campos(payload);
      mudar({ sala: { ...sala, params: { baseColor: lerCor(baseColor), targetColor: lerCor(targetColor) } } });
    }),
  ];

  return {
    async ligado() {
      comandos.announceSelf(deviceId, userId);
      if (ler().fase === 'idle') mudar({ fase: 'target-lobby' });
    },
    apareceu(luz, instante) {
      if (luz.vez !== vezes) return;
      cronometro.apareceu(instante);
      // The timeout counts from where the reaction does.
      if (ler().luz === luz) contarPrazo(luz, instante);
    },
    tocou(instante, interrompida) {
      const { luz } = ler();
      // The landing decides, not its handling: a finger that came down in the dark answers nothing.
      if (!luz || luz.flashRunId === null || !cronometro.aceso(instante)) return;
      apagar();
      if (interrompida) return;
      porRelatar = null;
      void cronometro.tocou(instante).then((ms) => relatar(luz, luz.timeoutMs === null || ms <= luz.timeoutMs, ms));
    },
    regressou() {
      // With a timeout the command phone declares the miss; without one it would wait for good.
      if (porRelatar?.timeoutMs === null) acender(porRelatar);
      else apagar();
    },
    async fechar() {
      clearTimeout(prazo);
      for (const deixar of escutas) deixar();
    },
  };
}
