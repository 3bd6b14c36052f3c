import { t } from '@/shell/traducao';
import type { EstadoDoFlash } from './tipos';

/** What is wrong. A target that has lost the room would otherwise only seem not to be chosen, and a run to be slow. */
export function avisoDoFlash({ erro, ligacao }: EstadoDoFlash): string | null {
  if (erro || !ligacao || ligacao === 'ligado') return erro;
  return t(ligacao === 'perdido' ? 'ligacaoDaSala.perdida' : 'ligacaoDaSala.aReligar');
}
