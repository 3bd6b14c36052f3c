import { useRef } from 'react';
import { apiPastas, type RespostaDasPastas } from '@/data/api';
import { haBibliotecaNova, receberBibliotecaGlobal } from '@/data/store';
import { useCarregar } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useSessao } from '@/shell/sessao';
import { appAlert } from '@/ui';

/** The person's folders, which live on the server only. */
export function usePastas() {
  const auth = useSessao();
  const { dados, substituir } = useCarregar(['pastas'], async ({ token }) => (await apiPastas(token)).pastas);
  const ultima = useRef<Promise<unknown>>(Promise.resolve());

  /** One request after the other: each answer holds all folders, and a late one would undo what came after it. */
  const mudar = (pedir: (token: string) => Promise<RespostaDasPastas>): Promise<void> => {
    const feito = ultima.current.then(async () => {
      if (auth) await substituir((await pedir(auth.token)).pastas);
    });
    ultima.current = feito.catch(() => {});
    return feito;
  };
  return { pastas: dados ?? [], mudar };
}

/** Exercises of other coaches that were approved for everybody, and that this phone doesn't have yet. */
export function useBibliotecaGlobal(recarregarLista: () => Promise<void>) {
  const { t } = useI18n();
  const auth = useSessao();
  const { dados, recarregar, substituir } = useCarregar(['bibliotecaGlobal'], ({ token }) => haBibliotecaNova(token));

  const { fazer, aFazer } = useAcaoLocal(
    async () => {
      if (!auth) return;
      const n = await receberBibliotecaGlobal(auth.token);
      await substituir(false);
      await recarregarLista();
      appAlert(
        t('exercicios.libraryUpdatedTitle'),
        n > 0 ? t('exercicios.libraryUpdatedBody', { n }) : t('exercicios.libraryUpToDate'),
      );
    },
    { titulo: t('exercicios.updateFailTitle'), semMensagem: t('exercicios.updateFailBody') },
  );
  return { haNovos: !!auth && dados === true, verificar: recarregar, atualizar: fazer, aAtualizar: aFazer };
}
