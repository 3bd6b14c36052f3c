import type { ReactNode } from 'react';
import { Cartao, type Cor, Text } from '@/ui';

/** One entry of a log. */
export function Registo({ title, cor, children }: { title: string; cor?: Cor; children: ReactNode }) {
  return (
    <Cartao gap={4} cor={cor} testID="registo">
      <Text letra="forte" peso={700}>
        {title}
      </Text>
      {children}
    </Cartao>
  );
}
