import type { ReactNode } from 'react';
import { Cartao, Fila, Icon, Text } from '@/ui';

/** Says what failed, above whatever the screen still has; nothing without a text. */
export function CaixaDeErro({ texto, children }: { texto: string | null; children?: ReactNode }) {
  if (!texto) return null;
  return (
    <Cartao tinta cor="danger" style={{ padding: 12, marginBottom: 12 }}>
      <Fila gap={10} role="alert">
        <Icon name="alert-triangle" size={18} cor="danger" />
        <Text letra="nota" cor="text" style={{ flex: 1 }}>
          {texto}
        </Text>
      </Fila>
      {children}
    </Cartao>
  );
}
