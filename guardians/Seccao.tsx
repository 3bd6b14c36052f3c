import type { ReactNode } from 'react';
import { Label, Pilha } from '@/ui';

interface Props {
  titulo: string;
  /** How many there are, where somebody should see it at a glance. */
  total?: number;
  children?: ReactNode;
}

/** A part of a screen under its name. */
export function Seccao({ titulo, total, children }: Props) {
  return (
    <Pilha style={{ marginTop: 6 }}>
      <Label style={{ marginBottom: 0 }}>{total === undefined ? titulo : [titulo, total].join(' · ')}</Label>
      {children}
    </Pilha>
  );
}
