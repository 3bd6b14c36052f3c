import { apagarSegredo, guardarSegredo, lerSegredo } from '@/platform/segredos';
import type { SaidaDaConta } from './store/ficheiros';
import { eLista, eObjeto, lerJson } from './store/linhas';

const CHAVE = 'saidaPorAnotar';

const eSaida = (lido: unknown): lido is SaidaDaConta =>
  eObjeto(lido) && typeof lido.conta === 'number' && typeof lido.em === 'string' && eLista(lido.atletas);

/**
 * Keeps a sign-out that a full phone could not note among its records. Never beside a stored sign-in: the note would
 * outlive that, and open a lost phone. Where this finds no room either, the lock just stays until the next sign-in.
 */
export const guardarSaida = (saida: SaidaDaConta): Promise<void> =>
  guardarSegredo(CHAVE, JSON.stringify(saida)).catch(() => {});

export const lerSaida = async (): Promise<SaidaDaConta | null> => lerJson(await lerSegredo(CHAVE), eSaida, null);

export const esquecerSaida = (): Promise<void> => apagarSegredo(CHAVE);
