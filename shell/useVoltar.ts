import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { aoVoltar } from '@/platform/voltar';

/** While the component is there and its screen in front, the Back key does this in place of leaving the screen. */
export function useVoltar(fazer: () => void, ativo = true): void {
  const emFoco = useIsFocused();
  const tratar = useEffectEvent(fazer);
  useEffect(() => {
    if (!emFoco || !ativo) return;
    return aoVoltar(() => {
      tratar();
      return true;
    });
  }, [emFoco, ativo]);
}
