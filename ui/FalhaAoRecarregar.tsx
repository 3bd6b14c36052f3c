import { useI18n } from '@/shell/i18n';
import { Fila } from './arrumacao';
import { Mensagem } from './Carregado';
import { Ligacao } from './Ligacao';

/** Says that a reload failed, above the data that are still the former ones; nothing while `texto` is null. */
export function FalhaAoRecarregar({ texto, repetir }: { texto: string | null; repetir: () => Promise<void> }) {
  const { t } = useI18n();
  if (texto === null) return null;
  return (
    <Fila quebra entre>
      <Mensagem texto={texto || t('common.actionFailed')} />
      <Ligacao label={t('common.retry')} onPress={repetir} />
    </Fila>
  );
}
