import { Recusa } from './recusa';

const LIVRES = 5;
const PRIMEIRA_ESPERA_MS = 30_000;
const MAIOR_ESPERA_MS = 15 * 60_000;

type Certo<T> = T | null | false;

/**
 * Wrong guesses of passwords and codes, per account: from the fifth on, each doubles the wait. They are kept outside
 * the database because a refused request undoes whatever it wrote.
 */
export function criarTentativas() {
  const falhadas = new Map<string, { vezes: number; ate: number }>();

  /** Checks a secret: a wrong one is refused with `mensagem`, and so is any at all before the wait is over. */
  return async function confirmar<T>(
    agora: string,
    chave: string,
    mensagem: string,
    segredo: () => Promise<Certo<T>> | Certo<T>,
  ): Promise<T> {
    const ms = Date.parse(agora);
    const antes = falhadas.get(chave);
    if (antes && antes.ate > ms) {
      const segundos = Math.ceil((antes.ate - ms) / 1000);
      throw new Recusa(422, `Demasiadas tentativas. Tenta de novo daqui a ${segundos} segundos.`);
    }
    const certo = await segredo();
    if (certo) {
      falhadas.delete(chave);
      return certo;
    }
    const vezes = (antes?.vezes ?? 0) + 1;
    const espera = vezes < LIVRES ? 0 : Math.min(PRIMEIRA_ESPERA_MS * 2 ** (vezes - LIVRES), MAIOR_ESPERA_MS);
    falhadas.set(chave, { vezes, ate: ms + espera });
    throw new Recusa(422, mensagem);
  };
}
export type Confirmar = ReturnType<typeof criarTentativas>;
