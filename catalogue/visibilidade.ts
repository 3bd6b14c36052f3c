import { useEffect, useSyncExternalStore } from 'react';
import { escolheTreinoDe, mostraExercicio, PRODUTO, publicosVisiveis, type TreinoDe } from '@/data/produto';
import { getSetting, setSetting } from '@/data/store';
import type { Exercicio } from '@/data/tipos';
import { useLogin } from '@/shell/login';
import { publicoDe } from './publicos';
import { criarTreinoDe } from './treinoDe';

const treino = criarTreinoDe({
  ler: () => getSetting('treinoDe'),
  guardar: (escolha) => setSetting('treinoDe', escolha),
});

export const definirTreinoDe: (escolha: TreinoDe) => void = treino.definir;

/** Which exercises the signed-in person sees. `mostra` is null until that is known: a list would show too many. */
export function useCatalogoVisivel() {
  const auth = useLogin();
  const conta = auth === null ? null : auth?.user.id;
  const perfil = auth?.user.perfil ?? null;
  const escolha = useSyncExternalStore(treino.ouvir, () => treino.de(conta));

  useEffect(() => {
    if (conta !== undefined) void treino.abrir(conta);
  }, [conta]);

  const treinoDe = escolha ?? 'campo';
  const visiveis = publicosVisiveis(PRODUTO, perfil, treinoDe);
  const escolhe = escolheTreinoDe(PRODUTO, perfil);
  const mostra = (linha: Pick<Exercicio, 'id' | 'origem' | 'categoria' | 'publico' | 'oculto'>) => {
    // An own exercise stays in its author's library, even if it was approved for players whom the author never sees.
    const sempre = linha.origem === 'custom' && !escolhe;
    return mostraExercicio(visiveis, { publico: sempre ? null : publicoDe(linha), oculto: linha.oculto });
  };
  return {
    perfil,
    treinoDe,
    escolhe,
    mostra: escolha === undefined ? null : mostra,
  };
}
