import type { ServerResponse } from 'node:http';
import type { Telefones } from './telefones';

export const CAMINHO_DA_REDE = '/_rede';

/** Tells a browser phone whether it has a network, now and at each change, as a real phone's system would. */
export function servirRede(res: ServerResponse, telefone: string, telefones: Telefones): void {
  res.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
  const dizer = () => res.write(`data: ${!telefones.condicoes(telefone).semRede}\n\n`);
  const parar = telefones.aoMudar((mudado) => mudado === telefone && dizer());
  res.on('close', parar);
  dizer();
}
