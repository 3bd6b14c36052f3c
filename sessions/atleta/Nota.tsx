/*
 * Icon and text share one colour, and the icon stays by the first line when the text wraps.
 */
import { type Cor, Fila, Icon, type IconName, Text } from '@/ui';

/** A small text after an icon. */
export function Nota({ icon, texto, cor = 'textMuted' }: { icon: IconName; texto: string; cor?: Cor }) {
  return (
    <Fila gap={6} style={{ alignItems: 'flex-start' }}>
      <Icon name={icon} size={15} cor={cor} />
      <Text letra="detalhe" cor={cor} style={{ flex: 1 }}>
        {texto}
      </Text>
    </Fila>
  );
}
