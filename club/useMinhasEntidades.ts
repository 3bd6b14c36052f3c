import { useEffect } from 'react';
import { apiMinhasEntidades } from '@/data/api';
import { aoVirParaAFrente } from '@/platform/frente';
import { useCarregar } from '@/shell/carregar';

/** What the person is in clubs. A role that was taken away never shows from an earlier visit. */
export function useMinhasEntidades() {
  const carga = useCarregar(['minhas-entidades'], ({ token }) => apiMinhasEntidades(token), { esquecer: true });
  const { dados, recarregar } = carga;
  const porConfirmar = dados?.email_confirmado === false;
  // The link that confirms the address is opened in another app.
  useEffect(() => {
    if (porConfirmar) return aoVirParaAFrente(recarregar);
  }, [porConfirmar, recarregar]);
  return carga;
}
