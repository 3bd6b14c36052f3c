import { useContext } from 'react';
import { Defs, G, Use } from 'react-native-svg';
import { type Elemento, isPiece, type Passo } from '@/catalogue/diagrama';
import type { Frame } from '../geometria/frame';
import { SufixoDosIds } from '../pecas/ComDefinicoes';
import { desenhoDaPeca } from '../pecas/desenhoDaPeca';
import { chaveDe, Elementos } from '../pecas/Elementos';
import { Primitivas } from '../pecas/Primitivas';

/** A raised piece has a stem of its own length. */
const repete = (e: Elemento) => isPiece(e.t) && !e.z;

/**
 * One step in a small picture. A sheet shows a dozen of these, of up to forty pieces: each kind of figure is drawn once, and
 * from then on only repeated.
 */
export function PecasDaMiniatura({ f, passo }: { f: Frame; passo: Passo }) {
  const sufixo = useContext(SufixoDosIds);
  const desenhos = new Map(passo.filter(repete).map((e) => [e, desenhoDaPeca(e, { f })]));
  const figuras = [...new Set([...desenhos.values()].map(({ figura }) => figura))];
  const idDe = (n: number) => `figura${n}${sufixo}`;
  return (
    <>
      <Defs>
        {figuras.map((ps, n) => (
          <G key={idDe(n)} id={idDe(n)}>
            <Primitivas ps={ps} />
          </G>
        ))}
      </Defs>
      {passo.map((e, i) => {
        const chave = chaveDe(e, i, passo);
        const desenho = desenhos.get(e);
        if (!desenho) return <Elementos key={chave} f={f} passo={[e]} entre={passo} />;
        const { x, y, rot, escala, figura } = desenho;
        return (
          <Use
            key={chave}
            href={`#${idDe(figuras.indexOf(figura))}`}
            transform={`translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${rot}) scale(${escala})`}
          />
        );
      })}
    </>
  );
}
