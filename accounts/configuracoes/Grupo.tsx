import type { ReactNode } from 'react';
import { Label, Pilha } from '@/ui';

/** Rows under a caption. */
export function Grupo({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Pilha gap={0}>
      <Label>{title}</Label>
      <Pilha>{children}</Pilha>
    </Pilha>
  );
}
