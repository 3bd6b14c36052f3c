import { haBibliotecaNova, receberBibliotecaGlobal } from '@/data/store';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';

/** Exercises of other coaches that were approved for everybody, and that this phone doesn't have yet. */
export function useBibliotecaGlobal(recarregarLista: () => Promise<void>) {
  const { t } = useI18n();
  const { dados, recarregar, substituir } = useCarregar(['bibliotecaGlobal'], ({ token }) => haBibliotecaNova(token));

  const receber = useAcao(
    async ({ token }) => {
      const n = await receberBibliotecaGlobal(token);
      await substituir(false);
      await recarregarLista();
      appAlert(
        t('exercicios.libraryUpdatedTitle'),
        n > 0 ? t('exercicios.libraryUpdatedBody', { n }) : t('exercicios.libraryUpToDate'),
      );
    },
    { titulo: t('exercicios.updateFailTitle'), semMensagem: t('exercicios.updateFailBody') },
  );
  return { haNovos: dados === true, verificar: recarregar, receber };
}
