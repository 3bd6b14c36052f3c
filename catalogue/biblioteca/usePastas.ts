import { useState } from 'react';
import { apiPastas, type RespostaDasPastas } from '@/data/api';
import { criarTurno } from '@/data/criarTurno';
import { useCarregar } from '@/shell/carregar';

export type MudarPastas = (pedir: () => Promise<RespostaDasPastas>) => Promise<void>;

/** The person's folders, which live on the server only. */
export function usePastas() {
  const { dados, substituir, conferirSeFalhar } = useCarregar(
    ['pastas'],
    async ({ token }) => (await apiPastas(token)).pastas,
  );
  const [naVez] = useState(criarTurno);

  /** One request after the other: each answer holds all folders, and a late one would undo what came after it. */
  const mudar: MudarPastas = (pedir) => naVez(async () => substituir((await conferirSeFalhar(pedir())).pastas));
  return { pastas: dados ?? [], mudar };
}
