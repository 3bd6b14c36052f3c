import type { Passo } from '@/catalogue/diagrama';
import { caixaDosElementos, type Ecra, frameNoEcra, janelaDe } from './enquadramento';
import type { Frame } from './frame';

export interface PedidoDaTela extends Ecra {
  /** The framing key. */
  chave: string;
  /** Another value whenever a drawing has been opened. */
  abertura?: unknown;
  passos: readonly Passo[];
}

interface EstadoDaTela {
  pedido: PedidoDaTela;
  frame: Frame;
  /** What a refit shows: the drawing's elements, or the whole template. */
  alvo: 'elementos' | 'template';
  /** Zoomed or panned since it was last fitted. */
  tocada: boolean;
}

export function telaAjustada(pedido: PedidoDaTela, alvo: EstadoDaTela['alvo']): EstadoDaTela {
  const caixa = alvo === 'elementos' ? caixaDosElementos(pedido.passos, pedido.dims) : undefined;
  return { pedido, frame: frameNoEcra(pedido, caixa), alvo: caixa ? 'elementos' : 'template', tocada: false };
}

function mostraTudo({ w2s }: Frame, { passos, dims, largura, altura }: PedidoDaTela) {
  const caixa = caixaDosElementos(passos, dims);
  const { x0, y0, x1, y1 } = janelaDe(largura, altura);
  const cantos = caixa ? [w2s([caixa.x0, caixa.y0]), w2s([caixa.x1, caixa.y1])] : [];
  return cantos.every(({ x, y }) => x >= x0 && x <= x1 && y >= y0 && y <= y1);
}

/** As it last was fitted. Who has drawn beyond what the template shows sees the elements instead. */
export function telaReposta({ alvo }: EstadoDaTela, pedido: PedidoDaTela): EstadoDaTela {
  const reposta = telaAjustada(pedido, alvo);
  return mostraTudo(reposta.frame, pedido) ? reposta : telaAjustada(pedido, 'elementos');
}

const campoDe = ({ dims, template }: Ecra) => [dims.id, dims.L, dims.W, template].join();

/** The framing once the board asks for `pedido`; the same state when nothing that counts has changed. */
export function telaPara(estado: EstadoDaTela, pedido: PedidoDaTela): EstadoDaTela {
  const antes = estado.pedido;
  if (!Object.is(antes.abertura, pedido.abertura)) return telaAjustada(pedido, 'elementos');
  if (campoDe(antes) !== campoDe(pedido)) return telaAjustada(pedido, 'template');
  if (antes.chave !== pedido.chave) return telaAjustada(pedido, estado.alvo);
  if (antes.largura === pedido.largura && antes.altura === pedido.altura) return estado;
  return estado.tocada ? { ...estado, pedido } : telaAjustada(pedido, estado.alvo);
}
