import { bytesAleatorios } from '@/platform/aleatorio';

/** The id by which the server knows an event again when it arrives twice. */
export function novoCop(agora = Date.now()): string {
  const acaso = Array.from(bytesAleatorios(8), (byte) => (byte % 36).toString(36)).join('');
  return `${agora.toString(36)}-${acaso}`;
}
