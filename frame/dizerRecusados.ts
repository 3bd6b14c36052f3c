import { tirarRecusadas } from '@/data/store';
import { estaNaFrente } from '@/platform/frente';
import { t } from '@/shell/traducao';
import { appAlert } from '@/ui';

/** Tells the coach which trainings were refused after "assigned" was read, once somebody is there to read it. */
export async function dizerRecusados(): Promise<void> {
  if (!estaNaFrente()) return;
  const recusados = await tirarRecusadas();
  if (!recusados.length) return;
  const linhas = recusados.map((recusado) => t('acompanhar.refusedBody', recusado));
  appAlert(t('acompanhar.refusedTitle'), linhas.join('\n'));
}
