import { useI18n } from '@/shell/i18n';
import { Fila, Ligacao, Mensagem } from '@/ui';

/** Above results that are still those of before; nothing without a text. */
export function FalhaAoRecarregar({ texto, repetir }: { texto: string | null; repetir: () => Promise<void> }) {
  const { t } = useI18n();
  if (!texto) return null;
  return (
    <Fila quebra entre>
      <Mensagem texto={texto} />
      <Ligacao label={t('common.retry')} onPress={repetir} />
    </Fila>
  );
}
