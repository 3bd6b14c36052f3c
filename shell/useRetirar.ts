import { confirmar } from './alerta';
import type { Recarga } from './carregar';
import { useAcao } from './fazer';

interface Textos {
  titulo: string;
  texto: string;
  label: string;
  /** The title of the alert that tells a failure, and its text for one that says nothing itself. */
  falhou: string;
  semMensagem?: string;
  semLogin: string | false;
  /** Set for what can be had again: the button then doesn't look destructive. */
  style?: 'default';
}

/**
 * Gives what a row's button does that takes something back, or deletes it: it asks, sends it, and loads anew. Each row
 * is a component with a hook of its own, so that one removal never waits for another, nor gets lost behind it.
 */
export function useRetirar(
  { conferirSeFalhar, recarregar }: Recarga,
  retirar: (token: string) => Promise<unknown>,
  { titulo, texto, label, style, falhou, ...resto }: Textos,
): () => void {
  const { fazer } = useAcao(
    async ({ token }) => {
      await conferirSeFalhar(retirar(token));
      await recarregar();
    },
    { titulo: falhou, ...resto },
  );
  return () => confirmar(titulo, texto, { label, style, onPress: fazer });
}
