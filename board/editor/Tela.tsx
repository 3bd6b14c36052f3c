import { type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import Svg, { G } from 'react-native-svg';
import { enquadrar, janelaDe, semelhanca } from '../geometria/enquadramento';
import type { Frame } from '../geometria/frame';
import type { UmDedo } from '../geometria/gestos';
import { VB_H, VB_W } from '../geometria/medidas';
import { Superficie } from '../geometria/Superficie';
import { medidasDe } from '../geometria/templates';
import type { TelaViva } from '../geometria/useTela';
import { SOBRA } from '../geometria/vistaEmMovimento';
import { ComDefinicoes } from '../pecas/ComDefinicoes';

/** A browser then moves or paints this view without painting those around it again. */
const EM_CAMADA_PROPRIA = process.env.EXPO_OS === 'web' && ({ willChange: 'transform' } as object);

interface Props extends ViewProps {
  tela: TelaViva;
  umDedo?: UmDedo;
}

/** The board's canvas. Its children are `Camada`s; its `onLayout` gives the size that `useTela` needs. */
export function Tela({ tela, umDedo, style, children, ...resto }: Props) {
  return (
    <Superficie vista={tela.gestos} umDedo={umDedo} style={[{ flex: 1, overflow: 'hidden' }, style]} {...resto}>
      {tela.largura > 0 && tela.altura > 0 && <ImagemMovida tela={tela}>{children}</ImagemMovida>}
    </Superficie>
  );
}

/** During a pinch only this is rendered again. */
function ImagemMovida({ tela, children }: { tela: TelaViva; children: ReactNode }) {
  const { frame, movimento, pxPorUnidade } = tela;
  const adiantado = useSyncExternalStore(movimento.subscrever, movimento.adiantado);
  const { escala, x, y } = adiantado ? semelhanca(frame, adiantado) : { escala: 1, x: 0, y: 0 };
  // A view scales about its centre, which is the viewBox's.
  const transform = [
    { translateX: (x + ((escala - 1) * VB_W) / 2) * pxPorUnidade },
    { translateY: (y + ((escala - 1) * VB_H) / 2) * pxPorUnidade },
    { scale: escala },
  ];
  const fora = -SOBRA * pxPorUnidade;
  // Only while it moves: a browser would otherwise keep the picture at the sharpness of an earlier scale.
  const emCamadaPropria = adiantado && EM_CAMADA_PROPRIA;
  return (
    <View
      style={[{ position: 'absolute', top: fora, left: fora, right: fora, bottom: fora, transform }, emCamadaPropria]}
    >
      {children}
    </View>
  );
}

interface PropsDaCamada {
  frame: Frame;
  largura: number;
  altura: number;
  /** It changes at every move of a finger. */
  aMexer?: boolean;
  children: ReactNode;
}

/**
 * One picture of the canvas, whose children are in scene units. Android paints a whole picture again for any change in
 * it, so what stands still (the pitch) and what is dragged each want their own.
 */
export function Camada({ frame: { scene }, largura, altura, aMexer, children }: PropsDaCamada) {
  const { k } = enquadrar(largura, altura);
  const janela = janelaDe(largura, altura);
  const { w, h } = medidasDe(janela);
  return (
    <View style={[StyleSheet.absoluteFill, aMexer && EM_CAMADA_PROPRIA]}>
      <Svg
        width={largura + 2 * SOBRA * k}
        height={altura + 2 * SOBRA * k}
        viewBox={`${janela.x0 - SOBRA} ${janela.y0 - SOBRA} ${w + 2 * SOBRA} ${h + 2 * SOBRA}`}
        preserveAspectRatio="xMidYMid slice"
      >
        <ComDefinicoes>
          <G transform={`translate(${scene.tx} ${scene.ty}) scale(${scene.k})`}>{children}</G>
        </ComDefinicoes>
      </Svg>
    </View>
  );
}
