import { criarAudiencia } from '@/data/criarAudiencia';
import type { TreinoDe } from '@/data/produto';

interface Memoria {
  ler: () => Promise<string | null>;
  guardar: (escolha: TreinoDe) => Promise<void>;
}

type Conta = number | null;

/** What a coach of both kinds trains at the moment: one choice for all screens, kept for the next start. */
export function criarTreinoDe({ ler, guardar }: Memoria) {
  let conta: Conta | undefined;
  let escolha: TreinoDe | undefined;
  const { ouvir, avisar } = criarAudiencia();

  const mudar = (nova: TreinoDe) => {
    escolha = nova;
    avisar();
  };

  return {
    ouvir,

    /** Undefined until it is known what this account chose last. */
    de: (aConta: Conta | undefined) => (aConta === conta ? escolha : undefined),

    /** Reads the stored choice, once per account. */
    async abrir(nova: Conta): Promise<void> {
      if (nova === conta) return;
      conta = nova;
      escolha = undefined;
      const guardada = await ler().catch(() => null);
      // A choice made meanwhile, and another account's, are newer than what was read.
      if (conta === nova && !escolha) mudar(guardada === 'gr' ? 'gr' : 'campo');
    },

    definir(nova: TreinoDe): void {
      mudar(nova);
      guardar(nova).catch(() => {}); // If it can't be stored, it still holds for this run.
    },
  };
}
