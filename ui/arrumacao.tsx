import { View, type ViewProps } from 'react-native';

type Props = ViewProps & { gap?: number };

/** One below the other. */
export function Pilha({ gap = 8, style, ...resto }: Props) {
  return <View {...resto} style={[{ gap }, style]} />;
}

interface FilaProps extends Props {
  /** What doesn't fit goes on in the next row. */
  quebra?: boolean;
  /** The first and the last stand at the two ends. */
  entre?: boolean;
}

/** Side by side, centred on one line. */
export function Fila({ gap = 8, quebra, entre, style, ...resto }: FilaProps) {
  return (
    <View
      {...resto}
      style={[
        { flexDirection: 'row', alignItems: 'center', gap },
        quebra && { flexWrap: 'wrap' },
        entre && { justifyContent: 'space-between' },
        style,
      ]}
    />
  );
}
