import { apiTelestracaoCriar, apiTelestracoesDoExercicio } from '@/data/api';
import { listAtletas } from '@/data/store';
import { runSyncNow } from '@/data/sync';
import type { Auth, SessionInstance, SessionInstanceItem } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { nomeDoExercicio } from '../nomeDoExercicio';
import { pedirPlantel } from './pedirPlantel';
import { atletasDaAnalise, comNome, type DoPlantel, equipaDa } from './plantel';
import type { DeQuem } from './useDeQuem';

/**
 * An athlete made on this phone has to reach the server first. One sync may not be enough: it may have begun before the
 * athlete was made.
 */
async function enviarSeFaltar(atleta: string): Promise<void> {
  for (let corridas = 0; corridas < 2; corridas++) {
    if ((await listAtletas()).some(({ id, syncedAt }) => id === atleta && !syncedAt)) await runSyncNow();
  }
}

/** Opens the video analysis of one athlete in an exercise, and creates it the first time. */
export function useAnalise(sessao: SessionInstance, plantel: DoPlantel[] | null, atletas: DoPlantel[], deQuem: DeQuem) {
  const { t } = useI18n();
  const { abrir } = useNavegar();

  // Never a guess among several: one child's clip would be shared with another.
  async function escolher(auth: Auth): Promise<string | null> {
    const equipa = equipaDa(sessao);
    const membros = plantel ?? (equipa ? await pedirPlantel(auth, equipa) : []);
    const ids = atletasDaAnalise(sessao, membros);
    if (ids[0] && ids.length === 1) return ids[0];
    const presentes = comNome(ids, [...membros, ...atletas]);
    if (presentes.length === 0) throw new Error(t('telestracao.semAtleta'));
    return deQuem(presentes);
  }

  return useAcao(
    async (auth, item: SessionInstanceItem) => {
      const atleta_id = await escolher(auth);
      if (!atleta_id) return;
      const { telestracoes } = await apiTelestracoesDoExercicio(auth.token, item.id);
      const feita = telestracoes?.find((uma) => uma.atleta_id === atleta_id);
      if (!feita) await enviarSeFaltar(atleta_id);
      const nova = { atleta_id, instance_item_id: item.id, titulo: nomeDoExercicio(item) };
      const { id } = feita ?? (await apiTelestracaoCriar(auth.token, nova)).telestracao;
      abrir('telestracao', { id: String(id) });
    },
    { titulo: t('telestracao.title'), semMensagem: t('telestracao.naoAbriu'), semLogin: false },
  );
}
