import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { esperar } from '@/platform/instantes';

const ULTIMOS_TOQUES_MS = 600;

/** Takes no touch at first: fingers still busy with the drill would press what comes up under them. */
export function DepoisDosToques({ children }: { children: ReactNode }) {
  const [aceita, aceitar] = useState(false);
  useEffect(() => esperar(ULTIMOS_TOQUES_MS, () => aceitar(true)), []);
  return <View style={{ flex: 1, pointerEvents: aceita ? 'auto' : 'none' }}>{children}</View>;
}
