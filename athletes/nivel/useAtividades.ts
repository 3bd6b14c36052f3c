import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { buscarJogos, carregarAtividades } from './atividades';

async function ler() {
  const falhas: string[] = [];
  const atividades = await carregarAtividades((erro) => falhas.push(erro.message));
  return { atividades, falha: falhas[0] ?? null };
}

/** What the phone knows, at once; and again when the server has answered about the matches. */
export function useAtividades() {
  const carga = useCarregarLocal(['atividades'], ler);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the answer doesn't depend on who reads it afterwards.
  useCarregar(['meusJogos'], ({ token }) =>
    buscarJogos(token)
      .finally(carga.recarregar)
      .then(() => true),
  );
  return carga;
}
