import { type ComponentType, useEffect, useState } from 'react';
import { recarregarApp } from '@/platform/atualizacoes';
import { t } from '@/shell/i18n';
import { appAlert } from '@/ui';
import { Amparo } from './Amparo';

/** In the browser a screen's code can be missing: the server stopped, or has a newer build by now. */
function naoAbriu(): void {
  appAlert(t('common.error'), t('common.actionFailed'), [
    { text: t('common.retry'), onPress: () => void recarregarApp() },
  ]);
}

/**
 * A route whose screen loads when it is first opened. Not through Suspense: what it reveals, React holds back for
 * 300 ms.
 */
export function aoAbrir(carregar: () => Promise<ComponentType>): ComponentType {
  let Ecra: ComponentType | undefined;
  // biome-ignore lint/correctness/noComponentHookFactories: called once per route, when its file loads.
  return function Rota() {
    const [pronto, setPronto] = useState(!!Ecra);
    useEffect(() => {
      if (pronto) return;
      carregar().then((ecra) => {
        Ecra = ecra;
        setPronto(true);
      }, naoAbriu);
    }, [pronto]);
    return <Amparo>{pronto && Ecra && <Ecra />}</Amparo>;
  };
}
