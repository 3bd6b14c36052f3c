import type { PoseAnalise } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { SecondaryButton } from '@/ui';
import { Nota } from './Nota';
import type { useSugestoes } from './useSugestoes';

type Props = { analise: PoseAnalise } & ReturnType<typeof useSugestoes>;

export function Sugerir({ analise, sugeridas, sugerir, aSugerir }: Props) {
  const { t } = useI18n();
  if (sugeridas.has(analise.id)) return <Nota icon="check" cor="success" texto={t('analises.sugerido')} />;
  return (
    <SecondaryButton icon="share" label={t('analises.sugerir')} onPress={() => sugerir(analise)} aFazer={aSugerir} />
  );
}
