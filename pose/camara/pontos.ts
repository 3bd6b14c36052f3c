import type { PoseFrame, PosePoint } from './PoseChannel';

export const MIN_CONFIDENCE = 0.4;

/** What stands for the athlete's hands: the wrists, or the tips of the index fingers. */
export type Track = 'wrist' | 'hand';

export const confiavel = (ponto: PosePoint | undefined): ponto is PosePoint => !!ponto && ponto.score >= MIN_CONFIDENCE;

export const leftPoint = (frame: PoseFrame, track: Track): PosePoint | undefined =>
  track === 'hand' ? frame.leftIndex : frame.leftWrist;

export const rightPoint = (frame: PoseFrame, track: Track): PosePoint | undefined =>
  track === 'hand' ? frame.rightIndex : frame.rightWrist;

/** The hands that can be trusted, the left one first. */
export const confidentPoints = (frame: PoseFrame, track: Track): PosePoint[] =>
  [leftPoint(frame, track), rightPoint(frame, track)].filter(confiavel);
