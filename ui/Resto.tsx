import { type ReactNode, startTransition, useEffect, useState } from 'react';

/** Whether the first frame is painted: what can wait is drawn only then, and a tap meanwhile goes first. */
export function useDepoisDoPrimeiroFrame(): boolean {
  const [aVez, setAVez] = useState(false);
  useEffect(() => {
    const frame = requestAnimationFrame(() => startTransition(() => setAVez(true)));
    return () => cancelAnimationFrame(frame);
  }, []);
  return aVez;
}

/** What a long screen has below the phone's lower edge: it is drawn once the person sees what stands above. */
export function Resto({ children }: { children: ReactNode }) {
  return useDepoisDoPrimeiroFrame() && children;
}
