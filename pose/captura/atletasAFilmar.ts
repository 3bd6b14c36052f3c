import { getAuth } from '@/data/api';
import { esperarRegistos } from '@/data/esperarRegistos';
import { atletasARegistar } from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { atletaDaConta } from '../atletaDaConta';

interface AFilmar {
  atletas: Atleta[];
  /** Whom an athlete films: themselves, and nobody else. */
  proprio?: Atleta;
}

async function ler(): Promise<AFilmar> {
  const proprio = await atletaDaConta();
  if (proprio) return { atletas: [proprio], proprio };
  return { atletas: (await getAuth())?.user.tipo === 'atleta' ? [] : await atletasARegistar() };
}

/** Whom the account may film. On a new phone they come with the first pull. */
export async function atletasAFilmar(): Promise<AFilmar> {
  const lidos = await ler();
  if (lidos.atletas.length) return lidos;
  await esperarRegistos();
  return ler();
}
