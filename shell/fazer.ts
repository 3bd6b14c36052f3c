import { useRef, useState } from 'react';
import { getAuth, recusouOEscrito } from '@/data/api';
import type { Auth } from '@/data/tipos';
import { appAlert } from './alerta';
import { textoDaFalha } from './falha';
import { useI18n } from './i18n';

export interface Acao<A extends unknown[]> {
  /** Runs the action; a press while it runs does nothing. Never rejects. */
  fazer: (...dados: A) => Promise<void>;
  aFazer: boolean;
  /** With `emLinha`: why the last run failed, until the next begins or `limparErro` is called. */
  erro: string | null;
  limparErro: () => void;
}

/** A text, or how it follows from what the action was called with. */
type Texto<A extends unknown[]> = string | ((...dados: A) => string);

interface Opcoes<A extends unknown[]> {
  /** The title of the alert that tells a failure. */
  titulo?: Texto<A>;
  /** The alert's title where the server refused what was typed: without a network no code is wrong. */
  tituloSeErrado?: Texto<A>;
  /** The text for a failure that says nothing itself. */
  semMensagem?: Texto<A>;
  /** No alert: the screen shows `erro` in a `Mensagem`. Where several actions share one line, a function takes the text. */
  emLinha?: boolean | ((erro: string) => void);
}

/**
 * Runs what a button does on the phone itself, with or without an account. What belongs only to a success (emptying
 * the form, going back) stands at the end of the action; a reload afterwards that fails is not a failure of the
 * action, so it goes there without being awaited.
 */
export function useAcaoLocal<A extends unknown[]>(
  acao: (...dados: A) => Promise<unknown>,
  { titulo, tituloSeErrado, semMensagem, emLinha }: Opcoes<A> = {},
): Acao<A> {
  const { t } = useI18n();
  const ocupada = useRef(false);
  const [aFazer, setAFazer] = useState(false);
  const [erro, setErro] = useState<string | null>(null);

  const fazer = async (...dados: A) => {
    if (ocupada.current) return;
    ocupada.current = true;
    setAFazer(true);
    setErro(null);
    await acao(...dados).catch((falha: unknown) => {
      const texto = (de?: Texto<A>) => (typeof de === 'function' ? de(...dados) : de);
      const dito = textoDaFalha(falha) || (texto(semMensagem) ?? t('common.actionFailed'));
      if (typeof emLinha === 'function') emLinha(dito);
      else if (emLinha) setErro(dito);
      else appAlert((recusouOEscrito(falha) && texto(tituloSeErrado)) || (texto(titulo) ?? t('common.error')), dito);
    });
    ocupada.current = false;
    setAFazer(false);
  };
  return { fazer, aFazer, erro, limparErro: () => setErro(null) };
}

/**
 * Like `useAcaoLocal`, for what needs an account: the action gets the login of that moment. Without one it fails with
 * the text `semLogin`, or does nothing when that is `false`.
 */
export function useAcao<A extends unknown[]>(
  acao: (auth: Auth, ...dados: A) => Promise<unknown>,
  opcoes: Opcoes<A> & { semLogin?: string | false } = {},
): Acao<A> {
  const { t } = useI18n();
  return useAcaoLocal(async (...dados: A) => {
    const auth = await getAuth();
    if (auth) await acao(auth, ...dados);
    else if (opcoes.semLogin !== false) throw new Error(opcoes.semLogin ?? t('common.semLogin'));
  }, opcoes);
}
