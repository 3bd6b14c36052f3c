/*
 * Draws an on/off button over Quadrado and presents it as a switch. It keeps no state: a press
 * only calls onPress, and the parent has to pass the new ligado back.
 */
import { Icon, type IconName } from '@/ui';
import { Glifo } from './Glifo';
import type { GlifoDeControlo } from './glifos.dados';
import { Quadrado } from './Quadrado';

export const INTERRUPTOR = { lado: 34, glifo: 17 } as const;

interface Props {
  icone?: IconName;
  glifo?: GlifoDeControlo;
  ligado: boolean;
  rotulo: string;
  /** Dimmed, but it still reports a tap. */
  apagado?: boolean;
  onPress: () => void;
}

export function Interruptor({ icone, glifo, ligado, rotulo, apagado, onPress }: Props) {
  // Quadrado calls this with the colour that suits its fill, so the drawing follows ligado. When
  // both are given, icone wins over glifo.
  const desenhar = (cor: string) =>
    icone ? (
      <Icon name={icone} size={INTERRUPTOR.glifo} color={cor} />
    ) : (
      glifo && <Glifo id={glifo} tam={INTERRUPTOR.glifo} cor={cor} />
    );
  return (
    <Quadrado
      role="switch"
      aria-checked={ligado}
      rotulo={rotulo}
      lado={INTERRUPTOR.lado}
      cheio={ligado}
      onPress={onPress}
      desenhar={desenhar}
      style={apagado && { opacity: 0.45 }}
    />
  );
}
