import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { Keyboard, View } from 'react-native';

interface Props {
  deslizar: (y: number) => void;
  /** The panel opens with the keyboard: there is room to scroll only once that is up. */
  comTeclado?: boolean;
  /** As a function it is given how to scroll to a place within the panel. */
  children: ReactNode | ((deslizar: (y: number) => void) => ReactNode);
}

/** A panel that opens below the end of a long form brings itself into view. */
export function AVista({ deslizar, comTeclado, children }: Props) {
  const topo = useRef<number | null>(null);
  const mostrar = useEffectEvent(() => topo.current !== null && deslizar(topo.current));
  useEffect(() => {
    if (!comTeclado || Keyboard.isVisible()) return;
    const subscricao = Keyboard.addListener('keyboardDidShow', () => {
      subscricao.remove();
      requestAnimationFrame(() => mostrar());
    });
    return () => subscricao.remove();
  }, [comTeclado]);

  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => {
        if (topo.current === null) deslizar(layout.y);
        topo.current = layout.y;
      }}
    >
      {typeof children === 'function' ? children((y) => deslizar((topo.current ?? 0) + y)) : children}
    </View>
  );
}
