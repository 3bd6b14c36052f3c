import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { carregarDesenho } from '@/catalogue';
import { getExercicio } from '@/data/store';
import { t } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { appAlert, confirmar } from '@/ui';
import { criarGuarda, type Gravacao } from './guarda';
import { repoApp } from './repositorio';

const guardaDe = (ex: string | undefined) =>
  criarGuarda(ex, {
    repositorio: repoApp(),
    daPlataforma: carregarDesenho,
    originalDe: async (id) => (await getExercicio(id))?.copiaDe ?? null,
    daquiA(ms, fazer) {
      const relogio = setTimeout(fazer, ms);
      return () => clearTimeout(relogio);
    },
  });

function alertar(gravacao: Gravacao, nome: string | undefined, entrar: () => void): void {
  if (gravacao.tipo === 'gravado') {
    appAlert('Desenho gravado', nome ? `Guardado em «${nome}».` : 'Guardado neste exercício.');
  } else if (gravacao.tipo === 'conflito') {
    appAlert(
      'Este desenho mudou noutro sítio',
      'Foi gravado noutro lado depois de o teres aberto — provavelmente na consola. Não gravei por cima. Sai e volta a abrir para veres a versão nova.',
    );
  } else if (gravacao.semSessao) {
    // The drawing stays open below the sign-in: nobody has to give it up to be able to save it.
    confirmar('Não consegui gravar', gravacao.erro, {
      cancelar: t('common.close'),
      label: t('conta.iniciarSessao'),
      style: 'default',
      onPress: entrar,
    });
  } else appAlert('Não consegui gravar', gravacao.erro);
}

/** The drawing of the exercise `ex`, loaded once per opening; without `ex`, a draft. A save tells how it ended. */
export function useDesenho(ex: string | undefined, nome: string | undefined) {
  const { abrir } = useNavegar();
  const guarda = useMemo(() => guardaDe(ex), [ex]);
  const estado = useSyncExternalStore(guarda.ouvir, guarda.estado);
  useEffect(() => {
    void guarda.abrir();
    return guarda.fechar;
  }, [guarda]);

  const contar = (gravacao: Gravacao) => alertar(gravacao, nome, () => abrir('conta'));
  return {
    ...estado,
    rascunho: !ex,
    mudar: guarda.mudar,
    repetir: guarda.abrir,
    gravar: () => guarda.gravar(contar),
    gravarSePreciso: () => guarda.gravarSePreciso(contar),
  };
}

export type DesenhoAberto = ReturnType<typeof useDesenho>;
