/*
 * Keeps the block on captures as a flag on the shared `telefone`.
 */
import { telefone } from './telefone.web';

export async function bloquearCaptura(): Promise<void> {
  telefone.capturaBloqueada = true;
}

export async function permitirCaptura(): Promise<void> {
  telefone.capturaBloqueada = false;
}
