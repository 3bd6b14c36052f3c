import { recusouDeVez } from '@/data/api';
import { type Acao, useAcao } from '@/shell/fazer';
import { passarRessalto } from '@/ui/useRessalto';
import type { Desfecho } from './useDesfecho';

/** Sends one change, and answers with the notice of its success. */
export type Mudanca = Acao<[enviar: (token: string) => Promise<string>]>;

/** Runs the changes of an office tab or a card, one at a time: it is busy until the lists show what the change left. */
export function useMudanca(desfecho: Desfecho, recarregar: () => Promise<void>): Mudanca {
  return useAcao(async ({ token }, enviar: (token: string) => Promise<string>) => {
    const aviso = await enviar(token).catch((falha: unknown) => {
      // After a refusal the lists may be out of date: a colleague, or an earlier try whose reply was lost, has done the
      // work already. Whoever has lost the role is refused them too, which takes the children's names off the screen.
      if (recusouDeVez(falha)) void recarregar();
      throw falha;
    });
    desfecho.conseguiu(aviso);
    await recarregar();
    // A change moves the rows: the second tap of a double one would exempt the next child, or undo the first.
    await passarRessalto();
  }, desfecho.naLinha);
}
