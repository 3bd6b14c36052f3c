/*
 * Draws a title, an optional subtitle and a switch as one touchable row. It keeps no state: a tap
 * passes `!value` to `onValueChange`, and the switch turns only when the caller hands back the new
 * `value`. Role and checked state sit on the row, since that is what gets pressed.
 */
import { Fila, Pilha } from './arrumacao';
import { Calha } from './campos';
import type { Cor } from './cor';
import { Text } from './Text';
import { Toque } from './Toque';

interface Props {
  title: string;
  subtitle?: string;
  /** The subtitle's colour. */
  cor?: Cor;
  value: boolean;
  onValueChange: (valor: boolean) => void;
}

/** A switch beside what it does; all of the row takes the tap. */
export function Interruptor({ title, subtitle, cor, value, onValueChange }: Props) {
  return (
    <Toque
      role="switch"
      aria-checked={value}
      folga={{ x: 0, y: 12 }}
      opacidade={1}
      onPress={() => onValueChange(!value)}
    >
      <Fila gap={12}>
        <Pilha gap={3} style={{ flex: 1 }}>
          <Text letra="forte">{title}</Text>
          {!!subtitle && (
            <Text letra="detalhe" cor={cor}>
              {subtitle}
            </Text>
          )}
        </Pilha>
        <Calha value={value} />
      </Fila>
    </Toque>
  );
}
