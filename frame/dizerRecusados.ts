import { tirarDesenhosRecusados, tirarRecusadas } from '@/data/store';
import { estaNaFrente } from '@/platform/frente';
import { t } from '@/shell/traducao';
import { appAlert } from '@/ui';

async function dizerDesenhos(): Promise<void> {
  const nomes = await tirarDesenhosRecusados();
  if (!nomes.length) return;
  appAlert(t('desenho.recusado'), nomes.map((nome) => t('desenho.recusadoBody', { nome })).join('\n'));
}

/** Tells the coach what was refused after it had counted as done, once somebody is there to read it. */
export async function dizerRecusados(): Promise<void> {
  if (!estaNaFrente()) return;
  const recusados = await tirarRecusadas();
  // One alert would take the other's place.
  if (!recusados.length) return dizerDesenhos();
  const linhas = recusados.map((recusado) => t('acompanhar.refusedBody', recusado));
  appAlert(t('acompanhar.refusedTitle'), linhas.join('\n'), [
    { text: t('common.close'), onPress: () => void dizerDesenhos() },
  ]);
}
