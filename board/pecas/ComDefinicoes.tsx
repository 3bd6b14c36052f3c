import { createContext, type ReactNode, useContext, useId } from 'react';
import { Defs, LinearGradient, Path, Pattern, Stop } from 'react-native-svg';
import { GRADIENTE } from './cores';

/** What this picture adds to the ids `oq-net` and `oq-gold`. */
export const SufixoDosIds = createContext('');

/**
 * The net pattern and the gold gradient for the primitives inside, once in each `Svg`. A browser shares ids over the
 * whole page, and one that points into a hidden screen paints nothing: hence ids of this picture's own.
 */
export function ComDefinicoes({ children }: { children: ReactNode }) {
  const sufixo = `-${useId().replace(/\W/g, '')}`;
  if (useContext(SufixoDosIds)) return children;
  return (
    <SufixoDosIds value={sufixo}>
      <Defs>
        <Pattern id={`oq-net${sufixo}`} width={16} height={16} patternUnits="userSpaceOnUse">
          <Path d="M16 0 L0 0 0 16" stroke="rgba(255,255,255,0.30)" strokeWidth={1} fill="none" />
        </Pattern>
        <LinearGradient id={`${GRADIENTE.id}${sufixo}`} x1="0" y1="0" x2="0" y2="1">
          <Stop offset={0} stopColor={GRADIENTE.de} />
          <Stop offset={1} stopColor={GRADIENTE.para} />
        </LinearGradient>
      </Defs>
      {children}
    </SufixoDosIds>
  );
}
