import type { Ponto } from '@/catalogue/diagrama';
import { enquadrar, janelaDe, paraViewBox } from '../geometria/enquadramento';
import { FIG_UNIT, type Frame } from '../geometria/frame';
import { VB_H, VB_W, type XY } from '../geometria/medidas';
import type { SafeBox } from '../geometria/templates';
import type { Primitiva } from '../pecas/primitiva';
import { campoInteiro, guiasDeAngulo, marcasDeCanto, quadradoDeTrabalho } from './deCima';
import { type Alcado, alturasDaBaliza, cantoDeFrente, corteLateral, zonasDaBaliza } from './deFrente';
import { emPerspetiva } from './emPerspetiva';
import { comRotulosLegiveis, letraNoEcra, type Vidro } from './rotulos';
import type { Bola, Marca } from './vocabulario';

export interface ContextoDoCampo {
  bola?: Bola;
  ladoCanto?: number;
  /**
   * The canvas, in points, with the boxes that float over it. With it the labels are kept readable and in sight; a
   * thumbnail gives none.
   */
  ecra?: { largura: number; altura: number; tapado?: SafeBox[] };
  /** Of all steps, so that no label jumps during playback. The perspective's labels, which lie among the players, avoid them. */
  pecas?: readonly Ponto[];
}

function deCima(f: Frame, { bola, ladoCanto = 0 }: ContextoDoCampo): Marca[] {
  if (f.template === 'quadrado') return quadradoDeTrabalho(f);
  return [
    ...campoInteiro(f),
    ...(f.template === 'angulo' ? guiasDeAngulo(f, bola) : []),
    ...(f.template === 'canto' ? marcasDeCanto(f, ladoCanto) : []),
  ];
}

function deFrente(a: Alcado, { bola, ladoCanto = 0 }: ContextoDoCampo): Marca[] {
  switch (a.f.template) {
    case 'baliza':
      return zonasDaBaliza(a, bola);
    case 'alturas':
      return alturasDaBaliza(a, bola);
    case 'perfil':
      return corteLateral(a);
    case 'cantoFE':
      return cantoDeFrente(a, -1, -1);
    case 'cantoFD':
      return cantoDeFrente(a, 1, 1);
    default:
      return cantoDeFrente(a, 0, ladoCanto);
  }
}

function doTemplate(f: Frame, ctx: ContextoDoCampo, vidro: Vidro): Marca[] {
  if (f.camera) return emPerspetiva(f.camera, f.mod);
  return f.elev ? deFrente({ ...f.elev, ...vidro, f }, ctx) : deCima(f, ctx);
}

function convertida({ x0, y0, x1, y1 }: SafeBox, converter: (p: XY) => XY): SafeBox {
  const [a, b] = [converter({ x: x0, y: y0 }), converter({ x: x1, y: y1 })];
  return { x0: a.x, y0: a.y, x1: b.x, y1: b.y };
}

/** About what somebody who stands there covers. */
function caixaDaFigura(f: Frame, ponto: Ponto): SafeBox {
  const { x, y } = f.w2s(ponto);
  const metro = FIG_UNIT * f.pieceScale(ponto);
  return { x0: x - 0.5 * metro, y0: y - 1.9 * metro, x1: x + 0.5 * metro, y1: y + 0.4 * metro };
}

const VIEWBOX_INTEIRA: Vidro = { janela: { x0: 0, y0: 0, x1: VB_W, y1: VB_H }, letra: (tam) => tam };

/** What the frame's template draws on its background, in scene units. */
export function marcacoes(f: Frame, ctx: ContextoDoCampo = {}): Primitiva[] {
  if (!ctx.ecra) return doTemplate(f, ctx, VIEWBOX_INTEIRA);
  const { largura, altura, tapado = [] } = ctx.ecra;
  const vidro: Vidro = {
    janela: convertida(janelaDe(largura, altura), f.toScene),
    letra: (tam) => letraNoEcra(tam, f.scene.k, enquadrar(largura, altura).k),
  };
  const naCena = ({ x, y }: XY) => f.toScene(paraViewBox(x, y, largura, altura));
  const tapadoNaCena = tapado.map((caixa) => convertida(caixa, naCena));
  const figuras = f.camera ? (ctx.pecas ?? []).map((p) => caixaDaFigura(f, p)) : [];
  return comRotulosLegiveis(doTemplate(f, ctx, vidro), vidro, [...tapadoNaCena, ...figuras]);
}
