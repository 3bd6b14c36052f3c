import { resolveDifficulty } from '../escada';

interface Stimulus {
  type: string;
  value?: string;
  action?: string;
}

/** One light on one phone. */
export interface StimulusEvent {
  sequence: number;
  targetDeviceId: string;
  /** On the room's clock: the server's, or over Bluetooth the host's. */
  fireAtServerMs: number;
  stimulusType: string;
  stimulusValue: string | null;
  expectedAction: string | null;
}

export interface ScheduleRequest {
  deviceIds: readonly string[];
  /** "single_random", "all_simultaneous", or anything else for a stimulus of its own on every phone. */
  syncMode: string;
  difficultyLevel: number;
  params: { stimuli?: readonly Stimulus[]; rounds?: number; durationMs?: number };
  serverNowMs: number;
  leadMs?: number;
}

/** A whole number from 0 to `n` - 1. */
export type RandomSource = (n: number) => number;

const aoAcaso: RandomSource = (n) => Math.floor(Math.random() * Math.max(1, n));
const VERDE: Stimulus = { type: 'color', value: '#22c55e' };

/** How many instants a schedule has, known before it is built. */
export function slotCount({ params, difficultyLevel }: Pick<ScheduleRequest, 'params' | 'difficultyLevel'>): number {
  const intervalo = Math.max(1, resolveDifficulty(difficultyLevel).intervalMs);
  return Math.max(1, params.rounds ?? Math.floor((params.durationMs ?? 30_000) / intervalo));
}

/** Every phone once in a random order, again and again, so that none is left waiting. */
function tirarDoSaco(telefones: readonly string[], quantos: number, sortear: RandomSource): string[] {
  const tirados: string[] = [];
  while (tirados.length < quantos) {
    const saco = [...telefones];
    for (let i = saco.length - 1; i > 0; i--) {
      const j = sortear(i + 1);
      [saco[i], saco[j]] = [saco[j] as string, saco[i] as string];
    }
    tirados.push(...saco);
  }
  return tirados.slice(0, quantos);
}

/** Who lights with what, instant by instant. */
function preencher(pedido: ScheduleRequest, sortear: RandomSource): [string, Stimulus][][] {
  const { deviceIds, syncMode, difficultyLevel, params } = pedido;
  const { stimulusPoolSize } = resolveDifficulty(difficultyLevel);
  const estimulos = (params.stimuli?.length ? params.stimuli : [VERDE]).slice(0, stimulusPoolSize);
  const tirar = () => estimulos[sortear(estimulos.length)] as Stimulus;
  const length = slotCount(pedido);
  if (syncMode === 'single_random') return tirarDoSaco(deviceIds, length, sortear).map((id) => [[id, tirar()]]);
  return Array.from({ length }, () => {
    const deTodos = syncMode === 'all_simultaneous' ? tirar() : null;
    return deviceIds.map((id) => [id, deTodos ?? tirar()]);
  });
}

const MUDAR_PARA = 'move_to:';

/** The action that a stimulus asks for on a phone: its own, or on the harder levels a run to the opposite phone. */
function acaoEm({ deviceIds, difficultyLevel }: Pick<ScheduleRequest, 'deviceIds' | 'difficultyLevel'>) {
  const n = deviceIds.length;
  const invertido = resolveDifficulty(difficultyLevel).mappingComplexity === 'inverted' && n > 1;
  const oposto = (id: string) => deviceIds[(deviceIds.indexOf(id) + Math.floor(n / 2)) % n];
  return (id: string, propria: string | null) => (invertido ? MUDAR_PARA + oposto(id) : propria);
}

/** The stimuli of a whole room, decided ahead. */
export function buildOfflineSchedule(pedido: ScheduleRequest, sortear: RandomSource = aoAcaso): StimulusEvent[] {
  const { deviceIds, serverNowMs, leadMs = 500 } = pedido;
  if (deviceIds.length === 0) return [];
  const { intervalMs } = resolveDifficulty(pedido.difficultyLevel);
  const acao = acaoEm(pedido);
  return preencher(pedido, sortear).flatMap((acesos, sequence) =>
    acesos.map(([targetDeviceId, { type, value, action }]) => ({
      sequence,
      targetDeviceId,
      fireAtServerMs: serverNowMs + leadMs + sequence * intervalMs,
      stimulusType: type,
      stimulusValue: value ?? null,
      expectedAction: acao(targetDeviceId, action ?? null),
    })),
  );
}

/** Deals the turns from `desdeMs` on anew among these phones. When and what lights stays as it was. */
export function redistribuir(
  horario: readonly StimulusEvent[],
  pedido: Pick<ScheduleRequest, 'deviceIds' | 'syncMode' | 'difficultyLevel'>,
  desdeMs: number,
  sortear: RandomSource = aoAcaso,
): StimulusEvent[] {
  const { deviceIds, syncMode } = pedido;
  if (deviceIds.length === 0) return [...horario];
  const acao = acaoEm(pedido);
  const vezes = new Map<number, StimulusEvent[]>();
  for (const evento of horario) {
    if (evento.fireAtServerMs >= desdeMs) vezes.set(evento.sequence, [...(vezes.get(evento.sequence) ?? []), evento]);
  }
  const saco = tirarDoSaco(deviceIds, vezes.size, sortear);
  const dadas = [...vezes.values()].flatMap((acesos, vez) =>
    (syncMode === 'single_random' ? saco.slice(vez, vez + 1) : deviceIds).map((targetDeviceId, i) => {
      const modelo = acesos[i % acesos.length] as StimulusEvent;
      const propria = modelo.expectedAction?.startsWith(MUDAR_PARA) ? null : modelo.expectedAction;
      return { ...modelo, targetDeviceId, expectedAction: acao(targetDeviceId, propria) };
    }),
  );
  return [...horario.filter(({ fireAtServerMs }) => fireAtServerMs < desdeMs), ...dadas];
}
