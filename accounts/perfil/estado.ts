import { useRef, useState } from 'react';
import {
  apiConsentStatus,
  apiGetAthleteProfile,
  apiMyCoachLinks,
  apiUpdateAthleteProfile,
  type PerfilDoAtleta,
} from '@/data/api';
import { getMyAtleta, isSyncPending, listMedicoes, niveisDosAtletas } from '@/data/store';
import type { Atleta, Medicao } from '@/data/tipos';
import { type Carga, useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';

const NIVEIS = ['profissional', 'semi_profissional', 'amador'] as const;

/** What the phone knows of the athlete who is signed in. */
export interface PerfilNoTelefone {
  atleta: Atleta;
  /** Newest first. */
  medicoes: Medicao[];
  nivel: (typeof NIVEIS)[number];
  /** The server keeps nothing of a child until a guardian consents. */
  retido: boolean;
}

/** Takes what changes in the own record, and the write that keeps it. */
export type MudarAtleta = (campos: Partial<Atleta>, gravar: Promise<void>) => void;

async function lerPerfil(userId: number): Promise<PerfilNoTelefone | null> {
  const atleta = await getMyAtleta(userId);
  if (!atleta?.dataNascimento) return null;
  const niveis = await niveisDosAtletas();
  return {
    atleta,
    medicoes: await listMedicoes(atleta.id),
    nivel: NIVEIS.find((nivel) => nivel === niveis[atleta.id]) ?? 'amador',
    retido: await isSyncPending(),
  };
}

/** Null while the own profile lacks a birth date. */
export const usePerfilNoTelefone = (userId: number): Carga<PerfilNoTelefone | null> =>
  useCarregarLocal(['perfil', userId], () => lerPerfil(userId));

export const useConsentimento = () => useCarregar(['consentimento'], ({ token }) => apiConsentStatus(token));
export const useLigacoes = () => useCarregar(['treinadores-ligados'], ({ token }) => apiMyCoachLinks(token));

/** What the athlete shows in the rankings. */
export function usePerfilPublico(token: string) {
  const { dados, substituir, recarregar } = useCarregar(['perfil-publico'], (auth) => apiGetAthleteProfile(auth.token));
  const juntar = async (mudanca: Partial<PerfilDoAtleta>) => {
    await substituir((antes) => antes && { ...antes, ...mudanca });
    if (!dados) await recarregar();
  };
  const guardar = async (mudanca: Partial<Omit<PerfilDoAtleta, 'tem_emblema'>>) => {
    await apiUpdateAthleteProfile(token, mudanca);
    await juntar(mudanca);
  };
  return { dados, juntar, guardar };
}

/**
 * A switch whose state the server keeps: it moves at once, and goes back when the server refuses. No press is dropped
 * while another is on its way, since what was just made public by mistake must be taken back.
 */
export function useInterruptor(guardado: boolean, guardar: (valor: boolean) => Promise<void>) {
  const { t } = useI18n();
  const [pedido, setPedido] = useState<boolean>();
  const ultimo = useRef(Promise.resolve());

  const mudar = (valor: boolean) => {
    setPedido(valor);
    ultimo.current = ultimo.current
      .then(() => guardar(valor))
      .catch((erro: Error) => appAlert(t('perfil.naoFoiPossivel'), erro.message || t('perfil.tentaDeNovo')))
      .then(() => setPedido((atual) => (atual === valor ? undefined : atual)));
  };
  return { valor: pedido ?? guardado, mudar };
}
