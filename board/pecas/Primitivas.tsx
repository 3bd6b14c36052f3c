import { useContext } from 'react';
import { Circle, Ellipse, G, Path, Rect, Text } from 'react-native-svg';
import { familiaDoPeso } from '@/ui/fontes';
import { SufixoDosIds } from './ComDefinicoes';
import type { Primitiva, Texto, Traco } from './primitiva';

/** Draws shapes given as data, in their order, without a group of their own: a board holds hundreds of them. */
export function Primitivas({ ps }: { ps: readonly Primitiva[] }) {
  return formas(ps, useContext(SufixoDosIds));
}

const formas = (ps: readonly Primitiva[], sufixo: string) => ps.map((p, i) => forma(p, i, sufixo));

/** Only what the shape sets: on Android a property that is there, even empty, is not inherited. */
const pinturaDe = ({ fill, stroke, sw, dash, cap, join, op }: Traco, sufixo: string) => ({
  ...(fill && { fill: fill.startsWith('url(') ? fill.replace(')', `${sufixo})`) : fill }),
  ...(stroke && { stroke }),
  ...(sw !== undefined && { strokeWidth: sw }),
  ...(dash && { strokeDasharray: dash }),
  ...(cap && { strokeLinecap: cap }),
  ...(join && { strokeLinejoin: join }),
  ...(op !== undefined && { opacity: op }),
});

function texto({ x = 0, y, txt, tam, peso, anchor = 'middle', fill, stroke, sw, op }: Texto, key: number) {
  // Android draws a text that has an `opacity` through a bitmap of the whole canvas.
  const opacidade = op !== undefined && { fillOpacity: op, strokeOpacity: op };
  const letras = { x, y, fontSize: tam, fontFamily: familiaDoPeso(peso), textAnchor: anchor, ...opacidade };
  const cheias = (
    <Text key={key} {...letras} {...(fill && { fill })}>
      {txt}
    </Text>
  );
  if (!stroke) return cheias;
  return (
    <G key={key}>
      <Text {...letras} fill="none" stroke={stroke} strokeWidth={sw} strokeLinejoin="round">
        {txt}
      </Text>
      {cheias}
    </G>
  );
}

function forma(p: Primitiva, key: number, sufixo: string) {
  if (p.k === 'texto') return texto(p, key);
  const pintura = pinturaDe(p, sufixo);
  switch (p.k) {
    case 'circulo':
      return <Circle key={key} cx={p.cx ?? 0} cy={p.cy ?? 0} r={p.r} {...pintura} />;
    case 'elipse':
      return <Ellipse key={key} cx={p.cx ?? 0} cy={p.cy ?? 0} rx={p.rx} ry={p.ry} {...pintura} />;
    case 'rect':
      return <Rect key={key} x={p.x} y={p.y} width={p.w} height={p.h} rx={p.rx} {...pintura} />;
    case 'linha':
      return <Path key={key} d={p.d} {...pintura} />;
    case 'grupo':
      return (
        <G key={key} {...pintura} transform={p.rot ? `rotate(${p.rot} ${p.ox ?? 0} ${p.oy ?? 0})` : undefined}>
          {formas(p.ps, sufixo)}
        </G>
      );
    default:
      return null;
  }
}
