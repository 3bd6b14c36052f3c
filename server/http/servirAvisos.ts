import { randomUUID } from 'node:crypto';
import type { ServerResponse } from 'node:http';
import { setTimeout as esperar } from 'node:timers/promises';
import type { Db } from '@/data/db';
import { type Aviso, aoAvisar, type Destinatario } from '../nucleo/avisar';
import type { Telefones } from './telefones';

export const CAMINHO_DOS_AVISOS = '/_avisos';
const VER_A_REDE_MS = 200;

/**
 * Stands in for the push service: an open browser phone keeps this stream, and its notices come down it. One without
 * network gets them when the network returns. Nothing is sent to a real phone.
 */
export function servirAvisos(res: ServerResponse, telefone: string, db: Db, telefones: Telefones): void {
  res.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' }).flushHeaders();

  async function entregar({ token, login }: Destinatario, aviso: Aviso): Promise<void> {
    if (token !== `navegador:${telefone}.localhost`) return;
    while (!res.destroyed && telefones.condicoes(telefone).semRede) await esperar(VER_A_REDE_MS);
    if (res.destroyed) return;
    // Meanwhile the phone may have become somebody else's.
    const registado = await db.first('SELECT 1 FROM tokens_push WHERE token = ? AND login = ?', [token, login]);
    if (registado) res.write(`data: ${JSON.stringify({ id: randomUUID(), ...aviso })}\n\n`);
  }

  const parar = aoAvisar((para, aviso) => void entregar(para, aviso).catch(console.error));
  res.on('close', parar);
}
