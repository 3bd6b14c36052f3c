import type { ReactElement, ReactNode } from 'react';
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

/**
 * The same card in slices, one for each row of a `Lista`, so that a long group draws only what is near. `gap` is the
 * list's own, which the slices take back.
 */
export const emGrupo = (linhas: readonly ReactElement[], gap: number): ReactElement[] =>
  linhas.map((linha, i) => (
    <Cartao
      key={linha.key}
      gap={0}
      style={[
        { paddingVertical: MARGEM },
        i > 0 && [SEM_TOPO, { marginTop: -gap }],
        i < linhas.length - 1 && SEM_FUNDO,
      ]}
    >
      {linha}
    </Cartao>
  ));
