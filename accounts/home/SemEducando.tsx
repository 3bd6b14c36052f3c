/*
 * Stands in for the child's card while there is none, and offers the code field only once the load
 * is ready.
 */
import type { Carga, Recarga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Aviso, Cartao } from '@/ui';
import { LigarEducando } from './LigarEducando';

interface Props {
  /** The load of the guardian's children. */
  carga: Recarga & Pick<Carga<unknown>, 'estado' | 'erro' | 'semRede'>;
}

export function SemEducando({ carga }: Props) {
  const { t } = useI18n();
  const { estado, erro, semRede, recarregar } = carga;
  if (estado === 'erro') {
    // Without a network the texts are fixed ones; otherwise the load's own message shows, or a
    // general one if it is empty.
    const falha = semRede
      ? { title: t('home.semLigacao'), texto: t('home.semEducandoRede') }
      : { texto: erro || t('common.actionFailed') };
    return <Aviso tipo="falha" {...falha} botao={{ label: t('common.retry'), onPress: recarregar }} />;
  }
  const sabeSe = estado === 'pronto';
  return (
    <Cartao title={t(sabeSe ? 'home.semEducando' : 'common.loading')} gap={10}>
      {sabeSe && <LigarEducando carga={carga} />}
    </Cartao>
  );
}
