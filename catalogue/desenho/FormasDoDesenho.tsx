/*
 * Turns the plain shape data of a drawing into SVG elements, one `Forma` for each shape. Position
 * in the list is also the stacking order, since SVG paints later elements over earlier ones.
 */
import { Circle, Path, Rect, Text } from 'react-native-svg';
import type { Primitiva } from './primitivas';

/** Draws shapes given as data, in their order. */
export function FormasDoDesenho({ ps }: { ps: readonly Primitiva[] }) {
  // biome-ignore lint/suspicious/noArrayIndexKey: the shapes of a drawing have no name but their place.
  return ps.map((p, i) => <Forma key={i} p={p} />);
}

function Forma({ p }: { p: Primitiva }) {
  if (p.k === 'texto') {
    // Shared by outline and letters, so that both lie exactly on each other; the outline comes
    // first and shows just around the edges.
    const letras = { x: p.x ?? 0, y: p.y, fontSize: p.tam, fontFamily: 'Inter_700Bold', textAnchor: 'middle' } as const;
    return (
      <>
        {p.stroke && (
          <Text {...letras} fill="none" stroke={p.stroke} strokeWidth={p.sw} strokeLinejoin="round">
            {p.txt}
          </Text>
        )}
        <Text {...letras} fill={p.fill}>
          {p.txt}
        </Text>
      </>
    );
  }
  // SVG fills shapes with black unless told otherwise, so an open line without `fill` needs the
  // explicit "none".
  const traco = {
    fill: p.fill ?? 'none',
    stroke: p.stroke ?? 'none',
    strokeWidth: p.sw,
    strokeDasharray: p.dash,
    opacity: p.op,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const;
  // A missing centre means the shape's own origin, which the surrounding group moves into place.
  if (p.k === 'circulo') return <Circle cx={p.cx ?? 0} cy={p.cy ?? 0} r={p.r} {...traco} />;
  if (p.k === 'rect') return <Rect x={p.x} y={p.y} width={p.w} height={p.h} rx={p.rx} {...traco} />;
  return <Path d={p.d} {...traco} />;
}
