import { apiEducandos } from '@/data/api';
import { largarRascunhosClinicos } from '@/data/store';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';

/** The children whose guardian the signed-in person is. */
export const useEducandos = () =>
  useCarregar(['educandos'], async ({ token }) => {
    const lidos = await apiEducandos(token);
    const seguidos = lidos.educandos.filter(({ decide }) => decide !== 'atleta');
    // The drafts can't be deleted on a phone whose storage is full, which still shows the children.
    await largarRascunhosClinicos(seguidos.map(({ atleta_id }) => atleta_id)).catch(() => {});
    return lidos;
  });

/** What stands in the place of what a guardian can't do any more for a child who has turned 18; null before that. */
export function useFez18(atletaId: string): string | null {
  const { t } = useI18n();
  const educando = useEducandos().dados?.educandos.find(({ atleta_id }) => atleta_id === atletaId);
  return educando?.decide === 'atleta' ? t('falhas.fez18', { x: educando.nome }) : null;
}
