import { useState } from 'react';
import { apiCoachSugestoesClinicas, apiSugerirClinica } from '@/data/api/analises';
import { runSync } from '@/data/sync';
import type { PoseAnalise } from '@/data/tipos';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';

/** A coach's suggestions to guardians that a physiotherapist should see an analysis. */
export function useSugestoes() {
  const { t } = useI18n();
  const [sugeridas, setSugeridas] = useState<ReadonlySet<string>>(new Set());
  useCarregar(
    ['analisesSugeridas'],
    async ({ token, user }) => {
      if (user.tipo !== 'treinador') return [];
      const { sugestoes } = await apiCoachSugestoesClinicas(token);
      const ids = sugestoes.filter(({ estado }) => estado !== 'dispensada').map((s) => s.analise_id);
      setSugeridas((antes) => new Set([...antes, ...ids]));
      return ids;
    },
    { esquecer: true },
  );

  const { fazer, aFazer } = useAcao(
    async ({ token }, { id, syncedAt }: PoseAnalise) => {
      // The server takes no suggestion of an analysis that it doesn't know. Should this fail, the request says why.
      if (!syncedAt) await runSync(token).catch(() => {});
      await apiSugerirClinica(token, id);
      setSugeridas((antes) => new Set([...antes, id]));
      appAlert(t('analises.sugeridoTitulo'), t('analises.sugeridoBody'));
    },
    { titulo: t('analises.naoSugerir'), semMensagem: t('analises.naoSugerirBody'), semLogin: false },
  );
  return { sugeridas, sugerir: fazer, aSugerir: aFazer };
}
