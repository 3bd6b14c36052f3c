import { esquecerConta } from '@/data/login';
import { donoDosRegistos } from '@/data/store';
import { cancelarAvisosDoAtleta } from '@/shell/avisos';
import { largarRegistos } from '@/shell/login';
import { t } from '@/shell/traducao';
import { appAlert } from '@/ui';

const emCurso = new Set<number>();

/** Takes from the phone an account that was deleted elsewhere, and tells whoever had it open. Each request may ask for it. */
export async function despedirConta(
  conta: number,
  { casa, entrar }: Record<'casa' | 'entrar', () => void>,
): Promise<void> {
  if (emCurso.has(conta)) return;
  emCurso.add(conta);
  try {
    // The screens close first, so that what they write then is deleted with the rest.
    if ((await donoDosRegistos()) === conta) casa();
    if (!(await esquecerConta(conta))) return;
    await cancelarAvisosDoAtleta();
    await largarRegistos();
    entrar();
    appAlert(t('conta.eliminada'), t('conta.eliminadaBody'));
  } finally {
    emCurso.delete(conta);
  }
}
