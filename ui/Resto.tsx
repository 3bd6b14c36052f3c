import { type ReactNode, startTransition, useEffect, useState } from 'react';

/**
 * What a long screen has below the phone's lower edge: it is drawn once the person sees what stands above, and a tap
 * meanwhile goes first.
 */
export function Resto({ children }: { children: ReactNode }) {
  const [aVez, setAVez] = useState(false);
  useEffect(() => {
    const frame = requestAnimationFrame(() => startTransition(() => setAVez(true)));
    return () => cancelAnimationFrame(frame);
  }, []);
  return aVez && children;
}
