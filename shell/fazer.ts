import { useRef, useState } from 'react';
import { appAlert } from '@/ui';
import { useI18n } from './i18n';

export interface Acao<A extends unknown[]> {
  /** Runs the action; a press while it runs does nothing. */
  fazer: (...dados: A) => Promise<void>;
  aFazer: boolean;
}

/** A text, or how it follows from what the action was called with. */
type Texto<A extends unknown[]> = string | ((...dados: A) => string);

/**
 * Runs what a button does. A failure is told in an alert, under `titulo` or the common one; `semMensagem` is the text
 * for a failure that says nothing itself. What belongs only to a success (emptying the form, going back) stands at the
 * end of the action; a reload afterwards that fails is not a failure of the action, so it goes there without being
 * awaited.
 */
export function useAcao<A extends unknown[]>(
  acao: (...dados: A) => Promise<unknown>,
  titulo?: Texto<A>,
  semMensagem?: Texto<A>,
): Acao<A> {
  const { t } = useI18n();
  const ocupada = useRef(false);
  const [aFazer, setAFazer] = useState(false);

  const fazer = async (...dados: A) => {
    if (ocupada.current) return;
    ocupada.current = true;
    setAFazer(true);
    await acao(...dados).catch((erro: unknown) => {
      const texto = (de?: Texto<A>) => (typeof de === 'function' ? de(...dados) : de);
      const dito = erro instanceof Error && erro.message;
      appAlert(texto(titulo) ?? t('common.error'), dito || (texto(semMensagem) ?? t('common.actionFailed')));
    });
    ocupada.current = false;
    setAFazer(false);
  };
  return { fazer, aFazer };
}
