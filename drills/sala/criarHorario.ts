import type { DeviceMessage } from '@/ble/deviceMessage';
import { ErroBle } from '@/ble/ErroBle';
import { criarTurno } from '@/data/criarTurno';
import type { StimulusEvent } from './buildOfflineSchedule';

/** How far a guest's reading of the room's clock may lag. */
const FOLGA_MS = 300;

/** The first message has only so many turns, which reach even an old phone before the first of them is due. */
const PRIMEIRAS = 5;

/**
 * The schedule of a Bluetooth room, as its host tells it: the next few turns, then at once more and more of them, up to
 * what one message takes. Whatever is left follows when half of those are over.
 */
export function criarHorario(dizer: (mensagem: DeviceMessage) => Promise<void>, agora: () => number) {
  // Schedules go out one after the other: two at once would cross, and a guest could be left with the older one.
  const naVez = criarTurno();
  let vezes: readonly StimulusEvent[] = [];
  let porEnviar: Promise<void> | null = null;
  let espera: ReturnType<typeof setTimeout> | undefined;

  /**
   * Sends the first `quantas` turns, or as many as there is room for, and gives their number. The very last turn is
   * always among them: it tells when the room ends.
   */
  async function dizerAsPrimeiras(porVir: readonly StimulusEvent[], quantas: number): Promise<number> {
    try {
      const events = [...porVir.slice(0, quantas - 1), ...porVir.slice(-1)];
      await dizer({ event: 'EventsScheduled', payload: { events } });
      return quantas;
    } catch (erro) {
      if (!(erro instanceof ErroBle) || erro.motivo !== 'grandeDemais' || quantas === 1) throw erro;
      const { max = 1, count = 2 } = erro.valores;
      return dizerAsPrimeiras(porVir, Math.max(1, Math.floor((quantas * max) / count)));
    }
  }

  /** Sends the next `pedidas` turns; with null, just enough for a quick start. */
  async function dizerParte(pedidas: number | null): Promise<void> {
    clearTimeout(espera);
    if (vezes.length === 0) return;
    const inicio = agora();
    const porVir = vezes.slice(vezes.findIndex(({ fireAtServerMs }) => fireAtServerMs > inicio - FOLGA_MS));
    const quantas = pedidas ?? PRIMEIRAS + 1;
    const ditas = await dizerAsPrimeiras(porVir, Math.min(quantas, porVir.length));
    if (ditas === porVir.length) return;
    if (ditas < quantas) {
      const meio = porVir[Math.floor(ditas / 2)] as StimulusEvent;
      espera = setTimeout(continuar, meio.fireAtServerMs - agora(), Number.POSITIVE_INFINITY);
      return;
    }
    // This part has replaced a longer one on the other phones: the next has to arrive before it runs out.
    const resta = (porVir[ditas - 2] as StimulusEvent).fireAtServerMs - agora();
    const cabem = Math.floor((resta * ditas) / Math.max(1, agora() - inicio));
    espera = setTimeout(continuar, 0, Math.max(ditas, cabem));
  }

  // A failure is ignored: once the host has left, nobody is there to be told.
  const continuar = (quantas: number) => naVez(() => dizerParte(quantas)).catch(() => {});

  /** Sends the schedule to everybody: a guest that has it already lights nothing twice. */
  function enviar(): Promise<void> {
    porEnviar ??= naVez(() => {
      porEnviar = null;
      return dizerParte(null);
    });
    return porEnviar;
  }

  return {
    vezes: () => vezes,
    enviar,
    mudar(novas: readonly StimulusEvent[]): Promise<void> {
      vezes = novas;
      return enviar();
    },
    acabou(): void {
      vezes = [];
      clearTimeout(espera);
    },
  };
}
