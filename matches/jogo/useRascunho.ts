import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';

/**
 * What was changed on the screen and not saved yet, to be laid over what the server has. A reload in the background
 * leaves it under the fingers; coming back from another screen drops it, since the game may have changed there.
 */
export function useRascunho<T>() {
  const [rascunho, setRascunho] = useState<T>();
  useFocusEffect(useCallback(() => setRascunho(undefined), []));
  return [rascunho, setRascunho] as const;
}
