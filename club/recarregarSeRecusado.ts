import { semAcesso } from '@/data/api';

/**
 * For an action's `catch`. A 403 or 404 means that the screen is behind: the role is lost, or an earlier try whose
 * reply never came has done the work. The action still fails.
 */
export const recarregarSeRecusado =
  (recarregar: () => Promise<void>) =>
  (erro: unknown): never => {
    if (semAcesso(erro)) void recarregar();
    throw erro;
  };
