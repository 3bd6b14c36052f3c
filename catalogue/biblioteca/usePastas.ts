import { useRef } from 'react';
import { apiPastas, type RespostaDasPastas } from '@/data/api';
import { useCarregar } from '@/shell/carregar';

export type MudarPastas = (pedir: () => Promise<RespostaDasPastas>) => Promise<void>;

/** The person's folders, which live on the server only. */
export function usePastas() {
  const { dados, substituir, conferirSeFalhar } = useCarregar(
    ['pastas'],
    async ({ token }) => (await apiPastas(token)).pastas,
  );
  const ultima = useRef<Promise<unknown>>(Promise.resolve());

  /** One request after the other: each answer holds all folders, and a late one would undo what came after it. */
  const mudar: MudarPastas = (pedir) => {
    const feito = ultima.current.then(async () => substituir((await conferirSeFalhar(pedir())).pastas));
    ultima.current = feito.catch(() => {});
    return feito;
  };
  return { pastas: dados ?? [], mudar };
}
