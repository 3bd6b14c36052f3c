import { buscarEquipa, lerEquipa } from '@/athletes';
import { getAuth } from '@/data/api';
import { comSaidas, getDb, getSetting, setSetting } from '@/data/store';
import type { Auth } from '@/data/tipos';
import { t } from '@/shell/traducao';
import type { DoPlantel } from './plantel';

const chaveDe = (equipa: string) => `plantel:${equipa}`;

/** The squad as the server last told it; null when it never did. */
async function plantelGuardado(equipa: string): Promise<DoPlantel[] | null> {
  const texto = await getSetting(chaveDe(equipa));
  try {
    const lido: unknown = JSON.parse(texto ?? '');
    return Array.isArray(lido) ? lido : null;
  } catch {
    return null;
  }
}

/** The team as its own screen shows it, with the changes made here; null when the phone knows nothing of it. */
export const plantelNoTelefone = async (equipa: string): Promise<DoPlantel[] | null> =>
  (await lerEquipa(equipa))?.membros.map(({ atleta_id: id, nome }) => ({
    id,
    nome: nome === id ? t('jogo.atletaFallback') : nome,
  })) ?? plantelGuardado(equipa);

/**
 * Asks the server for a team's squad, and keeps it. A team that the server refuses to show leaves the phone with its
 * squad.
 */
export const pedirPlantel = ({ token, user }: Auth, equipa: string): Promise<DoPlantel[]> =>
  comSaidas(async (sairam) => {
    await buscarEquipa(token, equipa);
    const plantel = await plantelNoTelefone(equipa);
    if (!plantel) throw new Error(t('equipa.teamGone'));
    const db = await getDb();
    // On a slow network the records that are open may by now be somebody else's.
    if ((await getAuth())?.user.id !== user.id) return plantel;
    return db.transaction(async (tx) => {
      const ficam = plantel.filter(({ id }) => !sairam.includes(id));
      await setSetting(chaveDe(equipa), JSON.stringify(ficam), tx);
      return ficam;
    });
  });
