/*
 * Builds a header from a title and a close button and hands it to Painel, which keeps it still
 * while the children scroll. The title is also the panel's name for the screen reader, and the
 * header and the panel close through the same onFechar.
 */
import type { ReactNode } from 'react';
import { Fila, Icon, Text, Toque } from '@/ui';
import { MARGEM, Painel } from './Painel';

interface Props {
  titulo: string;
  onFechar: () => void;
  children: ReactNode;
}

/** A panel with a title and a close button. */
export function Folha({ titulo, onFechar, children }: Props) {
  const cabeca = (
    <Fila gap={12} style={{ paddingVertical: 10, paddingHorizontal: MARGEM }}>
      <Text role="heading" letra="titulo" numberOfLines={1} style={{ flex: 1 }}>
        {titulo}
      </Text>
      <Toque aria-label="Fechar" folga={10} onPress={() => onFechar()} style={{ padding: 2 }}>
        <Icon name="x" size={20} cor="textMuted" />
      </Toque>
    </Fila>
  );
  return (
    <Painel nome={titulo} veu={0.55} cabeca={cabeca} onFechar={onFechar}>
      {children}
    </Painel>
  );
}
