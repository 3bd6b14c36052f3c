import { useI18n } from '@/shell/i18n';
import { Cartao, Mensagem } from '@/ui';

/**
 * Says that what was tapped counts as another phone's record, at these minutes. It stands where else the number of waiting
 * records does: below what scrolls, so that it moves no button from under the finger.
 */
export function JaRegistado({ minutos }: { minutos: readonly number[] }) {
  const { t } = useI18n();
  const min = minutos.map((minuto) => `${minuto}'`).join(', ');
  return (
    <Cartao tinta cor="aviso" style={{ marginTop: 8, paddingVertical: 8, paddingHorizontal: 12 }}>
      <Mensagem peso={700} cor="text" texto={t('banco.jaRegistado', { min })} />
    </Cartao>
  );
}
