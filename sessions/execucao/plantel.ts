import { apiGetTeam, getAuth } from '@/data/api';
import { getSetting, setSetting } from '@/data/store';
import type { Auth, SessionInstance } from '@/data/tipos';
import { t } from '@/shell/traducao';

export interface DoPlantel {
  id: string;
  nome: string;
}

/** The team whose members are the session's squad; without one, the squad is every athlete on the phone. */
export const equipaDa = ({ targetType, targetRef }: SessionInstance): string | null =>
  (targetType === 'group' && targetRef) || null;

const chaveDe = (equipa: string) => `plantel:${equipa}`;

/** The squad as the server last told it; null when it never did. */
export async function plantelGuardado(equipa: string): Promise<DoPlantel[] | null> {
  const texto = await getSetting(chaveDe(equipa));
  try {
    const lido: unknown = JSON.parse(texto ?? '');
    return Array.isArray(lido) ? lido : null;
  } catch {
    return null;
  }
}

export async function pedirPlantel({ token, user }: Auth, equipa: string): Promise<DoPlantel[]> {
  const { team } = await apiGetTeam(token, equipa);
  const plantel = (team?.members ?? []).map(({ atleta_id, atleta }) => ({
    id: atleta_id,
    nome: atleta?.nome || t('jogo.atletaFallback'),
  }));
  // On a slow network the records that are open may by now be somebody else's.
  if ((await getAuth())?.user.id === user.id) await setSetting(chaveDe(equipa), JSON.stringify(plantel));
  return plantel;
}

/** The new squad in the order of the one on screen, newcomers last: nobody moves from under a finger. */
export function manterLugares(antes: readonly DoPlantel[], agora: readonly DoPlantel[]): DoPlantel[] {
  const lugares = new Map(antes.map(({ id }, lugar) => [id, lugar]));
  const lugarDe = ({ id }: DoPlantel) => lugares.get(id) ?? antes.length;
  return [...agora].sort((a, b) => lugarDe(a) - lugarDe(b));
}

/** Whose analysis an exercise of this session opens. */
export function atletaDaAnalise(sessao: SessionInstance, candidatos: readonly DoPlantel[]): string | undefined {
  if (sessao.targetType !== 'group') return sessao.targetRef || undefined;
  return sessao.presencas[0] ?? candidatos[0]?.id;
}
