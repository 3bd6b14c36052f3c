import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';
import { moverComRato } from './rato';

/** A scrolling view cuts off its children's touch areas, so it reaches this much above and below them. */
const FOLGA = 6;

interface Props {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A row that scrolls sideways. */
export function Deslizante({ style, children }: Props) {
  const fila = useRef<ScrollView>(null);
  useEffect(() => moverComRato(fila.current?.getScrollableNode()), []);
  return (
    <ScrollView
      ref={fila}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[{ flexGrow: 0, flexShrink: 0, marginVertical: -FOLGA }, style]}
      contentContainerStyle={{ gap: 7, paddingVertical: FOLGA }}
    >
      {children}
    </ScrollView>
  );
}
