import { useCallback, useEffect, useRef } from 'react';
import type { PoseChannel, PoseFrame } from './PoseChannel';

const NINGUEM_APOS_MS = 1000;

/** Gives a reader of the channel's frame that finds none after a second without a push: the athlete has left. */
export function useFrameRecente(channel: PoseChannel): () => PoseFrame | undefined {
  const ultimo = useRef(Number.NEGATIVE_INFINITY);
  useEffect(
    () =>
      channel.subscribe(() => {
        ultimo.current = performance.now();
      }),
    [channel],
  );
  return useCallback(
    () => (performance.now() - ultimo.current < NINGUEM_APOS_MS ? channel.frame : undefined),
    [channel],
  );
}
