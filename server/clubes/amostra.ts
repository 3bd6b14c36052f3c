import type { Amostra } from '../amostra/amostra';
import { inserir } from '../nucleo/inserir';

/** The club for which the sample people work. */
export const CLUBE_DA_CASA = 'Atlético da Ribeira';

const CLUBES = [
  { nome: CLUBE_DA_CASA, tipo: 'clube' },
  { nome: 'União do Vale', tipo: 'clube' },
  { nome: 'Escola de Guarda-Redes da Serra', tipo: 'escola' },
] as const;

const PAPEIS = { jorge: 'dirigente', sonia: 'administrativo', filipa: 'fisio' };

export async function amostra(a: Amostra): Promise<void> {
  for (const clube of CLUBES) await inserir(a.db, 'clubes', { ...clube, estado: 'approved', validacao: 'validada' });
  const clube = await clubeDaAmostra(a, CLUBE_DA_CASA);
  for (const [quem, papel] of Object.entries(PAPEIS))
    await inserir(a.db, 'papeis', { clube, conta: a.conta(quem).id, papel });
}

/** The id of a sample club, for the samples of other families. */
export async function clubeDaAmostra(a: Amostra, nome: (typeof CLUBES)[number]['nome']): Promise<number> {
  await a.depoisDe(amostra);
  return a.idDe('clubes', nome);
}
