import type { ComponentProps } from 'react';
import { type Cor, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { comAlfa } from '@/ui/cor';

/** The least height of all that is tapped while a session runs: the coach's hands are cold. */
export const MAOS_FRIAS = 48;

interface Props extends ComponentProps<typeof Toque> {
  borda?: Cor;
  /** Filled with a little of this colour. */
  tinta?: Cor;
}

/** A large key. Its state changes only its colours, never its size. */
export function Tecla({ borda = 'line', tinta, style, ...toque }: Props) {
  const { cores, pintar } = useAspeto();
  return (
    <Toque
      {...toque}
      style={[
        { minHeight: MAOS_FRIAS, justifyContent: 'center', paddingVertical: 6, paddingHorizontal: 10 },
        { borderRadius: 12, borderWidth: 1, borderColor: pintar(borda) },
        { backgroundColor: tinta ? comAlfa(pintar(tinta), 0.12) : cores.campo },
        style,
      ]}
    />
  );
}
