import { useSyncExternalStore } from 'react';
import { endOf, findAt, isLine, type Passo, pointOf } from '@/catalogue/diagrama';
import { Relvado } from '../campo/Relvado';
import { finuraDe, raioDaPeca } from '../geometria/noEcra';
import type { SafeBox } from '../geometria/templates';
import type { TelaViva } from '../geometria/useTela';
import type { Olhar } from '../pecas/desenhoDaPeca';
import { Elementos, Fantasma } from '../pecas/Elementos';
import { Grelha } from '../pecas/Grelha';
import { Punhos } from '../pecas/Punhos';
import { Rascunho } from '../pecas/Traco';
import type { Dedo, EmCurso } from './criarDedo';
import { Camada } from './Tela';
import type { Editor } from './useEditor';

/** A line's handles, in radii of a piece. */
const PUNHO = 0.42;

interface Props {
  editor: Editor;
  tela: TelaViva;
  dedo: Dedo;
  /** What floats over the canvas. */
  tapado: SafeBox[];
}

/** The pitch, the step, and what follows the finger: three pictures, so that a move paints only the last. */
export function Camadas({ editor, tela: { frame, largura, altura, pxPorUnidade }, dedo, tapado }: Props) {
  const { desenho, passo, atual, apresentar, selecao, ferramenta } = editor;
  const aMexer = useSyncExternalStore(dedo.ouvir, () => !!dedo.emCurso());
  const arrastado = useSyncExternalStore(dedo.ouvir, () => arrastadoEm(dedo.emCurso(), atual)?.id);
  const quadro = { frame, largura, altura };
  const olhar = { f: frame, registo: desenho.style, pxPorUnidade };
  return (
    <>
      <Camada {...quadro}>
        <RelvadoDoPasso editor={editor} quadro={quadro} dedo={dedo} tapado={tapado} />
        {editor.grelha && <Grelha f={frame} />}
        {editor.fantasma && !apresentar && atual > 0 && <Fantasma passo={desenho.steps[atual - 1] ?? []} {...olhar} />}
      </Camada>
      <Camada {...quadro}>
        <ComSelecao
          olhar={olhar}
          passo={passo.filter(({ id }) => id !== arrastado)}
          selecao={apresentar || arrastado !== undefined ? null : selecao}
        />
      </Camada>
      {aMexer && (
        <Camada {...quadro} aMexer>
          <SobODedo dedo={dedo} olhar={olhar} atual={atual} ferramenta={ferramenta} />
        </Camada>
      )}
    </>
  );
}

/** Playback may have taken its step out of sight. */
const arrastadoEm = (emCurso: EmCurso | undefined, passo: number) =>
  emCurso?.tipo === 'arrasto' && emCurso.passo === passo ? emCurso.elemento : undefined;

type DoRelvado = Omit<Props, 'tela'> & { quadro: Pick<TelaViva, 'frame' | 'largura' | 'altura'> };

/** The posts are named after the ball's side, also while it is dragged. */
function RelvadoDoPasso({ editor: { desenho, passo, atual }, quadro: { frame, ...ecra }, dedo, tapado }: DoRelvado) {
  const parada = passo.find(({ t }) => t === 'ball');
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
  atual,
  ferramenta,
}: Pick<Editor, 'atual' | 'ferramenta'> & { dedo: Dedo; olhar: Olhar }) {
  const emCurso = useSyncExternalStore(dedo.ouvir, dedo.emCurso);
  if (emCurso?.tipo === 'rascunho')
    return <Rascunho de={emCurso.de} ate={emCurso.ate} tipo={ferramenta} finura={finuraDe(olhar.f)} />;
  const e = arrastadoEm(emCurso, atual);
  return e && <ComSelecao olhar={olhar} passo={[e]} selecao={e.id} />;
}

interface DoPasso {
  olhar: Olhar;
  passo: Passo;
  selecao: number | null;
}

function ComSelecao({ olhar, passo, selecao }: DoPasso) {
  const { f } = olhar;
  const e = findAt(passo, selecao);
  return (
    <>
      <Elementos passo={passo} selecionado={selecao} {...olhar} />
      {e && isLine(e.t) && (
        <Punhos a={f.w2s(pointOf(e))} b={f.w2s(endOf(e))} raio={PUNHO * raioDaPeca(f)} finura={finuraDe(f)} />
      )}
    </>
  );
}
