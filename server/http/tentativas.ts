import { Recusa } from './recusa';

const LIVRES = 5;
const PRIMEIRA_ESPERA_MS = 30_000;
const MAIOR_ESPERA_MS = 15 * 60_000;
/** So long without a wrong guess, and the count starts again: a season's typing slips don't add up. */
const ESQUECER_MS = 6 * 3_600_000;

type Certo<T> = T | null | false;
type Confirmar = <T>(
  agora: string,
  chave: string,
  mensagem: string,
  segredo: () => Promise<Certo<T>> | Certo<T>,
) => Promise<T>;

export interface Tentativas {
  /** Checks a secret: a wrong one is refused with `mensagem`, and so is any at all before the wait is over. */
  confirmar: Confirmar;
  /** The same for a code that finds a person or a room. Knowing one of many doesn't wipe out the wrong guesses. */
  confirmarCodigo: Confirmar;
}

/**
 * Wrong guesses of passwords and codes, per account: from the fifth on, each doubles the wait. They are kept outside
 * the database because a refused request undoes whatever it wrote.
 */
export function criarTentativas(): Tentativas {
  const falhadas = new Map<string, { vezes: number; ate: number }>();

  const confirmarCodigo: Confirmar = async (agora, chave, mensagem, segredo) => {
    const ms = Date.parse(agora);
    const antes = falhadas.get(chave);
    if (antes && antes.ate > ms) {
      const segundos = Math.ceil((antes.ate - ms) / 1000);
      throw new Recusa(422, `Demasiadas tentativas. Tenta de novo daqui a ${segundos} segundos.`);
    }
    const certo = await segredo();
    if (certo) return certo;
    const vezes = antes && ms - antes.ate < ESQUECER_MS ? antes.vezes + 1 : 1;
    const espera = vezes < LIVRES ? 0 : Math.min(PRIMEIRA_ESPERA_MS * 2 ** (vezes - LIVRES), MAIOR_ESPERA_MS);
    falhadas.set(chave, { vezes, ate: ms + espera });
    throw new Recusa(422, mensagem);
  };

  const confirmar: Confirmar = async (agora, chave, mensagem, segredo) => {
    const certo = await confirmarCodigo(agora, chave, mensagem, segredo);
    falhadas.delete(chave);
    return certo;
  };
  return { confirmar, confirmarCodigo };
}
