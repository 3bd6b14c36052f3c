/*
 * Paints the canvas in layers: the pitch with the grid and the previous step's ghost, then the
 * pieces at rest, then what is under the finger. The gesture lives in dedo, outside React's state,
 * and each component subscribes to just the part that changes its own picture. A dragged piece
 * leaves the middle layer and is drawn in the top one, which is mounted only while a gesture is
 * under way.
 */
import { useSyncExternalStore } from 'react';
import { findAt, type Passo } from '@/catalogue/diagrama';
import { Relvado } from '../campo/Relvado';
import { finuraDe, raioDoPunho } from '../geometria/noEcra';
import type { SafeBox } from '../geometria/templates';
import type { TelaViva } from '../geometria/useTela';
import type { Olhar } from '../pecas/desenhoDaPeca';
import { Elementos, Fantasma } from '../pecas/Elementos';
import { Grelha } from '../pecas/Grelha';
import { linhaAVista } from '../pecas/linhaAVista';
import { Punho } from '../pecas/Punho';
import { Rascunho } from '../pecas/Traco';
import { temPunho } from './achar';
import type { Dedo, EmCurso } from './criarDedo';
import { Camada } from './Tela';
import type { Editor } from './useEditor';

interface Props {
  editor: Editor;
  tela: TelaViva;
  dedo: Dedo;
  /** What floats over the canvas. */
  tapado: SafeBox[];
}

/** The pitch, the step, and what follows the finger: three pictures, so that a move paints only the last. */
export function Camadas({ editor, tela: { frame, largura, altura, pxPorUnidade }, dedo, tapado }: Props) {
  const { desenho, passo, atual, selecao, ferramenta } = editor;
  // React compares the snapshots and renders only when they differ. A boolean here and an id below
  // stay the same from one move to the next, so a drag doesn't render all the layers each time.
  const aMexer = useSyncExternalStore(dedo.ouvir, () => !!dedo.emCurso());
  const arrastado = useSyncExternalStore(dedo.ouvir, () => arrastadoEm(dedo.emCurso(), atual)?.id);
  const quadro = { frame, largura, altura };
  const olhar = { f: frame, registo: desenho.style, pxPorUnidade };
  return (
    <>
      <Camada {...quadro}>
        <RelvadoDoPasso editor={editor} quadro={quadro} dedo={dedo} tapado={tapado} />
        {editor.grelha && <Grelha f={frame} />}
        {editor.fantasma && atual > 0 && <Fantasma passo={desenho.steps[atual - 1] ?? []} {...olhar} />}
      </Camada>
      <Camada {...quadro}>
        <ComSelecao
          olhar={olhar}
          passo={passo.filter(({ id }) => id !== arrastado)}
          selecao={arrastado !== undefined ? null : selecao}
          ferramenta={ferramenta}
        />
      </Camada>
      {aMexer && (
        <Camada {...quadro} aMexer>
          <SobODedo dedo={dedo} olhar={olhar} passo={passo} atual={atual} ferramenta={ferramenta} />
        </Camada>
      )}
    </>
  );
}

/** What is dragged on this step: playback may have moved on from the step where the drag began. */
const arrastadoEm = (emCurso: EmCurso | undefined, passo: number) =>
  emCurso?.tipo === 'arrasto' && emCurso.passo === passo ? emCurso.elemento : undefined;

type DoRelvado = Omit<Props, 'tela'> & { quadro: Pick<TelaViva, 'frame' | 'largura' | 'altura'> };

/** The posts are named after the ball's side, also while it is dragged. */
function RelvadoDoPasso({ editor: { desenho, passo, atual }, quadro: { frame, ...ecra }, dedo, tapado }: DoRelvado) {
  // With several balls in the step the first one counts; with none, bola stays undefined.
  const parada = passo.find(({ t }) => t === 'ball');
  // The snapshot has to be an existing object. A pair of coordinates built in here would be new at
  // each check, and React would take it for a change every time. While another piece is dragged
  // the result is still parada, so the pitch isn't rendered for it.
  const bola = useSyncExternalStore(dedo.ouvir, () => {
    const arrastado = arrastadoEm(dedo.emCurso(), atual);
    return arrastado && parada && arrastado.id === parada.id ? arrastado : parada;
  });
  const ctx = { ladoCanto: desenho.ladoCanto, desenho, ecra: { ...ecra, tapado } };
  return <Relvado f={frame} ctx={{ ...ctx, bola: bola && [bola.x, bola.y] }} />;
}

/** All that is rendered again for a move. */
function SobODedo({
  dedo,
  olhar,
  passo,
  atual,
  ferramenta,
}: Pick<Editor, 'passo' | 'atual' | 'ferramenta'> & { dedo: Dedo; olhar: Olhar }) {
  // Takes the gesture itself as the snapshot, so this renders when emCurso returns a different
  // object from the last one.
  const emCurso = useSyncExternalStore(dedo.ouvir, dedo.emCurso);
  if (emCurso?.tipo === 'rascunho')
    return <Rascunho de={emCurso.de} ate={emCurso.ate} tipo={ferramenta} finura={finuraDe(olhar.f)} />;
  const e = arrastadoEm(emCurso, atual);
  if (!e) return null;
  // The dragged piece takes the place of its resting copy, so the order is kept and the id isn't
  // in the list twice.
  const entre = passo.map((parado) => (parado.id === e.id ? e : parado));
  return <ComSelecao olhar={olhar} passo={[e]} entre={entre} selecao={e.id} ferramenta={ferramenta} />;
}

interface DoPasso extends Pick<Editor, 'selecao' | 'ferramenta'> {
  olhar: Olhar;
  passo: Passo;
  /** The whole step, when only what is dragged is drawn. */
  entre?: Passo;
}

/**
 * Serves both the layer at rest and the one under the finger. During a drag the first gets null as
 * the selection and the second gets the dragged id, so the handle travels with the piece. It sits
 * on the second point of the line that linhaAVista returns.
 */
function ComSelecao({ olhar, passo, entre = passo, selecao, ferramenta }: DoPasso) {
  const { f } = olhar;
  const e = findAt(passo, selecao);
  return (
    <>
      <Elementos passo={passo} entre={entre} selecionado={selecao} {...olhar} />
      {e && temPunho(e, ferramenta) && (
        <Punho em={linhaAVista(e, entre, olhar)[1]} raio={raioDoPunho(olhar)} finura={finuraDe(f)} />
      )}
    </>
  );
}
