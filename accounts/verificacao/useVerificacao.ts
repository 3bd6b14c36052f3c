import { apiMyVerificacao } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { atualizarConta } from '../contaAtual';

/** The account's verification, as the server last told it. The stored account, by which analyses are worded, follows. */
export const useVerificacao = () =>
  useCarregar(['verificacao'], async ({ token, user }) => {
    const estado = await apiMyVerificacao(token);
    if (estado.verificado !== !!user.verificado) await atualizarConta();
    return estado;
  });

export type CargaDaVerificacao = ReturnType<typeof useVerificacao>;
