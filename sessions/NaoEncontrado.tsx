import { useState } from 'react';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { Aviso, Espera } from '@/ui';

/** Stands for a plan or a session that isn't on the phone. It may be on its way, so `texto` shows only after a sync. */
export function NaoEncontrado({ texto, recarregar }: { texto: string; recarregar: () => Promise<void> }) {
  const [procurado, setProcurado] = useState(false);
  useSincronizarAoFocar(() => recarregar().then(() => setProcurado(true)));
  return procurado ? <Aviso tipo="falha" texto={texto} /> : <Espera />;
}
