import type { ComponentType } from 'react';
import { aoAbrir } from './aoAbrir';
import type { Rota } from './rotas';

/** A route whose screen is still to be built. */
export function aCaminho(rota: Rota): ComponentType {
  return aoAbrir(async () => {
    const { EmConstrucao } = await import('./EmConstrucao');
    return () => <EmConstrucao rota={rota} />;
  });
}
