import { useLayoutEffect, useState } from 'react';
import { type ModId, modDims, type Passo, type Terreno } from '@/catalogue/diagrama';
import { chaveDoEnquadramento, enquadrar, type Margens } from './enquadramento';
import { type PedidoDaTela, telaAjustada, telaPara } from './estadoDaTela';
import type { TemplateId } from './templates';
import { criarVistaEmMovimento } from './vistaEmMovimento';

interface Opcoes {
  mod: ModId;
  template: TemplateId;
  field?: Terreno;
  /** The plain margins; what the cover fit cuts off is added here. */
  margens: Margens;
  larguraEcra: number;
  alturaEcra: number;
  /** The drawing's steps. Editing them moves nothing; they count when the view is fitted to the elements. */
  passos: readonly Passo[];
  /** Give another value together with the steps of a drawing that has just been opened: the view is framed on them. */
  abertura?: unknown;
  /** Shows all elements; the framing from before comes back with the end of it. */
  apresentar?: boolean;
}

/** The board's framing: fitted at first, then zoomed and panned. `<Tela>` shows it and feeds it the gestures. */
export function useTela({
  mod,
  template,
  field,
  margens,
  larguraEcra,
  alturaEcra,
  passos,
  abertura,
  apresentar = false,
}: Opcoes) {
  const pedido: PedidoDaTela = {
    dims: modDims(mod, field),
    template,
    margens,
    largura: larguraEcra,
    altura: alturaEcra,
    chave: chaveDoEnquadramento(mod, template, field, margens),
    abertura,
    passos,
    apresentar,
  };
  const [guardado, setEstado] = useState(() => telaAjustada(pedido, 'elementos'));
  const estado = telaPara(guardado, pedido);
  if (estado !== guardado) setEstado(estado);
  const { frame, tocada } = estado;

  const [movimento] = useState(() =>
    criarVistaEmMovimento({ frame, largura: larguraEcra, altura: alturaEcra }, (movido) =>
      setEstado((atual) => ({ ...atual, frame: movido, tocada: true })),
    ),
  );
  useLayoutEffect(
    () => movimento.mostra({ frame, largura: larguraEcra, altura: alturaEcra }, tocada),
    [movimento, frame, tocada, larguraEcra, alturaEcra],
  );

  return {
    /** What is drawn. It stays the same object while elements are edited, and lags behind a running pinch. */
    frame,
    largura: larguraEcra,
    altura: alturaEcra,
    /** Screen points per viewBox unit. */
    pxPorUnidade: enquadrar(larguraEcra, alturaEcra).k,
    gestos: movimento.gestos,
    movimento,
    /** Shows the whole template again. */
    ajustar: () => setEstado((atual) => telaAjustada(atual.pedido, 'template')),
  };
}

export type TelaViva = ReturnType<typeof useTela>;
