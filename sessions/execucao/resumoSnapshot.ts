import { paramsResumo } from '@/data/store';
import type { SessionInstanceItem } from '@/data/tipos';
import { t } from '@/shell/traducao';
import { escreverNumero } from '@/ui';

type Planeado = Pick<SessionInstanceItem, 'sets' | 'params' | 'durationSec' | 'restSec'>;

/** What was planned for an exercise, in one line. */
export const resumoSnapshot = ({ sets, params, durationSec, restSec }: Planeado): string =>
  [
    sets != null && t('sessaoInstancia.series', { n: sets }),
    paramsResumo(params, escreverNumero),
    durationSec != null && t('sessaoInstancia.min', { n: Math.round(durationSec / 60) }),
    restSec != null && t('sessaoInstancia.desc', { n: restSec }),
  ]
    .filter(Boolean)
    .join(' · ');
