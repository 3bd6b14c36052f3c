import { useNavigation } from 'expo-router';
import type { PoseAnalise } from '@/data/tipos';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { appAlert, PrimaryButton } from '@/ui';
import { criarPlanoRascunho } from '../plano/criarPlanoRascunho';

/** Drafts a plan from the accepted observations, and opens it. */
export function CriarPlano({ analise, tecnico }: { analise: PoseAnalise; tecnico: boolean }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const navegacao = useNavigation();
  const { fazer } = useAcaoLocal(async () => {
    // A second tap may come when the first plan is written and its screen still on the way.
    if (!navegacao.isFocused()) return;
    const rascunho = await criarPlanoRascunho(analise, tecnico);
    if (rascunho.planId === null) appAlert(t('analises.semPlano'), rascunho.motivo);
    else abrir('sessao-plano', { id: rascunho.planId });
  });
  return <PrimaryButton icon="plus" label={t('analises.criarPlano')} onPress={() => fazer()} />;
}
