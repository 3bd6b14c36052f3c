import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useId, useSyncExternalStore } from 'react';
import { manterAcordado } from '@/platform/acordado';
import { aoVoltarARede } from '@/platform/aoVoltarARede';
import { aoSairDaFrente, aoVirParaAFrente } from '@/platform/frente';
import { t } from '@/shell/traducao';
import { appAlert } from '@/ui';
import type { BancoDoJogo } from './criarBanco';
import type { VistaDoBanco } from './criarVista';

/** Holds a bench open for as long as its screen is, and gives what it shows. */
export function useBancoAberto(banco: BancoDoJogo): VistaDoBanco {
  // The tag under which this screen keeps the phone awake: closing the upper of two benches must leave the lower one's.
  const ecra = useId();
  // Leaving ends the goal's question before the bench closes, so that a goal without its answer still goes up.
  useFocusEffect(
    useCallback(() => {
      void banco.carregar();
      return () => {
        banco.assistir(null);
        banco.seguir();
      };
    }, [banco]),
  );
  useEffect(() => {
    const largar = [
      banco.abrir((recusas) => appAlert(t('banco.recusado'), recusas.join('\n'))),
      manterAcordado(`banco-${ecra}`),
      aoVirParaAFrente(banco.insistir),
      aoSairDaFrente(banco.soltarGolo),
      aoVoltarARede(banco.insistir),
    ];
    return () => {
      for (const parar of largar) parar();
    };
  }, [banco, ecra]);
  return useSyncExternalStore(banco.ouvir, banco.ver);
}
