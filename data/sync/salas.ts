import type { Corrida } from './corrida';

/** Drill rooms played without the server will be rebuilt there by this step. Nothing records such rooms yet. */
export async function reconstruirSalas(_corrida: Corrida): Promise<void> {}
