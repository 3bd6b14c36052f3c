import { recusouDeVez } from '@/data/api';
import { type Acao, useAcao } from '@/shell/fazer';
import { ressaltoPassado } from '@/ui/useRessalto';
import type { Desfecho } from './useDesfecho';

/** Sends one change, and answers with the notice of its success. */
export type Mudanca = Acao<[enviar: (token: string) => Promise<string>]>;

/** Runs the changes of an office tab or a card, one at a time: it is busy until the lists show what the change left. */
export function useMudanca(desfecho: Desfecho, recarregar: () => Promise<void>): Mudanca {
  return useAcao(async ({ token }, enviar: (token: string) => Promise<string>) => {
    const aviso = await enviar(token).catch((falha: unknown) => {
      // The lists may be out of date: a colleague, or an earlier try whose reply was lost, has done the work already.
      // Whoever has lost the role is refused them too, which takes the children's names off the screen.
      if (recusouDeVez(falha)) void recarregar();
      throw falha;
    });
    desfecho.conseguiu(aviso);
    await recarregar();
    await ressaltoPassado();
  }, desfecho.naLinha);
}
