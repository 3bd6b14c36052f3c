/*
 * Draws a card with an icon and, beside it, a text that takes the rest of the row.
 */
import { Cartao, Fila, Icon, type IconName, Text } from '@/ui';

/** How a drill is played. */
export function Explicacao({ icon, texto }: { icon: IconName; texto: string }) {
  return (
    <Cartao>
      <Fila gap={12}>
        <Icon name={icon} size={22} />
        <Text letra="nota" style={{ flex: 1 }}>
          {texto}
        </Text>
      </Fila>
    </Cartao>
  );
}
