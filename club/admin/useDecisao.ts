import { type Acao, useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';
import { assentar } from '../useMudanca';

/** Sends one change. What belongs only to a success, such as closing the form, stands at its end. */
export type Decisao = Acao<[enviar: (token: string) => Promise<unknown>]>;

/**
 * Runs what an administrator decides on a screen, one at a time: it is busy until the list shows what became of it.
 * After a failure too, since a colleague may have decided the same, or only the reply was lost.
 */
export function useDecisao(recarregar: () => Promise<void>): Decisao {
  const { t } = useI18n();
  const dizer = (falha: unknown) =>
    appAlert(t('common.didntWork'), (falha instanceof Error && falha.message) || t('common.actionFailed'));
  return useAcao(
    async ({ token }, enviar: (token: string) => Promise<unknown>) => {
      await enviar(token).catch(dizer);
      await recarregar();
      await assentar();
    },
    { semSessao: false },
  );
}
