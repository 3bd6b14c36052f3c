import type { ReactNode } from 'react';
import { Label, Pilha } from '@/ui';

/** A list under its name and the number of its rows. */
export function Seccao({ titulo, total, children }: { titulo: string; total: number; children?: ReactNode }) {
  const legenda = `${titulo} · ${total}`;
  return (
    <Pilha>
      <Label>{legenda}</Label>
      {children}
    </Pilha>
  );
}
