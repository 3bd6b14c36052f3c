import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { type DadosDaFicha, getAuth, type MudancaDaLinha } from '@/data/api';
import { apiGuardarLinhas } from '@/data/api/jogos';
import { criarTurno } from '@/data/criarTurno';
import { textoDaFalha } from '@/shell/falha';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';
import { exigirFicha } from '../registos/exigirFicha';
import { useMostrarNaFrente } from '../useMostrarNaFrente';
import { useCargaDaFicha } from './useCargaDaFicha';

type Pedido = (token: string) => Promise<DadosDaFicha | undefined>;

/** Sends a change and shows the sheet that it brings. Tells a failure under `titulo`, and whether it went through. */
export type Agir = (pedido: Pedido, titulo?: string) => Promise<boolean>;

/** The sheet and the one way to change it. Changes go in turn, so that each reply is newer than the one before. */
export function useFicha(id: string) {
  const { t } = useI18n();
  const carga = useCargaDaFicha(id, t('ficha.erroCarregar'));
  const [naVez] = useState(criarTurno);
  const [porGuardar, setPorGuardar] = useState<readonly MudancaDaLinha[]>([]);
  const mostrarNaFrente = useMostrarNaFrente();
  const visitas = useRef(0);
  useFocusEffect(
    useCallback(() => {
      visitas.current += 1;
    }, []),
  );

  async function enviar(pedido: Pedido): Promise<boolean> {
    const auth = await getAuth();
    if (!auth) return false;
    const visita = visitas.current;
    const resposta = await carga.conferirSeFalhar(pedido(auth.token));
    if (resposta === undefined) return true;
    await carga.substituir(exigirFicha(resposta));
    mostrarNaFrente();
    // The coach was on another screen meanwhile, and may have changed there what this reply doesn't know of.
    if (visitas.current !== visita) void carga.recarregar();
    return true;
  }

  const agir: Agir = (pedido, titulo) =>
    naVez(() =>
      enviar(pedido).catch((falha: unknown) => {
        appAlert(titulo ?? t('ficha.naoGuardou'), textoDaFalha(falha));
        return false;
      }),
    );

  /** A card shows its change at once, and the stored values again if it fails. */
  async function mudarLinha(mudanca: MudancaDaLinha): Promise<void> {
    setPorGuardar((antes) => [...antes, mudanca]);
    await agir((token) => apiGuardarLinhas(token, id, [mudanca]));
    setPorGuardar((antes) => antes.filter((outra) => outra !== mudanca));
  }

  return { carga, agir, mudarLinha, porGuardar };
}

export type Mesa = ReturnType<typeof useFicha>;
