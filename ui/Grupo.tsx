import type { ReactNode } from 'react';
import { Cartao } from './Cartao';

const MARGEM = 4;

/** Rows that belong together, as one card: each is a `Linha simples`. */
export const Grupo = ({ children }: { children: ReactNode }) => (
  <Cartao gap={0} style={{ paddingVertical: MARGEM }}>
    {children}
  </Cartao>
);

const SEM_TOPO = { paddingTop: 0, borderTopWidth: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0 };
const SEM_FUNDO = { paddingBottom: 0, borderBottomWidth: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 };

interface FatiaProps {
  /** Which row it is, from 0, and of how many. */
  lugar: number;
  de: number;
  /** The `gap` of the list, which the slices take back to touch one another. */
  gap?: number;
  children: ReactNode;
}

/** A slice of a `Grupo`, for one row of a `Lista`, so that a long group draws only what is near. */
export const FatiaDoGrupo = ({ lugar, de, gap = 0, children }: FatiaProps) => (
  <Cartao
    gap={0}
    style={[{ paddingVertical: MARGEM }, lugar > 0 && [SEM_TOPO, { marginTop: -gap }], lugar < de - 1 && SEM_FUNDO]}
  >
    {children}
  </Cartao>
);
