import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { t } from '@/shell/traducao';
import { appAlert } from '@/ui';
import { criarExecucao } from './criarExecucao';
import { gravarItem, gravarPorAcertar, gravarSessao, type SessaoLida } from './noTelefone';
import { comConvidados, comNomes } from './plantel';
import { usePlantel } from './usePlantel';

/**
 * The session as the coach has just left it, its squad, and the edits. None of them is ever dropped or kept waiting.
 */
export function useExecucao(lida: SessaoLida, recarregar: () => Promise<void>) {
  const [execucao] = useState(() =>
    criarExecucao(lida, {
      sessao: gravarSessao,
      item: gravarItem,
      porAcertar: (sim) => void gravarPorAcertar(lida.sessao.id, sim).catch(() => {}),
      aoFalhar() {
        appAlert(t('sessaoInstancia.naoGuardou'), t('sessaoInstancia.naoGuardouBody'));
        void recarregar();
      },
    }),
  );
  useLayoutEffect(() => execucao.receber(lida), [execucao, lida]);
  const { sessao, itens } = useSyncExternalStore(execucao.ouvir, execucao.ver);

  const plantel = usePlantel(lida);
  const atletas = plantel?.atletas.map(({ id }) => id) ?? [];
  const ids = plantel && !plantel.substituto ? atletas : null;
  useEffect(() => {
    if (ids) execucao.acertarPlantel(ids);
  }, [execucao, ids]);

  return {
    sessao,
    itens,
    plantel: plantel && comNomes(comConvidados(plantel, sessao, lida.atletas), lida.nomeDe),
    togglePresenca: (atleta: string) => execucao.togglePresenca(atleta, ids),
    marcarTodos: () => execucao.marcarTodos(atletas),
    toggleStatus: () => execucao.toggleStatus(ids),
    mudarData: execucao.mudarData,
    patchItem: execucao.patchItem,
  };
}
