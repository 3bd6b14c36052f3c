import { useFocusEffect, useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { runSyncNow } from '@/data/agenda';
import { aoEnviar } from '@/data/sync';
import { aoVoltarARede } from '@/platform/aoVoltarARede';
import { fimDasLeituras, recarregarAVista } from './carregar';

/**
 * Asks for a sync each time the screen gains focus, and shows what it brought if the screen is still there. The
 * screen's own reads go first: the store serves one caller at a time, and a run begins by looking at every table.
 */
export function useSincronizarAoFocar(recarregar: () => Promise<void>): void {
  const emFoco = useIsFocused();
  const mostrar = useEffectEvent(() => void recarregar());
  useEffect(() => {
    if (!emFoco) return;
    let aqui = true;
    void fimDasLeituras()
      .then(runSyncNow)
      .then(() => {
        if (aqui) mostrar();
      });
    return () => {
      aqui = false;
    };
  }, [emFoco]);
}

/** Loads again after each sync run that sent something, whoever asked for it, while the screen is in front. */
export function useRecarregarAoEnviar(recarregar: () => Promise<unknown>): void {
  const emFoco = useIsFocused();
  const mostrar = useEffectEvent(() => void recarregar());
  useEffect(() => (emFoco ? aoEnviar(() => mostrar()) : undefined), [emFoco]);
}

const recarregarComRede = () => aoVoltarARede(() => void recarregarAVista());

/** What could not be loaded without a network shows once there is one, for a screen that offers no retry. */
export const useRecarregarComRede = (): void => useFocusEffect(recarregarComRede);
