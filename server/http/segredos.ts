import { createHash, createHmac, randomBytes, randomInt, scryptSync, timingSafeEqual } from 'node:crypto';

export const novoToken = () => randomBytes(32).toString('base64url');
/** Tokens are random, so a plain hash is enough to store them. */
export const resumo = (segredo: string) => createHash('sha256').update(segredo).digest('hex');

/** Letters and digits that nobody confuses when a code is read aloud. */
const LETRAS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
const sortear = (de: string, tamanho: number) =>
  Array.from({ length: tamanho }, () => de[randomInt(de.length)]).join('');
export const novoCodigo = (tamanho: number) => sortear(LETRAS, tamanho);

/** Only digits, because the app asks for it with the number keyboard. */
export const novoCodigoDeRecuperacao = () => `${sortear('0123456789', 5)}-${sortear('0123456789', 5)}`;
/** The hash of a recovery code, by its digits alone: people leave the dash out, or type blanks. */
export const resumoDaRecuperacao = (codigo: string) => resumo(codigo.replace(/\D/g, ''));

export function guardarPalavraPasse(palavraPasse: string): string {
  const sal = randomBytes(16);
  return `${sal.toString('hex')}:${scryptSync(palavraPasse, sal, 32).toString('hex')}`;
}

export function confirmaPalavraPasse(palavraPasse: string, guardada: string | null): boolean {
  const [sal = '', resultado = ''] = (guardada ?? '').split(':');
  const calculado = scryptSync(palavraPasse, Buffer.from(sal, 'hex'), 32);
  const esperado = Buffer.from(resultado, 'hex');
  return esperado.length === calculado.length && timingSafeEqual(esperado, calculado);
}

const BASE32 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567';
const PASSO_S = 30;

export const novoSegredoTotp = () => Array.from(randomBytes(32), (b) => BASE32[b % 32]).join('');

function deBase32(texto: string): Buffer {
  const bits = Array.from(texto, (c) => BASE32.indexOf(c).toString(2).padStart(5, '0')).join('');
  return Buffer.from((bits.match(/.{8}/g) ?? []).map((b) => Number.parseInt(b, 2)));
}

export const passoTotp = (ms: number) => Math.floor(ms / 1000 / PASSO_S);

/** The six digits that an authenticator app shows during a step of thirty seconds. */
export function codigoTotp(segredo: string, passo: number): string {
  const contador = Buffer.alloc(8);
  contador.writeBigUInt64BE(BigInt(passo));
  const mac = createHmac('sha1', deBase32(segredo)).update(contador).digest();
  const inicio = (mac[19] ?? 0) & 15;
  return String((mac.readUInt32BE(inicio) & 0x7fffffff) % 1_000_000).padStart(6, '0');
}

/** The step in which the code is valid, one step early or late allowed; null when it is wrong or was used before. */
export function passoDoCodigo(segredo: string, codigo: string, ms: number, ultimoUsado: number): number | null {
  const agora = passoTotp(ms);
  const serve = [agora - 1, agora, agora + 1].find((p) => p > ultimoUsado && codigoTotp(segredo, p) === codigo);
  return serve ?? null;
}
