import { apiTelestracaoCriar, apiTelestracoesDoExercicio } from '@/data/api';
import type { SessionInstance, SessionInstanceItem } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { pedirPlantel } from './pedirPlantel';
import { atletaDaAnalise, type DoPlantel, equipaDa } from './plantel';

/** Opens the video analysis of an exercise, and creates it the first time. */
export function useAnalise(sessao: SessionInstance, plantel: DoPlantel[] | null, atletas: DoPlantel[]) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return useAcao(
    async (auth, item: SessionInstanceItem) => {
      const equipa = equipaDa(sessao);
      const membros = plantel ?? (equipa ? await pedirPlantel(auth, equipa) : []);
      const atleta_id = atletaDaAnalise(sessao, [...membros, ...atletas]);
      if (!atleta_id) throw new Error(t('telestracao.semAtleta'));
      const { telestracoes } = await apiTelestracoesDoExercicio(auth.token, item.id);
      const nova = { atleta_id, instance_item_id: item.id, titulo: item.exerciseNome };
      const { id } = telestracoes?.[0] ?? (await apiTelestracaoCriar(auth.token, nova)).telestracao;
      abrir('telestracao', { id: String(id) });
    },
    { titulo: t('telestracao.title'), semMensagem: t('telestracao.naoAbriu'), semSessao: false },
  );
}
