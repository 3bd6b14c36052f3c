import type { ReactNode } from 'react';
import { Text } from '@/ui';

/** A name, and beside it what it is or where to find it. */
export function Nome({ nome, depois }: { nome: string; depois?: ReactNode }) {
  return (
    <Text letra="forte" peso={700}>
      {nome}
      {!!depois && <Text cor="textMuted" peso={400}>{` · ${depois}`}</Text>}
    </Text>
  );
}
