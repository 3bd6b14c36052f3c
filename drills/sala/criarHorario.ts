import type { DeviceMessage } from '@/ble/deviceMessage';
import { ErroBle } from '@/ble/ErroBle';
import { criarTurno } from '@/data/criarTurno';
import type { StimulusEvent } from './buildOfflineSchedule';

/** How far a guest's reading of the room's clock may lag. */
const FOLGA_MS = 1000;

/** So few turns reach even an old phone before the first of them is due. */
const PRIMEIRAS = 5;

/** Within how many turns everybody has had one, who gets any. */
function ateTodosTerem(vezes: readonly StimulusEvent[]): number {
  const comVez = new Set<string>();
  return vezes.reduce((n, { targetDeviceId }, i) => {
    if (comVez.has(targetDeviceId)) return n;
    comVez.add(targetDeviceId);
    return i + 1;
  }, 0);
}

/**
 * The schedule of a Bluetooth room, as its host tells it: the next few turns, then at once as many as one message takes.
 * Whatever is left follows when half of those are over.
 */
export function criarHorario(dizer: (mensagem: DeviceMessage) => Promise<void>, agora: () => number) {
  // Two at once would cross, and a guest could be left with the older one.
  const naVez = criarTurno();
  let vezes: readonly StimulusEvent[] = [];
  let porEnviar: Promise<void> | null = null;
  let espera: ReturnType<typeof setTimeout> | undefined;

  /** Gives how many there was room for. The very last turn is always among them: it tells when the room ends. */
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

  async function dizerParte(depressa: boolean): Promise<void> {
    clearTimeout(espera);
    if (vezes.length === 0) return;
    const desde = agora() - FOLGA_MS;
    const porVir = vezes.slice(vezes.findIndex(({ fireAtServerMs }) => fireAtServerMs > desde));
    const bastam = depressa ? Math.max(PRIMEIRAS, ateTodosTerem(porVir)) + 1 : porVir.length;
    const ditas = await dizerAsPrimeiras(porVir, Math.min(bastam, porVir.length));
    const meio = porVir[Math.floor(ditas / 2)];
    if (meio && ditas < porVir.length) espera = setTimeout(continuar, depressa ? 0 : meio.fireAtServerMs - agora());
  }

  // Once the host has left, nobody is there to be told.
  const continuar = () => naVez(() => dizerParte(false)).catch(() => {});

  /** To everybody: a guest that has it already lights nothing twice. */
  function enviar(): Promise<void> {
    porEnviar ??= naVez(() => {
      porEnviar = null;
      return dizerParte(true);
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
