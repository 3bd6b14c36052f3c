import type { Amostra } from '../amostra/amostra';
import { inserir } from '../nucleo/inserir';

/** The club for which the sample people work. */
export const CLUBE_DA_CASA = 'Atlético da Ribeira';

const CLUBES = [
  {
    nome: CLUBE_DA_CASA,
    tipo: 'clube',
    identidade: { sigla: 'ADR', nif: '500000001', email: 'geral@ribeira.exemplo.test', localidade: 'Ribeira' },
    papeis: { jorge: 'dirigente', henrique: 'coordenador', sonia: 'administrativo', filipa: 'fisio' },
  },
  {
    nome: 'União do Vale',
    tipo: 'clube',
    identidade: { sigla: 'UDV', nif: '500000002', localidade: 'Vale' },
    papeis: { amelia: 'dirigente', henrique: 'coordenador', otavio: 'administrativo' },
  },
  { nome: 'Escola de Guarda-Redes da Serra', tipo: 'escola', identidade: {}, papeis: {} },
] as const;

export async function amostra(a: Amostra): Promise<void> {
  for (const { nome, tipo, identidade, papeis } of CLUBES) {
    const clube = await inserir(a.db, 'clubes', {
      nome,
      tipo,
      ...identidade,
      estado: 'approved',
      validacao: 'validada',
    });
    for (const [quem, papel] of Object.entries<string>(papeis)) {
      await inserir(a.db, 'papeis', { clube, conta: a.conta(quem).id, papel });
    }
  }
}

/** The id of a sample club, for the samples of other families. */
export async function clubeDaAmostra(a: Amostra, nome: (typeof CLUBES)[number]['nome']): Promise<number> {
  await a.depoisDe(amostra);
  return a.idDe('clubes', nome);
}
