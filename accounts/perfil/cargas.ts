import { apiGetAthleteProfile, apiMyCoachLinks, apiUpdateAthleteProfile, type PerfilDoAtleta } from '@/data/api';
import { conhecidoNoServico, getMyAtleta, isSyncPending, listMedicoes, niveisDosAtletas } from '@/data/store';
import type { Atleta, Auth, Medicao } from '@/data/tipos';
import { useCarregar } from '@/shell/carregar';

const NIVEIS = ['profissional', 'semi_profissional', 'amador'] as const;

/** What the phone knows of the athlete who is signed in. */
export interface PerfilNoTelefone {
  atleta: Atleta;
  /** Newest first. */
  medicoes: Medicao[];
  nivel: (typeof NIVEIS)[number];
  /** The server keeps nothing of a child until a guardian consents. */
  retido: boolean;
  /** Whether the server knows the athlete: only then can there be a photo. */
  noServico: boolean;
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
    noServico: await conhecidoNoServico(atleta.id),
  };
}

/** Null while the own profile lacks a birth date. */
export const usePerfilNoTelefone = () => useCarregar(['perfil'], ({ user }) => lerPerfil(user.id), { local: true });

export const useLigacoes = () => useCarregar(['treinadores-ligados'], ({ token }) => apiMyCoachLinks(token));

/** What the athlete shows in the rankings. */
export function usePerfilPublico() {
  const { dados, substituir, recarregar } = useCarregar(['perfil-publico'], ({ token }) => apiGetAthleteProfile(token));
  const juntar = async (mudanca: Partial<PerfilDoAtleta>) => {
    await substituir((antes) => antes && { ...antes, ...mudanca });
    if (!dados) await recarregar();
  };
  const guardar = async ({ token }: Auth, mudanca: Partial<Omit<PerfilDoAtleta, 'tem_emblema'>>) => {
    await apiUpdateAthleteProfile(token, mudanca);
    await juntar(mudanca);
  };
  return { dados, juntar, guardar };
}
