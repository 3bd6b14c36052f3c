import { useIsFocused } from 'expo-router';
import { useEffectEvent, useLayoutEffect } from 'react';
import { confirmar } from './alerta';
import { useI18n } from './i18n';
import { useVoltar } from './useVoltar';
import { useVoltarDaqui } from './useVoltarDaqui';

interface Formulario {
  /** Whether something typed would be lost. */
  alterado: boolean;
  /** Gives up what was typed, and its draft. */
  limpar: () => void;
}

function useRecuar({ alterado, limpar }: Formulario, sair?: () => void): () => void {
  const { t } = useI18n();
  const voltar = useVoltarDaqui();
  const largar = () => {
    limpar();
    (sair ?? voltar)();
  };
  return () => {
    if (!alterado) return largar();
    confirmar(t('common.porGuardar'), t('common.porGuardarBody'), {
      cancelar: t('common.continuarAqui'),
      label: t('common.sairSemGuardar'),
      onPress: largar,
    });
  };
}

/**
 * The way out of a form, for the arrow in its header: `<BackHeader onBack={…} />`. The Back key does the same. It asks
 * before anything typed is lost. Of several that listen to the Back key the last drawn hears it first, so where something
 * inside the form does, call this in a component that stands before it.
 */
export function useSairDoFormulario(formulario: Formulario, sair?: () => void): () => void {
  const recuar = useRecuar(formulario, sair);
  useVoltar(recuar);
  return recuar;
}

const perguntas: (() => void)[] = [];

/** For a header's arrow: whether a form on the screen in front deals with it. */
export function perguntarAoSair(): boolean {
  const perguntar = perguntas.at(-1);
  perguntar?.();
  return !!perguntar;
}

/**
 * Like `useSairDoFormulario`, for a form that is a part of its screen: the arrow and the Back key ask as long as
 * something would be lost.
 */
export function usePerguntarAoSair(alterado: boolean, limpar = () => {}): void {
  const recuar = useRecuar({ alterado, limpar });
  const tratar = useEffectEvent(recuar);
  const emFoco = useIsFocused();
  useVoltar(recuar, alterado);
  useLayoutEffect(() => {
    if (!emFoco || !alterado) return;
    const perguntar = () => tratar();
    perguntas.push(perguntar);
    return () => void perguntas.splice(perguntas.indexOf(perguntar), 1);
  }, [emFoco, alterado]);
}
