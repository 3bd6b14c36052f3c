import { ApiError } from '@/data/api';

/** The server refuses access and names the module concerned. Its message says all there is to say. */
export const faltaAcesso = (erro: unknown): boolean => erro instanceof ApiError && !!erro.body?.modulo;
