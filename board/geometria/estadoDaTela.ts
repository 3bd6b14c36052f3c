import type { Passo } from '@/catalogue/diagrama';
import { caixaDosElementos, type Ecra, frameNoEcra } from './enquadramento';
import type { Frame } from './frame';

export interface PedidoDaTela extends Ecra {
  /** The framing key. */
  chave: string;
  /** Another value whenever a drawing has been opened. */
  abertura?: unknown;
  passos: readonly Passo[];
  apresentar: boolean;
}

interface EstadoDaTela {
  pedido: PedidoDaTela;
  frame: Frame;
  /** What a refit shows: the drawing's elements, or the whole template. */
  alvo: 'elementos' | 'template';
  /** Zoomed or panned since it was last fitted. */
  tocada: boolean;
  /** While presenting, the framing in which the coach was drawing. */
  aDesenhar?: EstadoDaTela;
}

export function telaAjustada(pedido: PedidoDaTela, alvo: EstadoDaTela['alvo']): EstadoDaTela {
  const caixa = alvo === 'elementos' ? caixaDosElementos(pedido.passos, pedido.dims) : undefined;
  return { pedido, frame: frameNoEcra(pedido, caixa), alvo: caixa ? 'elementos' : 'template', tocada: false };
}

const campoDe = ({ dims, template }: Ecra) => [dims.id, dims.L, dims.W, template].join();

/** The framing once the board asks for `pedido`; the same state when nothing that counts has changed. */
export function telaPara(estado: EstadoDaTela, pedido: PedidoDaTela): EstadoDaTela {
  if (estado.pedido.apresentar === pedido.apresentar) {
    const nova = noMesmoModo(estado, pedido);
    return nova === estado ? estado : { ...nova, aDesenhar: estado.aDesenhar };
  }
  // A team sees all that is drawn, whatever the coach had come closer to; drawing goes on where it was.
  if (pedido.apresentar) return { ...telaAjustada(pedido, 'elementos'), aDesenhar: estado };
  return noMesmoModo(estado.aDesenhar ?? estado, pedido);
}

function noMesmoModo(estado: EstadoDaTela, pedido: PedidoDaTela): EstadoDaTela {
  const antes = estado.pedido;
  if (!Object.is(antes.abertura, pedido.abertura)) return telaAjustada(pedido, 'elementos');
  if (campoDe(antes) !== campoDe(pedido)) return telaAjustada(pedido, 'template');
  if (antes.chave !== pedido.chave) return telaAjustada(pedido, estado.alvo);
  if (antes.largura === pedido.largura && antes.altura === pedido.altura) return estado;
  return estado.tocada ? { ...estado, pedido } : telaAjustada(pedido, estado.alvo);
}
