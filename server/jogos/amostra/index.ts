/*
 * Passes the two writers of games to `a.depoisDe`, one after the other.
 */
import type { Amostra } from '../../amostra/amostra';
import { guardaRedes } from './guardaRedes';
import { juvenis } from './juvenis';

export async function amostra(a: Amostra): Promise<void> {
  await a.depoisDe(guardaRedes);
  await a.depoisDe(juvenis);
}
