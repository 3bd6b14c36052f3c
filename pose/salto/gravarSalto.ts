import type { PoseChannel } from '../camara/PoseChannel';
import { type AmostraDeAnca, ancaY, torsoNorm } from './impulsao';

const GRAVACAO_MS = 4000;

/** Samples the hips of every frame for four seconds. Gives what cancels it. */
export function gravarSalto(channel: PoseChannel, aoTerminar: (amostras: AmostraDeAnca[]) => void): () => void {
  const amostras: AmostraDeAnca[] = [];
  const largar = channel.subscribe(() => {
    const y = ancaY(channel.frame);
    if (y !== null) amostras.push({ t: Date.now(), y, torso: torsoNorm(channel.frame) });
  });
  const fim = setTimeout(() => {
    largar();
    aoTerminar(amostras);
  }, GRAVACAO_MS);
  return () => {
    largar();
    clearTimeout(fim);
  };
}
