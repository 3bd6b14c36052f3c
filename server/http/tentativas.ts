import { Recusa } from './recusa';

interface Regra {
  /** So many wrong guesses are free; each further one doubles the wait. */
  livres: number;
  primeiraEsperaMs: number;
  maiorEsperaMs: number;
}
const DE_QUEM_TENTA: Regra = { livres: 4, primeiraEsperaMs: 30_000, maiorEsperaMs: 15 * 60_000 };
/** The rule for all unknown phones together. Its waits are short: the owner, on a new phone, is in after a moment. */
const DE_TODOS: Regra = { livres: 20, primeiraEsperaMs: 1000, maiorEsperaMs: 30_000 };
/** So long without a wrong guess, and the count starts again: a season's typing slips don't add up. */
const ESQUECER_MS = 6 * 3_600_000;

type Certo<T> = T | null | false;
type Confirmar = <T>(
  agora: string,
  chave: string,
  mensagem: string,
  segredo: () => Promise<Certo<T>> | Certo<T>,
  deTodos?: string,
) => Promise<T>;

export interface Tentativas {
  /**
   * Checks a secret: a wrong one is refused with `mensagem`, and so is any at all before the wait is over. `chave` is
   * who guesses. Where a guesser can take a new name each time, `deTodos` is a key that all share who haven't been
   * right before: their wrong guesses add up.
   */
  confirmar: Confirmar;
  /**
   * Checks a code that finds a person or a room, as `confirmar` does. A right one doesn't wipe out the wrong guesses:
   * whoever guesses may well know one of the many codes.
   */
  confirmarCodigo: Confirmar;
}

/**
 * Wrong guesses of passwords and codes, per account. They are kept outside the database because a refused request undoes
 * whatever it wrote.
 */
export function criarTentativas(): Tentativas {
  const falhadas = new Map<string, { vezes: number; ate: number }>();
  const conhecidos = new Set<string>();

  function exigirVez(chave: string, ms: number): void {
    const { ate = 0 } = falhadas.get(chave) ?? {};
    if (ate <= ms) return;
    throw new Recusa(422, `Demasiadas tentativas. Tenta de novo daqui a ${Math.ceil((ate - ms) / 1000)} segundos.`);
  }

  function contarFalha(chave: string, ms: number, { livres, primeiraEsperaMs, maiorEsperaMs }: Regra): void {
    const antes = falhadas.get(chave);
    const vezes = antes && ms - antes.ate < ESQUECER_MS ? antes.vezes + 1 : 1;
    const espera = vezes <= livres ? 0 : Math.min(primeiraEsperaMs * 2 ** (vezes - livres - 1), maiorEsperaMs);
    falhadas.set(chave, { vezes, ate: ms + espera });
  }

  const confirmarCodigo: Confirmar = async (agora, chave, mensagem, segredo, deTodos) => {
    const ms = Date.parse(agora);
    const comum = conhecidos.has(chave) ? undefined : deTodos;
    exigirVez(chave, ms);
    if (comum) exigirVez(comum, ms);
    const certo = await segredo();
    if (certo) return certo;
    contarFalha(chave, ms, DE_QUEM_TENTA);
    if (comum) contarFalha(comum, ms, DE_TODOS);
    throw new Recusa(422, mensagem);
  };

  const confirmar: Confirmar = async (agora, chave, mensagem, segredo, deTodos) => {
    const certo = await confirmarCodigo(agora, chave, mensagem, segredo, deTodos);
    falhadas.delete(chave);
    if (deTodos) conhecidos.add(chave);
    return certo;
  };
  return { confirmar, confirmarCodigo };
}
