import { t } from '@/shell/traducao';
import type { EstadoDoFlash } from './tipos';

/**
 * The warning on a Flash screen. Without it, a target that has lost the room would only seem never to be chosen, and a
 * run that can't go on to be slow.
 */
export function avisoDoFlash({ erro, ligacao, fase, alvos }: EstadoDoFlash): string | null {
  if (erro) return erro;
  if (ligacao && ligacao !== 'ligado')
    return t(ligacao === 'perdido' ? 'ligacaoDaSala.perdida' : 'ligacaoDaSala.aReligar');
  return fase === 'host-running' && alvos.length === 0 ? t('drillFlash.nenhumAlvo') : null;
}
