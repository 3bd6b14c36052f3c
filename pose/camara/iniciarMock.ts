import type { PoseChannel } from './PoseChannel';

/** In place of a camera, a right wrist that circles the middle of the view. Gives what stops it. */
export function iniciarMock(channel: PoseChannel): () => void {
  const inicio = Date.now();
  const relogio = setInterval(() => {
    const s = (Date.now() - inicio) / 1000;
    const rightWrist = { x: 0.5 + 0.35 * Math.cos(s), y: 0.5 + 0.35 * Math.sin(s), score: 0.9 };
    channel.push({ rightWrist }, [rightWrist], 8);
  }, 33);
  return () => clearInterval(relogio);
}
