import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Campo, escreverNumero, lerNumero } from '@/ui';

interface Props {
  label: string;
  value: number | null;
  /** The largest number that can be typed: a digit too many isn't taken. */
  max: number;
  /** For what the service keeps as a whole number: a comma isn't taken. */
  inteiro?: boolean;
  /** After each key: the number that the text reads as, with a comma or a point, or null. */
  onChange: (valor: number | null) => void;
  style?: StyleProp<ViewStyle>;
}

/** A small field for a number. While it is typed it keeps the text, so that "7," is still there for its "5". */
export function NumBox({ label, value, max, inteiro, onChange, style }: Props) {
  const [escrito, setEscrito] = useState<string | null>(null);
  const mostrado = escrito ?? (value === null ? '' : escreverNumero(value));
  return (
    <Campo
      label={label}
      value={mostrado}
      onChangeText={(texto) => {
        // A minus, or a comma that was hit twice, would make the digits around it no number. An older record may hold
        // either, or too large a number, and is deleted key by key.
        if (!(inteiro ? /^\d*$/ : /^\d*[.,]?\d*$/).test(texto) && !mostrado.startsWith(texto)) return;
        const numero = lerNumero(texto);
        if (numero !== null && numero > Math.max(max, value ?? 0)) return;
        setEscrito(texto);
        onChange(numero);
      }}
      onBlur={() => setEscrito(null)}
      inputMode={inteiro ? 'numeric' : 'decimal'}
      placeholder="—"
      minHeight={48}
      style={[{ flex: 1 }, style]}
    />
  );
}
