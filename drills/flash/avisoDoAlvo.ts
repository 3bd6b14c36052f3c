import { ErroBle } from '@/ble/ErroBle';
import { t } from '@/shell/traducao';
import type { EstadoDoFlash } from './tipos';

/** What is wrong with a target. One that has lost the command phone would otherwise only seem not to be chosen. */
export function avisoDoAlvo({ erro, ligacao }: EstadoDoFlash): string | null {
  const semLigacao = ligacao === 'a-religar' || ligacao === 'perdido';
  return erro ?? (semLigacao ? t('drillFlash.bleErro', { msg: new ErroBle('naoLigado').message }) : null);
}
