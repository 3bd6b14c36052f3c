import type { Diagrama } from '@/catalogue/diagrama';
import { enquadrar, janelaDe, paraViewBox } from '../geometria/enquadramento';
import type { Frame } from '../geometria/frame';
import { VB_H, VB_W, type XY } from '../geometria/medidas';
import { finuraDe, tamanhoDoRotulo, tracejadoFino } from '../geometria/noEcra';
import type { SafeBox } from '../geometria/templates';
import type { Primitiva } from '../pecas/primitiva';
import { campoInteiro, guiasDeAngulo, marcasDeCanto, quadradoDeTrabalho } from './deCima';
import { type Alcado, alturasDaBaliza, cantoDeFrente, corteLateral, zonasDaBaliza } from './deFrente';
import { emPerspetiva } from './emPerspetiva';
import { ocupadoPor } from './ocupadoPor';
import { comRotulosLegiveis, type Vidro } from './rotulos';
import type { Bola, Marca } from './vocabulario';

export interface ContextoDoCampo {
  bola?: Bola;
  ladoCanto?: number;
  /**
   * The canvas, in points, with the boxes that float over it. With it the labels are kept readable and in sight; a
   * thumbnail gives none.
   */
  ecra?: { largura: number; altura: number; tapado?: SafeBox[] };
  /** On a canvas the labels keep clear of its pieces and words: those of all steps, so that none jumps during playback. */
  desenho?: Pick<Diagrama, 'steps' | 'style'>;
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
  if (!f.elev) return deCima(f, ctx);
  const finura = finuraDe(f);
  return deFrente({ ...f.elev, ...vidro, f }, ctx).map((m) =>
    m.k === 'linha' && m.sw ? { ...m, sw: m.sw * finura, dash: tracejadoFino(m.dash, finura) } : m,
  );
}

function convertida({ x0, y0, x1, y1 }: SafeBox, converter: (p: XY) => XY): SafeBox {
  const [a, b] = [converter({ x: x0, y: y0 }), converter({ x: x1, y: y1 })];
  return { x0: a.x, y0: a.y, x1: b.x, y1: b.y };
}

/** The plain pitch has no labels: what is drawn on it never changes it. */
export const temRotulos = ({ template }: Frame) => !['area', 'meio', 'inteiro'].includes(template);

const VIEWBOX_INTEIRA: Vidro = { janela: { x0: 0, y0: 0, x1: VB_W, y1: VB_H }, letra: (tam) => tam };

/** What the frame's template draws on its background, in scene units. */
export function marcacoes(f: Frame, ctx: ContextoDoCampo = {}): Primitiva[] {
  if (!ctx.ecra) return doTemplate(f, ctx, VIEWBOX_INTEIRA);
  const { largura, altura, tapado = [] } = ctx.ecra;
  const pxPorUnidade = enquadrar(largura, altura).k;
  const vidro: Vidro = {
    janela: convertida(janelaDe(largura, altura), f.toScene),
    letra: (tam) => tamanhoDoRotulo(tam, { f, pxPorUnidade }),
  };
  const marcas = doTemplate(f, ctx, vidro);
  const naCena = ({ x, y }: XY) => f.toScene(paraViewBox(x, y, largura, altura));
  const tapadoNaCena = tapado.map((caixa) => convertida(caixa, naCena));
  const olhar = { f, registo: ctx.desenho?.style, pxPorUnidade };
  const elementos = temRotulos(f) ? (ctx.desenho?.steps.flat() ?? []) : [];
  return comRotulosLegiveis(marcas, vidro, [...tapadoNaCena, ...elementos.flatMap((e) => ocupadoPor(e, olhar))]);
}
