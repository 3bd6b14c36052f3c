import type { Detecao, ErroDoDetetor, Orientacoes } from '@/platform/camara.tipos';
import { INDICES, type PoseChannel, type PoseFrame, type PosePoint } from './PoseChannel';

const NOMES = Object.keys(INDICES) as (keyof PoseFrame)[];

/** Picks the named points out of all the model's, which stand at their index. */
export function buildFrame(pontos: readonly (PosePoint | undefined)[]): PoseFrame {
  const frame: PoseFrame = {};
  for (const nome of NOMES) {
    const ponto = pontos[INDICES[nome]];
    if (ponto) frame[nome] = ponto;
  }
  return frame;
}

/** What one showing of the camera does with the detector's reports. */
export function ligarAoCanal(channel: PoseChannel) {
  let dePe = true;
  return {
    aoDetetar({ marcos, inferenceMs = 0, naVista }: Detecao): void {
      channel.status.error = undefined;
      const { w, h } = channel.viewSize;
      if (!marcos.length || !w || !h) return;
      const pontos = marcos.map((marco) => {
        if (!marco) return undefined;
        const { x, y } = naVista(marco);
        const score = marco.visibility ?? 1;
        // With the phone on its side, the detector's mapping comes out half a turn off.
        return dePe ? { x: x / w, y: y / h, score } : { x: 1 - x / w, y: 1 - y / h, score };
      });
      const presentes = pontos.filter((ponto) => ponto !== undefined);
      channel.push(buildFrame(pontos), presentes, inferenceMs);
    },
    aoFalhar({ code, message }: ErroDoDetetor): void {
      channel.status.error = `${code}: ${message}`;
    },
    aoRodar(orientacoes: Orientacoes): void {
      Object.assign(channel.status, orientacoes);
      if (orientacoes.previewOrientation) dePe = orientacoes.previewOrientation === 'portrait';
    },
  };
}
