import { View, type ViewProps } from 'react-native';

type Props = ViewProps & { gap?: number };

/** Android leaves out a view that only lays out, and with it what a screen reader would say of it. */
const ficar = (props: ViewProps) => (props.role || props['aria-label'] || props['aria-live']) && { collapsable: false };

/** One below the other. */
export function Pilha({ gap = 8, style, ...resto }: Props) {
  return <View {...ficar(resto)} {...resto} style={[{ gap }, style]} />;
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
      {...ficar(resto)}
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
