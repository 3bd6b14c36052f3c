import { textoDaFalha } from '@/shell/falha';
import { type Acao, useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';
import { passarRessalto } from '@/ui/useRessalto';

/**
 * Sends one change. What should happen only after a success, such as closing the form, stands at the end of `enviar`.
 * `semMensagem` is for a failure that says nothing itself.
 */
export type Decisao = Acao<[enviar: (token: string) => Promise<unknown>, semMensagem?: string]>;

/**
 * Runs what an administrator decides on a screen, one at a time: it is busy until the list shows what became of it.
 * After a failure too, since a colleague may have decided the same, or only the reply was lost.
 */
export function useDecisao(recarregar: () => Promise<void>): Decisao {
  const { t } = useI18n();
  return useAcao(
    async ({ token }, enviar: (token: string) => Promise<unknown>, semMensagem = t('common.actionFailed')) => {
      await enviar(token).catch((falha: unknown) =>
        appAlert(t('common.didntWork'), textoDaFalha(falha) || semMensagem),
      );
      await recarregar();
      await passarRessalto();
    },
    { semLogin: false },
  );
}
