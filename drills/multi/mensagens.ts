import type { RoomTransport } from '@/ble/deviceMessage';
import { eObjeto } from '@/data/store/linhas';
import type { FlashResultBody } from '../flash/FlashCommands';
import type { StimulusEvent } from '../sala/buildOfflineSchedule';
import type { Reacao, StatsSnapshotEntry } from '../sala/GroupStatsAccumulator';

type Campos = Record<string, unknown>;
type Telefone = 'anfitriao' | 'convidado';

interface Mensagem<P> {
  /** Who may send it over Bluetooth. Online the server sends them all. */
  de: readonly Telefone[];
  /** Gives null for what isn't such a message. */
  ler: (campos: Campos) => P | null;
}

/** Any phone in range can send anything: what isn't of the right form is read as absent. */
const campos = (valor: unknown): Campos => (eObjeto(valor) ? valor : {});

const eInteiro = (valor: unknown): valor is number => Number.isSafeInteger(valor) && (valor as number) >= 0;
const inteiroOuNulo = (valor: unknown) => (eInteiro(valor) ? valor : null);
const textoOuNulo = (valor: unknown) => (typeof valor === 'string' ? valor : null);

/** Reads a phone's id. The server refuses any other, and with it the whole room that the host recorded. */
const lerId = (valor: unknown) =>
  typeof valor === 'string' && valor.trim() && valor.length <= 100 ? valor : undefined;

const lerCor = (valor: unknown) => (typeof valor === 'string' && /^#[0-9a-f]{6}$/i.test(valor) ? valor : undefined);

const semCampos = () => ({});

/** A phone that comes into a room, and its account. */
export interface Participante {
  device_id: string;
  user_id: number | null;
}

function lerParticipante({ device_id, user_id }: Campos): Participante | null {
  const id = lerId(device_id);
  return id ? { device_id: id, user_id: inteiroOuNulo(user_id) } : null;
}

function lerSaida({ device_id }: Campos): Pick<Participante, 'device_id'> | null {
  const id = lerId(device_id);
  return id ? { device_id: id } : null;
}

function lerEstimulo(valor: unknown): StimulusEvent[] {
  const { sequence, targetDeviceId, fireAtServerMs, stimulusType, stimulusValue, expectedAction } = campos(valor);
  const alvo = lerId(targetDeviceId);
  if (!alvo || !eInteiro(sequence) || typeof fireAtServerMs !== 'number') return [];
  return [
    {
      sequence,
      targetDeviceId: alvo,
      fireAtServerMs,
      stimulusType: textoOuNulo(stimulusType) ?? 'color',
      stimulusValue: lerCor(stimulusValue) ?? null,
      expectedAction: textoOuNulo(expectedAction),
    },
  ];
}

/** A reaction in a room. The two ids come only over Bluetooth. */
export interface Resultado extends Omit<Reacao, 'reaction_time_ms'> {
  reaction_time_ms: number | null;
  device_id?: string;
  client_op_id?: string;
}

function lerResultado({ participant_id, reaction_time_ms, correct, device_id, client_op_id }: Campos) {
  if (!eInteiro(participant_id)) return null;
  return {
    participant_id,
    reaction_time_ms: inteiroOuNulo(reaction_time_ms),
    correct: !!correct,
    device_id: lerId(device_id),
    client_op_id: lerId(client_op_id),
  } satisfies Resultado;
}

function lerRelato({ flash_run_id, device_id, sequence, correct, reaction_time_ms }: Campos): FlashResultBody | null {
  const id = lerId(device_id);
  if (!eInteiro(flash_run_id) || !id || !eInteiro(sequence) || typeof correct !== 'boolean') return null;
  return { flash_run_id, device_id: id, sequence, correct, reaction_time_ms: inteiroOuNulo(reaction_time_ms) };
}

const eSnapshot = (valor: unknown): valor is StatsSnapshotEntry[] =>
  Array.isArray(valor) &&
  valor
    .map(campos)
    .every((c) => [c.participant_id, c.total, c.correct, c.sum, c.best === null ? 0 : c.best].every(eInteiro));

/** All that the phones of a room tell each other, in the reaction room and in Flash. */
export const MENSAGENS = {
  sala: {
    EventsScheduled: {
      de: ['anfitriao'],
      ler: ({ events }) => (Array.isArray(events) ? { events: events.flatMap(lerEstimulo) } : null),
    },
    RoomStarted: { de: ['anfitriao'], ler: semCampos },
    RoomFinished: { de: ['anfitriao'], ler: semCampos },
    ResultRecorded: { de: ['anfitriao', 'convidado'], ler: lerResultado },
    ParticipantJoined: { de: ['convidado'], ler: lerParticipante },
    ParticipantLeft: { de: ['convidado'], ler: lerSaida },
    RoomParams: {
      de: ['anfitriao'],
      // A message with `targetColor` is from a Flash room, so it isn't for this drill.
      ler: ({ baseColor, targetColor, difficulty_level }) =>
        targetColor === undefined
          ? { baseColor: lerCor(baseColor), difficulty_level: inteiroOuNulo(difficulty_level) }
          : null,
    },
    PedirPlacar: {
      de: ['convidado'],
      ler: ({ participant_id }) => (eInteiro(participant_id) ? { participant_id } : null),
    },
    Placar: {
      de: ['anfitriao'],
      ler: ({ para, snapshot }) => (eInteiro(para) && eSnapshot(snapshot) ? { para, snapshot } : null),
    },
  },
  flash: {
    FlashTargetLit: {
      de: ['anfitriao'],
      // Without a `deviceId` the message switches all targets off.
      ler: ({ deviceId, flashRunId, sequence, timeoutMs }) => ({
        deviceId: lerId(deviceId) ?? null,
        flashRunId: inteiroOuNulo(flashRunId),
        sequence: inteiroOuNulo(sequence) ?? 0,
        timeoutMs: inteiroOuNulo(timeoutMs),
      }),
    },
    RoomFinished: { de: ['anfitriao'], ler: semCampos },
    ResultRecorded: { de: ['convidado'], ler: lerRelato },
    ParticipantJoined: { de: ['convidado'], ler: ({ participant }) => lerParticipante(campos(participant)) },
    ParticipantLeft: { de: ['convidado'], ler: lerSaida },
    RoomParams: {
      de: ['anfitriao'],
      ler: ({ baseColor, targetColor }) =>
        targetColor === undefined ? null : { baseColor: lerCor(baseColor), targetColor: lerCor(targetColor) },
    },
  },
} satisfies Record<string, Record<string, Mensagem<unknown>>>;

type Mensagens = typeof MENSAGENS;
type Drill = keyof Mensagens;
type Lida<D extends Drill, E extends keyof Mensagens[D]> = Mensagens[D][E] extends Mensagem<infer P> ? P : never;

/** Registers a handler for one of a drill's messages, and gives the function that removes it. */
export type Ouvir<D extends Drill> = <E extends keyof Mensagens[D] & string>(
  evento: E,
  handler: (mensagem: Lida<D, E>) => unknown,
) => () => void;

type OuvirUma<E, P> = (evento: E, handler: (mensagem: P) => unknown) => () => void;

/** What the phones of either drill say of their coming and going. */
export type OuvirChegadas = OuvirUma<'ParticipantJoined', Participante> &
  OuvirUma<'ParticipantLeft', Pick<Participante, 'device_id'>>;

/**
 * Checks that a guest speaks only for itself: each radio is held to the phone's id with which it first greeted. Every
 * guest hears the others' ids, and could otherwise send them out of the room. Before its greeting a guest may send
 * results, but no goodbye.
 */
function criarPorteiro() {
  const telefones = new Map<string, string>();
  return (evento: string, radio: string | undefined, mensagem: object): boolean => {
    const id = 'device_id' in mensagem ? mensagem.device_id : undefined;
    if (radio === undefined || typeof id !== 'string') return true;
    if (evento === 'ParticipantJoined' && !telefones.has(radio)) telefones.set(radio, id);
    const seu = telefones.get(radio);
    return seu === undefined ? evento !== 'ParticipantLeft' : seu === id;
  };
}

/** Lets a phone hear of its room only what the other side may say: `deQuem` is who speaks to it. */
export function criarEscuta<D extends Drill>(
  drill: D,
  transport: Pick<RoomTransport, 'on'>,
  deQuem: Telefone | 'servidor',
): Ouvir<D> {
  const pode = criarPorteiro();
  return (evento, handler) => {
    const { de, ler } = MENSAGENS[drill][evento] as Mensagem<Lida<D, typeof evento>>;
    if (deQuem !== 'servidor' && !de.includes(deQuem)) return () => {};
    return transport.on(evento, (payload, radio) => {
      const mensagem = ler(campos(payload));
      return mensagem === null || !pode(evento, radio, mensagem as object) ? undefined : handler(mensagem);
    });
  };
}
