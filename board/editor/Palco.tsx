/*
 * Stacks the canvas and its overlays, and tells the canvas layers which rectangles those overlays
 * cover. The canvas size arrives in `tela`, while `onLayout` carries each new measurement up to
 * the parent that owns it. The header's height is measured here and goes both to the finger
 * handling and to the covered rectangles. During a pinch the scale bar listens to the movement by
 * itself, so the rest of the stage need not render again for it.
 */
import { type ReactNode, useState, useSyncExternalStore } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { comAlfa } from '@/ui/cor';
import { SUP } from '@/ui/sup';
import { larguraRegua } from '../controlos/calcularRegua';
import { Regua } from '../controlos/Regua';
import type { SafeBox } from '../geometria/templates';
import type { TelaViva } from '../geometria/useTela';
import { Camadas } from './Camadas';
import { Tela } from './Tela';
import { useDedo } from './useDedo';
import type { Editor } from './useEditor';

const MARGEM = 8;
/**
 * `aoAlto` and `deitado` are the longest the bar may get in either orientation, and `degrau` is
 * the ratio between two steps of its scale while a pinch goes on.
 */
const REGUA = { aoAlto: 92, deitado: 110, altura: 24, degrau: 1.1 };
/**
 * `largura` serves only the covered rectangle and never sizes the button, which grows with its
 * text. A longer label needs a larger number here.
 */
const PILULA = { largura: 146, altura: 32 };

interface Props {
  editor: Editor;
  tela: TelaViva;
  deitado: boolean;
  /** Floats over the top edge. */
  cabecalho: ReactNode;
  onLayout: (evento: LayoutChangeEvent) => void;
}

/** The canvas, and what floats over it: the scale bar, the way out of a mode and, on the phone's side, the header. */
export function Palco({ editor, tela, deitado, cabecalho, onLayout }: Props) {
  const { tokens, theme } = useAspeto();
  const { modo, mudarDeModo, fecharApresentacao } = editor;
  const { largura, altura } = tela;
  const [alturaDoCabecalho, setAlturaDoCabecalho] = useState(0);
  // The state keeps the last measured height after a header goes away, so without a header 0 must
  // be passed explicitly.
  const dedo = useDedo(editor, tela, cabecalho ? alturaDoCabecalho : 0);

  const pista = deitado ? REGUA.deitado : REGUA.aoAlto;
  const regua = caixa(MARGEM, deitado ? altura - MARGEM - REGUA.altura : MARGEM, {
    largura: larguraRegua(pista) + MARGEM,
    altura: REGUA.altura,
  });
  // On a canvas 390 wide the pill's box runs from x = 390 - 8 - 146 = 236 to 382. Its side has to
  // agree with the `left` or `right` in the button's style below.
  const pilula = caixa(modo === 'apresentar' && deitado ? MARGEM : largura - MARGEM - PILULA.largura, MARGEM, PILULA);
  // These conditions mirror those that render the overlays: a change to one needs the other.
  const tapado = [
    regua,
    ...(modo !== 'desenhar' ? [pilula] : []),
    ...(cabecalho ? [caixa(0, 0, { largura, altura: alturaDoCabecalho })] : []),
  ];
  // The palette's own background is dark, and the light theme's letters are too.
  const veu = theme === 'dark' ? SUP.fundoA(0.72) : comAlfa(tokens.bg, 0.92);

  return (
    <View style={{ flex: 1 }}>
      <Tela accessible role="img" aria-label="Campo da prancheta" tela={tela} umDedo={dedo.umDedo} onLayout={onLayout}>
        <Camadas editor={editor} tela={tela} dedo={dedo} tapado={tapado} />
      </Tela>
      {largura > 0 && (
        <View style={[estilos.regua, { left: regua.x0, top: regua.y0 }]}>
          <ReguaDaTela tela={tela} pista={pista} />
        </View>
      )}
      {!!cabecalho && (
        <View
          onLayout={({ nativeEvent }) => setAlturaDoCabecalho(nativeEvent.layout.height)}
          style={[estilos.cabecalho, { backgroundColor: veu }]}
        >
          {cabecalho}
        </View>
      )}
      {modo !== 'desenhar' && (
        <Toque
          folga={6}
          opacidade={0.7}
          onPress={modo === 'apresentar' ? fecharApresentacao : () => mudarDeModo('desenhar')}
          style={[
            estilos.pilula,
            modo === 'apresentar' && deitado ? { left: MARGEM } : { right: MARGEM },
            { backgroundColor: comAlfa(tokens.bg, 0.9), borderColor: tokens.line },
          ]}
        >
          <Text letra="detalhe" cor="text" peso={600} maxFontSizeMultiplier={1.15}>
            {modo === 'apresentar' ? 'Fechar apresentação' : 'Sair do foco'}
          </Text>
        </Toque>
      )}
    </View>
  );
}

const caixa = (x0: number, y0: number, { largura, altura }: typeof PILULA): SafeBox => ({
  x0,
  y0,
  x1: x0 + largura,
  y1: y0 + altura,
});

/** While a pinch only stretches the picture, the bar follows it in steps: laid out at every move, it costs frames. */
function ReguaDaTela({ tela: { frame, movimento, pxPorUnidade }, pista }: { tela: TelaViva; pista: number }) {
  // The snapshot is a whole number of steps, so React renders the bar again only when that number
  // changes. A pinch to 1.25 times gives log 1.25 / log 1.1 = 2.34, hence 2 steps and a bar drawn
  // for 1.21 times. At rest the ratio is 1, which gives 0 steps and the exact scale.
  const degraus = useSyncExternalStore(movimento.subscrever, () =>
    Math.round(Math.log((movimento.adiantado() ?? frame).ppm() / frame.ppm()) / Math.log(REGUA.degrau)),
  );
  return <Regua ppmEcra={frame.ppm() * REGUA.degrau ** degraus * pxPorUnidade} max={pista} />;
}

const estilos = StyleSheet.create({
  regua: { position: 'absolute', pointerEvents: 'none' },
  cabecalho: { position: 'absolute', top: 0, left: 0, right: 0 },
  pilula: {
    position: 'absolute',
    top: MARGEM,
    height: PILULA.altura,
    justifyContent: 'center',
    paddingHorizontal: 11,
    borderWidth: 1,
    borderRadius: PILULA.altura / 2,
  },
});
