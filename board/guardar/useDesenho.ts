import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { carregarDesenho } from '@/catalogue';
import { appAlert } from '@/ui';
import { criarGuarda, type Gravacao } from './guarda';
import { repoApp } from './repositorio';

const guardaDe = (ex: string | undefined) =>
  criarGuarda(ex, {
    repositorio: repoApp(),
    daPlataforma: carregarDesenho,
    daquiA(ms, fazer) {
      const relogio = setTimeout(fazer, ms);
      return () => clearTimeout(relogio);
    },
  });

function alertar(gravacao: Gravacao, nome: string | undefined): void {
  if (gravacao.tipo === 'gravado') {
    appAlert('Desenho gravado', nome ? `Guardado em «${nome}».` : 'Guardado neste exercício.');
  } else if (gravacao.tipo === 'conflito') {
    appAlert(
      'Este desenho mudou noutro sítio',
      'Foi gravado noutro lado depois de o teres aberto — provavelmente na consola. Não gravei por cima. Sai e volta a abrir para veres a versão nova.',
    );
  } else appAlert('Não consegui gravar', gravacao.erro);
}

/** The drawing of the exercise `ex`, loaded once per opening; without `ex`, a draft. A save tells how it ended. */
export function useDesenho(ex: string | undefined, nome: string | undefined) {
  const guarda = useMemo(() => guardaDe(ex), [ex]);
  const estado = useSyncExternalStore(guarda.ouvir, guarda.estado);
  useEffect(() => {
    void guarda.abrir();
    return guarda.fechar;
  }, [guarda]);

  const contar = (gravacao: Gravacao) => alertar(gravacao, nome);
  return {
    ...estado,
    mudar: guarda.mudar,
    repetir: guarda.abrir,
    gravar: () => guarda.gravar(contar),
    gravarSePreciso: () => guarda.gravarSePreciso(contar),
  };
}

export type DesenhoAberto = ReturnType<typeof useDesenho>;
