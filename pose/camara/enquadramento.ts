/*
 * Judges from a single pose whether the athlete stands well in view, and returns the first
 * complaint that applies together with a hint to show. Visibility is settled first, then distance,
 * then position, as the later measures need a trusted shoulder and hip.
 */
import type { PoseFrame } from './PoseChannel';
import { confiavel } from './pontos';

export interface Enquadramento {
  estado: 'sem-pessoa' | 'afasta' | 'aproxima' | 'centra' | 'ok';
  /** Portuguese in both languages. */
  dica: string;
  ok: boolean;
}

const veredicto = (estado: Enquadramento['estado'], dica: string): Enquadramento => ({
  estado,
  dica,
  ok: estado === 'ok',
});

/** Tells the athlete how to stand before a drill. */
export function avaliarEnquadramento(frame: PoseFrame | null | undefined): Enquadramento {
  if (!frame) return veredicto('sem-pessoa', 'Não te vejo — entra todo no enquadramento.');
  const ombros = [frame.leftShoulder, frame.rightShoulder].filter(confiavel);
  const ancas = [frame.leftHip, frame.rightHip].filter(confiavel);
  // One shoulder and one hip are enough, so an athlete seen from the side can pass.
  if (!ombros.length || !ancas.length) {
    return veredicto('sem-pessoa', 'Fica com o corpo todo à vista — dos ombros às ancas.');
  }

  const tronco = [...ombros, ...ancas];
  // The nose adds to the height but not to the centre, so a leaning head does not shift it.
  const alturas = [frame.nose, ...tronco].filter(confiavel).map(({ y }) => y);
  const extensao = Math.max(...alturas) - Math.min(...alturas);
  const centro = tronco.reduce((soma, { x }) => soma + x, 0) / tronco.length;

  if (extensao > 0.68) return veredicto('afasta', 'Estás muito perto — afasta-te um pouco.');
  if (extensao < 0.28) return veredicto('aproxima', 'Estás longe — aproxima-te um pouco.');
  if (centro < 0.3 || centro > 0.7) return veredicto('centra', 'Põe-te ao centro do enquadramento.');
  // A nose at 0.04 with hips at 0.54 spans only 0.5 and passes the distance check, though the head
  // is nearly cut off.
  if (confiavel(frame.nose) && frame.nose.y < 0.05) {
    return veredicto('afasta', 'A cabeça está a sair no topo — afasta-te ou baixa a câmara.');
  }
  return veredicto('ok', 'Bem enquadrado! Podes começar.');
}
