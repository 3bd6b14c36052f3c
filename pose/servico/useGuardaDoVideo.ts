import { useEffect, useState } from 'react';
import { largarVideo } from '@/platform/videos';
import { guardaDoVideo } from './guardaDoVideo';

/** The screen's copy of a chosen clip; it goes when the screen is left, but never under a running upload. */
export function useGuardaDoVideo() {
  const [guarda] = useState(() => guardaDoVideo(largarVideo));
  useEffect(() => guarda.abrir(), [guarda]);
  return guarda;
}
