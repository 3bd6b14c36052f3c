/*
 * Gives the gallery's sections one frame, whose name is both the heading and the region's
 * accessible label, and a handler that does nothing.
 */
import type { ReactNode } from 'react';
import { Pilha, Text } from '@/ui';

export const nada = () => {};

export function Seccao({ nome, children }: { nome: string; children: ReactNode }) {
  return (
    <Pilha role="region" aria-label={nome} gap={12} style={{ marginBottom: 32 }}>
      <Text role="heading" letra="titulo" cor="accent">
        {nome}
      </Text>
      {children}
    </Pilha>
  );
}
