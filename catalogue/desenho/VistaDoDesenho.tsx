/*
 * Draws a step as one accessible picture: `enquadrar` fixes the frame, `relvado` gives the ground,
 * and `figurasDe` the pieces on top, placed by their groups.
 */
import { View } from 'react-native';
import Svg, { G } from 'react-native-svg';
import type { Diagrama, Passo } from '../diagrama/diagrama';
import { FormasDoDesenho } from './FormasDoDesenho';
import { figurasDe } from './figuras';
import { enquadrar, LARGURA, type Quadro } from './quadro';
import { relvado } from './relvado';

interface Props {
  diagrama: Diagrama;
  /** The step that is shown. */
  passo: Passo;
  /** The same elements on their way to the next step. */
  agora?: Passo;
}

/** One step of a drawing, seen from above. */
export function VistaDoDesenho({ diagrama, passo, agora }: Props) {
  // Computed from the whole drawing rather than from `passo`, so the scale stays the same from
  // step to step.
  const quadro = enquadrar(diagrama);
  // The notes of the step serve as its spoken text: "A" and "B" become "A. B". Notes without a
  // label are skipped.
  const legenda = passo.flatMap((e) => (e.t === 'text' && e.lbl ? [e.lbl] : [])).join('. ');
  // The box has the proportions of the `viewBox`, so the picture fills it without empty bands.
  // Transforms apply from right to left: a figure is scaled and turned around its own point, then
  // moved.
  return (
    <View
      accessible
      role="img"
      aria-label={legenda || 'Desenho do exercício'}
      style={{ width: '100%', aspectRatio: LARGURA / quadro.altura, borderRadius: 14, overflow: 'hidden' }}
    >
      <Svg width="100%" height="100%" viewBox={`0 0 ${LARGURA} ${quadro.altura}`}>
        <Campo diagrama={diagrama} quadro={quadro} />
        {figurasDe(passo, diagrama, quadro, agora).map(({ chave, x, y, escala, rot, ps }) => (
          <G key={chave} transform={`translate(${x} ${y}) rotate(${rot}) scale(${escala})`}>
            <FormasDoDesenho ps={ps} />
          </G>
        ))}
      </Svg>
    </View>
  );
}

function Campo({ diagrama, quadro }: { diagrama: Diagrama; quadro: Quadro }) {
  return <FormasDoDesenho ps={relvado(diagrama, quadro)} />;
}
