import { useSyncExternalStore } from 'react';
import { type Elemento, endOf, findAt, isLine, type Passo, pointOf } from '@/catalogue/diagrama';
import { Relvado } from '../campo/Relvado';
import { bolaDoPasso, pecasDosPassos } from '../campo/vocabulario';
import { Camada } from '../geometria/Tela';
import type { SafeBox } from '../geometria/templates';
import type { TelaViva } from '../geometria/useTela';
import type { Olhar } from '../pecas/desenhoDaPeca';
import { Elementos, Fantasma } from '../pecas/Elementos';
import { Grelha } from '../pecas/Grelha';
import { Punhos } from '../pecas/Punhos';
import { Rascunho } from '../pecas/Traco';
import type { Dedo } from './criarDedo';
import { raioDaPeca } from './maisPerto';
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
  const { desenho, passo, atual, grelha, fantasma, apresentar, selecao, ferramenta } = editor;
  const emCurso = useSyncExternalStore(dedo.ouvir, dedo.emCurso);
  const arrastado = emCurso?.tipo === 'arrasto' && emCurso.passo === atual ? emCurso.elemento : undefined;
  const quadro = { frame, largura, altura };
  const olhar = { f: frame, registo: desenho.style, pxPorUnidade };
  return (
    <>
      <Chao
        quadro={quadro}
        olhar={olhar}
        bola={comArrastado(
          passo.find(({ t }) => t === 'ball'),
          arrastado,
        )}
        ladoCanto={desenho.ladoCanto}
        passos={desenho.steps}
        tapado={tapado}
        grelha={grelha}
        anterior={fantasma && !apresentar ? desenho.steps[atual - 1] : undefined}
      />
      <Parados
        quadro={quadro}
        olhar={olhar}
        passo={passo}
        menos={arrastado?.id}
        selecao={apresentar || arrastado ? null : selecao}
      />
      {emCurso && (
        <Camada {...quadro} aMexer>
          {arrastado && <ComSelecao olhar={olhar} passo={[arrastado]} selecao={arrastado.id} />}
          {emCurso.tipo === 'rascunho' && <Rascunho de={emCurso.de} ate={emCurso.ate} tipo={ferramenta} />}
        </Camada>
      )}
    </>
  );
}

const comArrastado = (e: Elemento | undefined, arrastado: Elemento | undefined) =>
  arrastado?.id === e?.id ? arrastado : e;

type Quadro = Pick<TelaViva, 'frame' | 'largura' | 'altura'>;

interface DoChao {
  quadro: Quadro;
  olhar: Olhar;
  bola?: Elemento;
  ladoCanto?: number;
  passos: Passo[];
  tapado: SafeBox[];
  grelha: boolean;
  /** The step to show faintly. */
  anterior?: Passo;
}

function Chao({ quadro, olhar, bola, ladoCanto, passos, tapado, grelha, anterior }: DoChao) {
  const { frame, largura, altura } = quadro;
  return (
    <Camada {...quadro}>
      <Relvado
        f={frame}
        ctx={{
          bola: bola && bolaDoPasso([bola]),
          ladoCanto,
          pecas: pecasDosPassos(passos),
          ecra: { largura, altura, tapado },
        }}
      />
      {grelha && <Grelha f={frame} />}
      {anterior && <Fantasma passo={anterior} {...olhar} />}
    </Camada>
  );
}

interface DoPasso {
  olhar: Olhar;
  passo: Passo;
  selecao: number | null;
}

function Parados({ quadro, passo, menos, ...resto }: DoPasso & { quadro: Quadro; menos?: number }) {
  return (
    <Camada {...quadro}>
      <ComSelecao {...resto} passo={passo.filter(({ id }) => id !== menos)} />
    </Camada>
  );
}

function ComSelecao({ olhar, passo, selecao }: DoPasso) {
  const { f } = olhar;
  const e = findAt(passo, selecao);
  return (
    <>
      <Elementos passo={passo} selecionado={selecao} {...olhar} />
      {e && isLine(e.t) && <Punhos a={f.w2s(pointOf(e))} b={f.w2s(endOf(e))} raio={PUNHO * raioDaPeca(f)} />}
    </>
  );
}
