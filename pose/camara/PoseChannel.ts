import { criarAudiencia } from '@/data/criarAudiencia';
import type { Orientacoes, Tamanho } from '@/platform/camara.tipos';

/** A landmark in fractions of the camera's view, from its top left corner; outside 0 to 1 when it is out of sight. */
export interface PosePoint {
  x: number;
  y: number;
  /** How visible it is, from 0 to 1. */
  score: number;
}

/** The model's index of each named point. Left and right are the athlete's own, whatever the mirror shows. */
export const INDICES = {
  nose: 0,
  leftShoulder: 11,
  rightShoulder: 12,
  leftElbow: 13,
  rightElbow: 14,
  leftWrist: 15,
  rightWrist: 16,
  leftIndex: 19,
  rightIndex: 20,
  leftHip: 23,
  rightHip: 24,
} as const;

export type PoseFrame = Partial<Record<keyof typeof INDICES, PosePoint>>;

/** What a screen knows of the athlete in front of its camera. Plain state: changing it draws nothing. */
export interface PoseChannel {
  /** The last pose seen, however long ago: `useFrameRecente` tells whether somebody is still there. */
  frame?: PoseFrame;
  allPoints: readonly PosePoint[];
  /** `hz` is for the screen's own meter to write. */
  metrics: { inferenceMs: number; hz: number };
  frameCount: number;
  /** In pixels. No detection arrives until the screen has written it: see `medirVista`. */
  viewSize: Tamanho;
  /** While the question about the camera is open, it is neither permitted nor `refused`. */
  status: Orientacoes & { permission: boolean; refused?: boolean; error?: string };
  /** The listener runs inside every push, so it must be short. */
  subscribe(listener: () => void): () => void;
  push(frame: PoseFrame, allPoints: readonly PosePoint[], inferenceMs: number): void;
}

export function createChannel(): PoseChannel {
  const { ouvir, avisar } = criarAudiencia();
  const channel: PoseChannel = {
    allPoints: [],
    metrics: { inferenceMs: 0, hz: 0 },
    frameCount: 0,
    viewSize: { w: 0, h: 0 },
    status: { permission: false },
    subscribe: ouvir,
    push(frame, allPoints, inferenceMs) {
      channel.frame = frame;
      channel.allPoints = allPoints;
      channel.frameCount += 1;
      const antes = channel.metrics.inferenceMs;
      channel.metrics.inferenceMs = antes === 0 ? inferenceMs : 0.8 * antes + 0.2 * inferenceMs;
      avisar();
    },
  };
  return channel;
}

/** Notes the size of the view that the camera fills; for that view's `onLayout`. */
export function medirVista(channel: PoseChannel, { width, height }: { width: number; height: number }): void {
  channel.viewSize = { w: width, h: height };
}
