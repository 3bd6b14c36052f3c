import { useI18n } from '@/shell/i18n';
import { Fila, Icon, type IconName, Text } from '@/ui';
import type { EstadoDaPilula } from '../estados';
import { Pilula } from '../Pilula';

interface Props {
  texto: string;
  estado?: EstadoDaPilula;
  /** A small line, in place of a record's bold name. */
  detalhe?: boolean;
  icon?: IconName;
}

/** A text with the pill of its state at the end of the row. */
export function ComEstado({ texto, estado, detalhe, icon }: Props) {
  const { t } = useI18n();
  return (
    <Fila>
      {icon && <Icon name={icon} size={15} />}
      <Text letra={detalhe ? 'detalhe' : 'forte'} peso={detalhe ? undefined : 700} style={{ flex: 1 }}>
        {texto}
      </Text>
      {estado && <Pilula label={t(estado.chave)} cor={estado.cor} />}
    </Fila>
  );
}
