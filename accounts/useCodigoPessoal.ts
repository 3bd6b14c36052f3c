import { apiCoachCode } from '@/data/api';
import { useCarregar } from '@/shell/carregar';

/** The code by which others link or appoint this person, once it is known. */
export const useCodigoPessoal = () =>
  useCarregar(['codigo-pessoal'], ({ token }) => apiCoachCode(token)).dados?.coach_code;
