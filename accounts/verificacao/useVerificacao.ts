import { apiMyVerificacao } from '@/data/api';
import { useCarregar } from '@/shell/carregar';

/** The account's verification, as the server last told it. */
export const useVerificacao = () => useCarregar(['verificacao'], ({ token }) => apiMyVerificacao(token));

export type CargaDaVerificacao = ReturnType<typeof useVerificacao>;
