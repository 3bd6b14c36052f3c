/*
 * Draws a decision button, filled with its colour or, as a ghost, only outlined in it.
 */
import { useAspeto } from '@/ui/aspeto';
import { NO_COLORIDO } from '@/ui/constantes';
import type { Cor } from '@/ui/cor';
import { Text } from '@/ui/Text';
import { Toque } from '@/ui/Toque';

interface Props {
  label: string;
  cor: Cor;
  /** Only outlined: the decision that refuses. */
  ghost?: boolean;
  disabled: boolean;
  onPress: () => void;
}

/** One of the decisions of a card; they share its last row. */
export function Botao({ label, cor, ghost, disabled, onPress }: Props) {
  // Borders and backgrounds need the painted colour, while Text takes the colour by name. A
  // ghost's label wears the button's own colour, as there is no fill behind it. The flex of 1
  // gives buttons in the same row equal widths.
  const { pintar } = useAspeto();
  return (
    <Toque
      onPress={onPress}
      disabled={disabled}
      style={[
        { flex: 1, minHeight: 44, padding: 10, alignItems: 'center', justifyContent: 'center', borderRadius: 11 },
        ghost ? { borderWidth: 1, borderColor: pintar(cor) } : { backgroundColor: pintar(cor) },
        disabled && { opacity: 0.5 },
      ]}
    >
      <Text letra="forte" peso={700} centro cor={ghost ? cor : NO_COLORIDO}>
        {label}
      </Text>
    </Toque>
  );
}
