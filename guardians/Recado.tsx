import type { ReactNode } from 'react';
import { Cartao, Fila, Icon, type IconName, Text } from '@/ui';

interface Props {
  icon: IconName;
  cor: `#${string}`;
  /** A text, or a few that read as one. */
  children: ReactNode;
}

/** What somebody should know before they read on, behind an icon. */
export function Recado({ icon, cor, children }: Props) {
  return (
    <Cartao tinta cor={cor} style={{ borderWidth: 0 }}>
      <Fila gap={10}>
        <Icon name={icon} size={18} cor={cor} />
        <Text letra="nota" cor="text" style={{ flex: 1 }}>
          {children}
        </Text>
      </Fila>
    </Cartao>
  );
}
