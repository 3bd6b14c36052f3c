import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { eCodigoBle } from './codigo';

/** What whoever types the room's code has to know: their screen opens on the server's rooms. */
export function ComoEntrar({ codigo = '' }: { codigo: string | undefined }) {
  const { t } = useI18n();
  if (!eCodigoBle(codigo)) return null;
  return (
    <Text letra="nota" centro>
      {t('ligacaoDaSala.porBluetooth')}
    </Text>
  );
}
