/*
 * Lays out one button and three switches in a row and keeps no state: a press only calls the
 * parent back, and the row changes when new props arrive.
 */
import { Fila } from '@/ui';
import type { Registo } from '../pecas/realista';
import { Glifo } from './Glifo';
import { INTERRUPTOR, Interruptor } from './Interruptor';
import { Quadrado } from './Quadrado';

interface Props {
  grelha: boolean;
  /**
   * Can be true while there is no step before; the switch then still shows as off.
   */
  fantasma: boolean;
  /** There is a step before the one shown. */
  podeFantasma: boolean;
  registo: Registo;
  onCampo: () => void;
  onGrelha: () => void;
  onFantasma: () => void;
  onRegisto: () => void;
}

/** What the canvas shows: the field, the grid, the step before, symbols or figures. */
export function Chips({ grelha, fantasma, podeFantasma, registo, onCampo, onGrelha, onFantasma, onRegisto }: Props) {
  // Glyph, label and lit state all follow from this one value, so they cannot disagree; each label
  // says what is shown and what a tap changes it to.
  const real = registo === 'real';
  return (
    <Fila gap={10}>
      <Quadrado
        rotulo="Campo: modalidade e vista"
        lado={INTERRUPTOR.lado}
        onPress={onCampo}
        desenhar={(cor) => <Glifo id="campo" tam={INTERRUPTOR.glifo} cor={cor} />}
      />
      <Interruptor glifo="grelha" rotulo="Grelha métrica" ligado={grelha} onPress={onGrelha} />
      <Interruptor
        glifo="camadas"
        rotulo="Mostrar o passo anterior por baixo"
        ligado={fantasma && podeFantasma}
        apagado={!podeFantasma}
        onPress={onFantasma}
      />
      <Interruptor
        glifo={real ? 'realista' : 'simbolos'}
        rotulo={real ? 'Peças realistas — tocar para símbolos' : 'Símbolos — tocar para peças realistas'}
        ligado={real}
        onPress={onRegisto}
      />
    </Fila>
  );
}
