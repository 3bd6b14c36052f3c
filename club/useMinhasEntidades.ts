import { apiMinhasEntidades } from '@/data/api';
import { useCarregar } from '@/shell/carregar';

/** What the person is in clubs. A role that was taken away never shows from an earlier visit. */
export const useMinhasEntidades = () =>
  useCarregar(['minhas-entidades'], ({ token }) => apiMinhasEntidades(token), { esquecer: true });
