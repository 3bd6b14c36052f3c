import type { ComponentProps, ReactNode } from 'react';
import { Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';

const DEDO = 44;

interface Props extends Omit<ComponentProps<typeof Toque>, 'children' | 'onPress'> {
  rotulo: string;
  lado: number;
  /** Filled with the accent colour. */
  cheio?: boolean;
  onPress: () => void;
  /** What it shows, in the colour that can be read on it. */
  desenhar: (cor: string) => ReactNode;
}

/** A square button of the board; however small, it answers on 44 by 44. */
export function Quadrado({ rotulo, lado, cheio, onPress, desenhar, style, ...resto }: Props) {
  const { tokens, corDoTexto } = useAspeto();
  return (
    <Toque
      aria-label={rotulo}
      opacidade={0.6}
      folga={Math.max(0, (DEDO - lado) / 2)}
      onPress={() => onPress()}
      {...resto}
      style={[
        { width: lado, height: lado, alignItems: 'center', justifyContent: 'center', borderRadius: 10, borderWidth: 1 },
        { backgroundColor: cheio ? tokens.accent : tokens.surface, borderColor: cheio ? tokens.accent : tokens.line },
        style,
      ]}
    >
      {desenhar(cheio ? tokens.onAccent : corDoTexto('textMuted'))}
    </Toque>
  );
}
