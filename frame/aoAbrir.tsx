import { useFocusEffect, useNavigation, useRouter } from 'expo-router';
import { ctx } from 'expo-router/_ctx';
import { type ComponentType, useCallback, useEffect, useRef, useState } from 'react';
import { recarregarApp } from '@/platform/atualizacoes';
import { t } from '@/shell/i18n';
import { useContaDosRegistos } from '@/shell/login';
import type { Rota as NomeDaRota } from '@/shell/rotas';
import * as kit from '@/ui';
import { Amparo } from './Amparo';

/** In the browser a screen's code can be missing: the server stopped, or has a newer build by now. */
function naoAbriu(): void {
  kit.appAlert(t('common.error'), t('common.actionFailed'), [
    { text: t('common.retry'), onPress: () => void recarregarApp() },
  ]);
}

type Rota = ComponentType & {
  /** Loads the screen ahead. If that fails, opening it tries again. */
  preparar: () => Promise<void>;
};

/**
 * Whether another account has signed in over this screen: what the former one was writing there, or reading about a
 * child, is neither shown to the new one nor saved as theirs. The way back then leads to the home, which opens anew.
 */
function useDeOutraConta(): boolean {
  const router = useRouter();
  const navegacao = useNavigation();
  const conta = useContaDosRegistos();
  const de = useRef(conta);
  const [deOutra, setDeOutra] = useState(false);
  useEffect(() => {
    if (conta === undefined || conta === de.current) return;
    // The screen in front is the one where they signed in.
    if (de.current !== undefined && !navegacao.isFocused()) setDeOutra(true);
    de.current = conta;
  }, [conta, navegacao]);
  useFocusEffect(
    useCallback(() => {
      if (!deOutra) return;
      const pilha = navegacao.getState();
      if (pilha?.routes[pilha.index]?.name !== 'index') router.dismissTo('/');
      // From here on the home opens anew, and so does any screen that the way there has left standing.
      setDeOutra(false);
    }, [deOutra, navegacao, router]),
  );
  return deOutra;
}

/**
 * A route whose screen loads when it is first opened. Not through Suspense: what it reveals, React holds back for
 * 300 ms.
 */
export function aoAbrir(carregar: () => Promise<ComponentType>): Rota {
  let Ecra: ComponentType | undefined;
  const buscar = async () => {
    Ecra = await carregar();
  };
  // biome-ignore lint/correctness/noComponentHookFactories: called once per route, when its file loads.
  function Rota() {
    const [pronto, setPronto] = useState(!!Ecra);
    const deOutraConta = useDeOutraConta();
    useEffect(() => {
      if (!pronto) buscar().then(() => setPronto(true), naoAbriu);
    }, [pronto]);
    return <Amparo>{pronto && Ecra && !deOutraConta && <Ecra />}</Amparo>;
  }
  return Object.assign(Rota, { preparar: () => buscar().catch(() => {}) });
}

/** Loads ahead the screen that a route has, and what it is made of: a piece of the kit loads when it is first named. */
export async function prepararRota(rota: NomeDaRota): Promise<void> {
  Object.values(kit);
  await (ctx(`./${rota}.tsx`).default as Rota).preparar();
}
