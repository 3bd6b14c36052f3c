import { useIsFocused } from 'expo-router';
import { useEffectEvent, useLayoutEffect } from 'react';
import { aoVoltar } from '@/platform/voltar';

/** While the component is there and its screen in front, the Back key does this in place of leaving the screen. */
export function useVoltar(fazer: () => void, ativo = true): void {
  const emFoco = useIsFocused();
  const tratar = useEffectEvent(fazer);
  // A layout effect listens from when the component shows: a later one would leave a quick press to what lies below.
  useLayoutEffect(() => {
    if (!emFoco || !ativo) return;
    return aoVoltar(() => {
      tratar();
      return true;
    });
  }, [emFoco, ativo]);
}
