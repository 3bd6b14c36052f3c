/*
 * Tries out pinching and panning on a small pitch and reports whether the page around it scrolled
 * meanwhile. `Superficie` calls back with the number of fingers and with the stages of a movement.
 * The scroll position is noted when a gesture begins and compared when it ends, and the verdict
 * picks one of `RESPOSTAS`. Position and zoom go through `ampliada` and become the transform of
 * the drawing.
 */
import { type RefObject, useRef, useState } from 'react';
import Svg, { Circle, G, Line, Rect } from 'react-native-svg';
import { fmt, modDims } from '@/catalogue/diagrama';
import { Cartao, Fila, Text } from '@/ui';
import type { DoisDedos as Vista } from '../geometria/gestos';
import { Superficie } from '../geometria/Superficie';
import { type Ampliacao, ampliada, rolou } from './ampliacao';

const PARADO: Ampliacao = { x: 0, y: 0, zoom: 1 };

const RESPOSTAS = {
  nenhuma: { cor: 'textMuted', texto: 'RESPOSTA 3: faz pinça aqui e larga — depois lê esta linha' },
  rolou: { cor: 'mau', texto: 'RESPOSTA 3: A CASCA ROLOU — há colisão' },
  ficou: { cor: 'bom', texto: 'RESPOSTA 3: a casca NÃO rolou — sem colisão' },
} as const;

/** `rolagem` is how far the page around it is scrolled. */
export function PainelDosDedos({ rolagem }: { rolagem: RefObject<number> }) {
  const [dedos, setDedos] = useState(0);
  const [{ x, y, zoom }, setAmpliacao] = useState(PARADO);
  const [resposta, setResposta] = useState<keyof typeof RESPOSTAS>('nenhuma');
  // The callbacks need the newest values at once, without waiting for a render, so those live in a
  // ref. The states above hold only what is displayed.
  const gesto = useRef({ dedos: 0, rolagem: 0, inicio: PARADO, agora: PARADO });

  // Must run before the page can move, since the position noted here is what the answer is
  // measured against. It also clears the last verdict.
  function perguntar() {
    gesto.current.rolagem = rolagem.current;
    setResposta('nenhuma');
  }
  // A shift of up to 2 still counts as standing still: from 100 to 102 is 'ficou', to 103 'rolou'.
  const responder = () => setResposta(rolou(gesto.current.rolagem, rolagem.current) ? 'rolou' : 'ficou');

  // The previous count is read before it is overwritten. For 0, 1, 2, 1, 0 the question is asked
  // once, at the first finger, and answered once, when the last one lifts.
  function contar(agora: number) {
    if (gesto.current.dedos === 0) perguntar();
    if (agora === 0) responder();
    gesto.current.dedos = agora;
    setDedos(agora);
  }
  // The mouse zooms and pans with no finger down, so its gestures ask and answer here.
  const vista: Vista = {
    // Each gesture continues from where the last one ended. With fingers down, `contar` has
    // already asked, and asking again would lose the position from before the touch.
    comecar() {
      gesto.current.inicio = gesto.current.agora;
      if (gesto.current.dedos === 0) perguntar();
    },
    // Works from the start of the gesture, not from the last frame, so `movimento` has to be the
    // total since `comecar`. A start at zoom 2 with factor 3 gives 6, which is held at 4.
    mover(movimento) {
      gesto.current.agora = ampliada(gesto.current.inicio, movimento);
      setAmpliacao(gesto.current.agora);
    },
    acabar() {
      if (gesto.current.dedos === 0) responder();
    },
  };

  return (
    <Cartao title="3 · Dois dedos, e a casca por baixo">
      <Superficie vista={vista} aoContar={contar} style={{ height: 300 }} role="img" aria-label="Relvado de teste">
        <Svg width="100%" height={300} viewBox="0 0 300 300">
          <Rect width={300} height={300} fill="#0E2A1B" />
          <G transform={`translate(${x} ${y}) scale(${zoom})`}>
            <TopoDoCampo />
          </G>
        </Svg>
      </Superficie>
      <Fila entre quebra>
        <Text letra="forte">dedos: {dedos}</Text>
        <Text letra="forte">zoom: {fmt(zoom)}×</Text>
        <Text letra="forte">
          mov: {Math.round(x)},{Math.round(y)}
        </Text>
      </Fila>
      <Text letra="forte" cor={RESPOSTAS[resposta].cor}>
        {RESPOSTAS[resposta].texto}
      </Text>
      <Text letra="detalhe">E confirma a regra: com UM dedo a arrastar, o relvado tem de ficar quieto.</Text>
    </Cartao>
  );
}

/**
 * The measures from `modDims` are multiplied by this. In the viewBox of 300, the goal line lies at
 * y 24 and the pitch extends downwards from it.
 */
const POR_METRO = 10;
const LINHA_DE_BALIZA = 24;
const CENTRO = 150;

function TopoDoCampo() {
  const { gw, gaW, gaD, paW, paD, spot, arc } = modDims('f11');
  // Centres a width on x 150: 20 gives 200 units starting at x 50.
  const aoCentro = (largura: number) => ({ x: CENTRO - (largura * POR_METRO) / 2, width: largura * POR_METRO });
  // Shared by the spot and the circle around it, so both keep the same centre.
  const marca = { cx: CENTRO, cy: LINHA_DE_BALIZA + spot * POR_METRO };
  return (
    <G fill="none" stroke="#DCE6DF" strokeWidth={1.6}>
      <Line x1={0} y1={LINHA_DE_BALIZA} x2={300} y2={LINHA_DE_BALIZA} strokeWidth={2} />
      <Rect {...aoCentro(gw)} y={LINHA_DE_BALIZA - 12} height={12} stroke="#fff" strokeWidth={2} />
      <Rect {...aoCentro(gaW)} y={LINHA_DE_BALIZA} height={gaD * POR_METRO} />
      <Rect {...aoCentro(paW)} y={LINHA_DE_BALIZA} height={paD * POR_METRO} />
      <Circle {...marca} r={2.5} fill="#DCE6DF" stroke="none" />
      <Circle {...marca} r={arc * POR_METRO} />
    </G>
  );
}
