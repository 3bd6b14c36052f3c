import type { Auth } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useMostrarNaFrente } from '../useMostrarNaFrente';

/** What each of the game screen's save buttons runs in. After a failure the form stays as it was. */
export function useGuardar(guardar: (auth: Auth) => Promise<unknown>) {
  const { t } = useI18n();
  const mostrarNaFrente = useMostrarNaFrente();
  const { fazer, aFazer } = useAcao((auth) => guardar(auth).then(mostrarNaFrente), {
    titulo: t('jogo.naoGuardar'),
    semLogin: false,
  });
  return { onPress: () => void fazer(), aFazer };
}
