import { Fila } from './arrumacao';
import { Cartao } from './Cartao';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';

/** A card that says what a screen is for, or how its drill is played. */
export function Explicacao({ icon = 'info-circle', texto }: { icon?: IconName; texto: string }) {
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
