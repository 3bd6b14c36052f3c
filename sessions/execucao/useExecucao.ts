import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { t } from '@/shell/traducao';
import { appAlert } from '@/ui';
import { criarExecucao } from './criarExecucao';
import { gravarItem, gravarSessao, type SessaoLida } from './noTelefone';
import { usePlantel } from './usePlantel';

/** The session as the coach has just left it, its squad, and the edits. None of them is ever dropped or kept waiting. */
export function useExecucao(lida: SessaoLida, recarregar: () => Promise<void>) {
  const [execucao] = useState(() =>
    criarExecucao(lida, {
      sessao: gravarSessao,
      item: gravarItem,
      aoFalhar() {
        appAlert(t('sessaoInstancia.naoGuardou'), t('sessaoInstancia.naoGuardouBody'));
        void recarregar();
      },
    }),
  );
  useLayoutEffect(() => execucao.receber(lida), [execucao, lida]);
  const { sessao, itens } = useSyncExternalStore(execucao.ouvir, execucao.ver);

  const plantel = usePlantel(lida);
  const ids = (plantel ?? lida.atletas).map(({ id }) => id);
  useEffect(() => {
    if (plantel) execucao.acertarPlantel(ids);
  }, [execucao, plantel, ids]);

  return {
    sessao,
    itens,
    plantel,
    togglePresenca: (atleta: string) => execucao.togglePresenca(atleta, ids),
    toggleStatus: () => execucao.toggleStatus(ids, !plantel),
    mudarData: execucao.mudarData,
    patchItem: execucao.patchItem,
  };
}
