import { useI18n } from '@/shell/i18n';
import { FalhaAoRecarregar, Mensagem, Pilha } from '@/ui';
import { COR_DA_FALTA } from '@/ui/constantes';
import type { Desfecho } from './useDesfecho';

interface Props {
  desfecho: Pick<Desfecho, 'erro' | 'aviso'>;
  /** Why the data on show could not be loaded again. It is no failure of the action before it, and has its own line. */
  recarga?: string | null;
  repetir: () => Promise<void>;
}

/**
 * The lines that say how an action ended. They stand between the header and what scrolls, so that they are in view
 * after an action far down.
 */
export function LinhasDoDesfecho({ desfecho: { erro, aviso }, recarga, repetir }: Props) {
  const { t } = useI18n();
  if (!erro && !aviso && !recarga) return null;
  return (
    <Pilha gap={4} style={{ paddingBottom: 10 }}>
      <Mensagem texto={erro} peso={700} cor={COR_DA_FALTA} />
      <Mensagem role="status" texto={aviso} peso={700} cor="bom" />
      {!!recarga && <FalhaAoRecarregar texto={t('clube.desatualizado', { erro: recarga })} repetir={repetir} />}
    </Pilha>
  );
}
