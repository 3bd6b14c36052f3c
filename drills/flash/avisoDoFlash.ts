import { t } from '@/shell/traducao';
import type { EstadoDoFlash } from './tipos';

/** What is wrong. A target that has lost the room would otherwise only seem not to be chosen, and a run to be slow. */
export function avisoDoFlash({ erro, ligacao, fase, alvos }: EstadoDoFlash): string | null {
  if (erro) return erro;
  if (ligacao && ligacao !== 'ligado')
    return t(ligacao === 'perdido' ? 'ligacaoDaSala.perdida' : 'ligacaoDaSala.aReligar');
  return fase === 'host-running' && alvos.length === 0 ? t('drillFlash.nenhumAlvo') : null;
}
