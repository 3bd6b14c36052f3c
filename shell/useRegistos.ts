import { esperarRegistos } from '@/data/esperarRegistos';
import { type Carga, fimDasLeituras, useCarregarLocal } from './carregar';

const CHAVE = 'registos da conta';

async function receber(): Promise<true> {
  await esperarRegistos();
  // The screens are still reading the records that have just come: until then their lists are those of before.
  await fimDasLeituras(CHAVE);
  return true;
}

/**
 * Ready once the account's records have come to this phone. On a new one it waits for the first pull, fails with it, and
 * goes on by itself when a later one succeeds. It asks nothing while `quando` is false.
 */
export const useRegistos = (quando = true): Carga<true> => useCarregarLocal([CHAVE], receber, { quando });

/** How many rows a list from the phone has; unknown while there are none only because the account's haven't come. */
export function useLinhasSabidas(linhas: number | undefined): number | undefined {
  const { dados } = useRegistos(linhas === 0);
  return linhas === 0 && !dados ? undefined : linhas;
}
