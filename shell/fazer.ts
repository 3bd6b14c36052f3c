import { useRef, useState } from 'react';
import { appAlert } from '@/ui';
import { useI18n } from './i18n';

export interface Acao<A extends unknown[]> {
  /** Runs the action; a press while it runs does nothing. */
  fazer: (...dados: A) => Promise<void>;
  aFazer: boolean;
}

/**
 * Runs what a button does. A failure is told in an alert, under `titulo` or the common one. What belongs only to a
 * success (emptying the form, going back) stands at the end of the action; a reload afterwards that fails is not a
 * failure of the action, so it goes there without being awaited.
 */
export function useAcao<A extends unknown[]>(acao: (...dados: A) => Promise<unknown>, titulo?: string): Acao<A> {
  const { t } = useI18n();
  const ocupada = useRef(false);
  const [aFazer, setAFazer] = useState(false);

  const fazer = async (...dados: A) => {
    if (ocupada.current) return;
    ocupada.current = true;
    setAFazer(true);
    await acao(...dados).catch((erro: unknown) => {
      appAlert(titulo ?? t('common.error'), erro instanceof Error ? erro.message : t('common.actionFailed'));
    });
    ocupada.current = false;
    setAFazer(false);
  };
  return { fazer, aFazer };
}
