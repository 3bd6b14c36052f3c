import type { ReactNode } from 'react';
import { Fila } from '@/ui';

/** The text actions under a record, far enough apart that no two answer to the same touch. */
export function Acoes({ children }: { children: ReactNode }) {
  return (
    <Fila quebra gap={16}>
      {children}
    </Fila>
  );
}
