/*
 * Renders one step of a diagram as a single SVG, keeping no state, so the same props can be turned
 * into markup outside the app. Canvas size and diagram together give the frame `f`; pitch and
 * elements both receive it inside one translated and scaled group, which keeps them aligned. The
 * step's index only selects which elements and ball are drawn.
 */
import Svg, { G } from 'react-native-svg';
import { Relvado } from '@/board/campo/Relvado';
import { bolaDoPasso } from '@/board/campo/vocabulario';
import { caixaDosElementos, enquadrar, frameNoEcra, janelaDe, MARGENS_AO_ALTO } from '@/board/geometria/enquadramento';
import { medidasDe, templateAMostrar } from '@/board/geometria/templates';
import { ComDefinicoes } from '@/board/pecas/ComDefinicoes';
import { Elementos } from '@/board/pecas/Elementos';
import { type Diagrama, modDims } from '@/catalogue/diagrama';

interface Props {
  diagrama: Diagrama;
  /** Counted from 0. */
  passo?: number;
  largura: number;
  altura: number;
}

/** One step as the board shows it on opening, but still. It is framed on the elements of all steps, so steps compare. */
export function DesenhoParado({ diagrama, passo = 0, largura, altura }: Props) {
  const { mod, field, steps, view, ladoCanto, style } = diagrama;
  const dims = modDims(mod, field?.[mod]);
  const template = templateAMostrar(diagrama.template, view);
  const f = frameNoEcra({ dims, template, margens: MARGENS_AO_ALTO, largura, altura }, caixaDosElementos(steps, dims));
  // An index past the last step gives an empty list, so the pitch is drawn without elements.
  const elementos = steps[passo] ?? [];
  const janela = janelaDe(largura, altura);
  const { w, h } = medidasDe(janela);
  return (
    <Svg width={largura} height={altura} viewBox={`${janela.x0} ${janela.y0} ${w} ${h}`}>
      <ComDefinicoes>
        <G transform={`translate(${f.scene.tx} ${f.scene.ty}) scale(${f.scene.k})`}>
          <Relvado
            f={f}
            ctx={{ bola: bolaDoPasso(elementos), ladoCanto, desenho: diagrama, ecra: { largura, altura } }}
          />
          <Elementos f={f} passo={elementos} registo={style} pxPorUnidade={enquadrar(largura, altura).k} />
        </G>
      </ComDefinicoes>
    </Svg>
  );
}
