import { Fila, Pilha } from './arrumacao';
import { Toggle } from './campos';
import type { Cor } from './cor';
import { Text } from './Text';

interface Props {
  title: string;
  subtitle?: string;
  /** The subtitle's colour. */
  cor?: Cor;
  value: boolean;
  onValueChange: (valor: boolean) => void;
}

/** A switch beside what it does. */
export function Interruptor({ title, subtitle, cor, value, onValueChange }: Props) {
  return (
    <Fila gap={12}>
      <Pilha gap={3} style={{ flex: 1 }}>
        <Text letra="forte">{title}</Text>
        {!!subtitle && (
          <Text letra="detalhe" cor={cor}>
            {subtitle}
          </Text>
        )}
      </Pilha>
      <Toggle label={title} value={value} onValueChange={onValueChange} />
    </Fila>
  );
}
