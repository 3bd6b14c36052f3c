import type { RoomTransport } from '@/ble/deviceMessage';
import type { RoomResultBody } from '@/data/api';
import { type ClockSync, runClockSync, serverToLocal } from '../multi/clockSync';
import { createReactionTimer, type ReactionTimer } from '../multi/createReactionTimer';
import type { Ouvir, Resultado } from '../multi/mensagens';
import {
  buildOfflineSchedule,
  type RandomSource,
  type ScheduleRequest,
  type StimulusEvent,
} from './buildOfflineSchedule';
import type { FlushReport, OfflineQueue } from './OfflineQueue';
import { type Clock, scheduleStimuli } from './scheduleStimuli';

export interface RoomCallbacks {
  /** One of this phone's stimuli lights. `localMs` is when it was due, on this phone's wall clock. */
  onStimulus: (evento: StimulusEvent, localMs: number) => void;
  /** A schedule was armed. `localMs` is when its last stimulus is due, on whichever phone. */
  onScheduled?: (localMs: number, temVez: boolean) => void;
  onStarted?: () => void;
  onFinished?: () => void;
  onResult?: (resultado: Resultado) => void;
}

interface OrchestratorDeps extends RoomCallbacks, Clock {
  transport: RoomTransport;
  /** What the room says on that transport. */
  ouvir: Ouvir<'sala'>;
  /** Initialised already. */
  queue: OfflineQueue;
  deviceId: string;
  /** 0 over Bluetooth. */
  roomId: number;
  monotonic: () => number;
  uuid: () => string;
  random?: RandomSource;
  leadMs?: number;
  clockSyncRounds?: number;
  interProbeDelayMs?: number;
}

interface Reaction {
  via: string;
  correct: boolean;
  /** When the finger landed, on the monotonic clock; without it, now. */
  instante?: number;
  roomEventId?: number;
  errorType?: string;
}

const TOLERANCIA_MS = 30;
/** A clock estimate older than this is checked when a schedule comes. */
const VALIDADE_MS = 5000;
const SONDAS_DA_CONFERENCIA = 3;

/** One phone's side of a reaction room, alike for host and guests and for both transports. Used for one room. */
export class ReactionLightsOrchestrator {
  private readonly timer: ReactionTimer;
  private sync: ClockSync | null = null;
  /** When the clocks were last compared, on this phone's wall clock and on its monotonic one. */
  private comparados = { now: 0, monotonic: 0 };
  /** The last schedule. It waits for the clock estimate. */
  private horario: readonly StimulusEvent[] | null = null;
  private cancelar = () => {};
  private removedores: (() => void)[] = [];
  private ultimo: StimulusEvent | null = null;
  private parado = false;

  constructor(private readonly deps: OrchestratorDeps) {
    this.timer = createReactionTimer(deps.monotonic);
  }

  async connect(roomCode: string): Promise<void> {
    const { transport, ouvir, now, clockSyncRounds, interProbeDelayMs, onStarted, onFinished, onResult } = this.deps;
    // The listeners come before the join: a room may speak in the moment in which it lets the phone in.
    this.removedores = [
      ouvir('EventsScheduled', ({ events }) => this.onEventsScheduled(events)),
      ouvir('RoomStarted', () => onStarted?.()),
      ouvir('RoomFinished', () => {
        this.stop();
        onFinished?.();
      }),
      ouvir('ResultRecorded', (resultado) => onResult?.(resultado)),
    ];
    await transport.join(roomCode);
    const sleep = (ms: number) => new Promise<void>((acordar) => this.deps.setTimer(acordar, ms));
    this.comparou(await runClockSync(() => transport.timeProbe(), clockSyncRounds, { now, sleep, interProbeDelayMs }));
  }

  private comparou(sync: ClockSync): void {
    const { now, monotonic } = this.deps;
    this.sync = sync;
    this.comparados = { now: now(), monotonic: monotonic() };
    if (this.horario) this.armar(sync, this.horario);
  }

  /** Arms the schedule, anew if either clock was corrected since the two were compared: a lobby can last. */
  private async conferirRelogios(antes: ClockSync): Promise<void> {
    const { transport, now, monotonic } = this.deps;
    const passou = monotonic() - this.comparados.monotonic;
    const salto = now() - this.comparados.now - passou;
    const saltou = Math.abs(salto) > TOLERANCIA_MS;
    if (!saltou && this.horario) this.armar(antes, this.horario);
    if (!saltou && passou < VALIDADE_MS) return;
    const semSalto = { ...antes, offsetMs: Math.round(antes.offsetMs - salto) };
    const agora = await runClockSync(() => transport.timeProbe(), SONDAS_DA_CONFERENCIA, { now }).catch(() => semSalto);
    // Either estimate may be wrong by half of its way there and back.
    const incerteza = (antes.rttMs + agora.rttMs) / 2 + TOLERANCIA_MS;
    if (saltou || Math.abs(agora.offsetMs - antes.offsetMs) > incerteza) this.comparou(agora);
    else this.comparados = { now: now(), monotonic: monotonic() };
  }

  async startOnline(api: (path: string, opcoes: { method: 'POST' }) => Promise<unknown>): Promise<void> {
    await api(`/rooms/${this.deps.roomId}/start`, { method: 'POST' });
  }

  /**
   * Starts a Bluetooth room, whose clock is the host's wall clock. The time that the sending takes comes off the lead
   * time. `enviar` brings the guests a schedule that may be too long for one message.
   */
  async startOffline(
    pedido: Omit<ScheduleRequest, 'serverNowMs' | 'leadMs'>,
    enviar = (events: StimulusEvent[]) => this.deps.transport.send({ event: 'EventsScheduled', payload: { events } }),
  ): Promise<StimulusEvent[]> {
    const { now, leadMs, random } = this.deps;
    const events = buildOfflineSchedule({ ...pedido, serverNowMs: now(), leadMs }, random);
    await enviar(events);
    this.onEventsScheduled(events);
    return events;
  }

  /** Arms this phone's stimuli, in place of any schedule before. */
  onEventsScheduled(events: readonly StimulusEvent[]): void {
    if (this.parado) return;
    this.horario = events;
    if (this.sync) void this.conferirRelogios(this.sync);
  }

  private armar({ offsetMs }: ClockSync, events: readonly StimulusEvent[]): void {
    if (this.parado) return;
    const { deviceId, onStimulus, onScheduled } = this.deps;
    const acender = (evento: StimulusEvent) => {
      this.timer.markOnset();
      this.ultimo = evento;
      onStimulus(evento, serverToLocal(evento.fireAtServerMs, offsetMs));
    };
    // A schedule that is sent again lights nothing twice.
    const jaAceso = this.ultimo?.fireAtServerMs;
    const meus = events.filter((evento) => evento.targetDeviceId === deviceId && evento.fireAtServerMs !== jaAceso);
    this.cancelar();
    this.cancelar = scheduleStimuli(meus, offsetMs, acender, this.deps, { lateToleranceMs: TOLERANCIA_MS });
    const fim = Math.max(0, ...events.map(({ fireAtServerMs }) => fireAtServerMs));
    const temVez = !!this.ultimo || meus.some((e) => serverToLocal(e.fireAtServerMs, offsetMs) > this.deps.now());
    if (fim > 0) onScheduled?.(serverToLocal(fim, offsetMs), temVez);
  }

  /** The first frame of a stimulus was drawn: its reaction counts from there. */
  apareceu(evento: StimulusEvent, instante: number): void {
    if (evento === this.ultimo) this.timer.apareceu(instante);
  }

  /** Measures the one reaction that a stimulus takes, and queues it for the server. */
  async registerReaction(reacao: Reaction): Promise<{ reactionTimeMs: number; clientOpId: string }> {
    const { queue, deviceId, roomId, uuid, monotonic } = this.deps;
    const medida = this.timer.tocou(reacao.instante ?? monotonic());
    // A caller that tells no instant of the touch tells no first frame either: the timer needn't wait for it.
    if (reacao.instante === undefined) this.timer.reset();
    const reactionTimeMs = await medida;
    const id = uuid();
    const body = {
      device_id: deviceId,
      client_op_id: id,
      room_event_id: reacao.roomEventId ?? null,
      reaction_time_ms: reactionTimeMs,
      registered_via: reacao.via,
      correct: reacao.correct,
      error_type: reacao.errorType ?? null,
    } satisfies RoomResultBody;
    await queue.enqueue({ id, endpoint: `/rooms/${roomId}/results`, method: 'POST', body });
    return { reactionTimeMs, clientOpId: id };
  }

  flushResults(): Promise<FlushReport> {
    return this.deps.queue.flush();
  }

  /** The room is over: nothing lights any more, not even of a schedule that is still on its way. */
  stop(): void {
    this.parado = true;
    this.cancelar();
    this.timer.reset();
  }

  async disconnect(): Promise<void> {
    this.stop();
    for (const remover of this.removedores.splice(0)) remover();
    await this.deps.transport.leave();
  }
}
