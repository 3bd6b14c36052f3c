/*
 * Hiding the bar only sets a flag on `telefone`.
 */
import { telefone } from './telefone.web';

export async function esconderBarra(): Promise<void> {
  telefone.barraEscondida = true;
}
