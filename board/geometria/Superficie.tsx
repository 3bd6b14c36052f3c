import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, View, type ViewProps } from 'react-native';
import { ouvirRato } from '@/platform/rato';
import { criarGestos, type OuvinteDeGestos } from './gestos';

function criarSuperficie(inicial: OuvinteDeGestos) {
  let ouvinte = inicial;
  let origem = { x: 0, y: 0 };
  const gestos = criarGestos(() => ouvinte);
  const naSuperficie = ({ pageX, pageY }: { pageX: number; pageY: number }) => ({
    x: pageX - origem.x,
    y: pageY - origem.y,
  });
  const tocar = ({ nativeEvent }: GestureResponderEvent) => gestos.tocar(nativeEvent.touches.map(naSuperficie));

  const respostas: ViewProps = {
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant: ({ nativeEvent: { pageX, pageY, locationX, locationY } }) => {
      origem = { x: pageX - locationX, y: pageY - locationY };
      // On Android this keeps a scrolling view around the surface from taking the touch.
      return true;
    },
    onResponderStart: tocar,
    onResponderMove: tocar,
    // A cancelled touch also ends with no finger left; only the release tells a lift from it.
    onResponderEnd: tocar,
    onResponderRelease: ({ nativeEvent }) => gestos.levantar(naSuperficie(nativeEvent)),
    onResponderTerminate: gestos.cancelar,
  };
  const ouvir = (novo: OuvinteDeGestos) => {
    ouvinte = novo;
  };
  return { gestos, respostas, ouvir };
}

/** A view that takes every touch that starts on it, and the mouse. Nothing inside it can be touched. */
export function Superficie({ umDedo, vista, aoContar, style, ...resto }: OuvinteDeGestos & ViewProps) {
  const ref = useRef<View>(null);
  const [{ gestos, respostas, ouvir }] = useState(() => criarSuperficie({ umDedo, vista, aoContar }));
  useLayoutEffect(() => ouvir({ umDedo, vista, aoContar }));
  useEffect(() => ouvirRato(ref.current, gestos.rato), [gestos]);
  useEffect(() => gestos.cancelar, [gestos]);
  const { children, ...daVista } = resto;
  return (
    <View ref={ref} style={style} {...daVista} {...respostas}>
      {/* Android measures a touch from whatever it hit, which must be the surface itself. */}
      <View style={{ flex: 1, pointerEvents: 'none' }}>{children}</View>
    </View>
  );
}
