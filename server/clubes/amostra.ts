/*
 * Fills the database with sample clubs in three situations: validated, registered with a refused
 * proof, and merely proposed. A club goes in before its roles, because the id that `inserir`
 * returns is written into each role row. Samples of other families get a club's id through
 * `clubeDaAmostra`, which waits for `amostra`.
 */
import type { Amostra } from '../amostra/amostra';
import { inserir } from '../nucleo/inserir';

/** The club for which the sample people work. */
export const CLUBE_DA_CASA = 'Atlético da Ribeira';

/**
 * `as const` keeps the names literal, so `clubeDaAmostra` takes only these three and a misspelt
 * one doesn't compile.
 */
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

/** A sample club that a coach registered, and whose first document was refused. */
const POR_VALIDAR = {
  nome: 'Associação Recreativa, Cultural e Desportiva de São Bartolomeu da Serra',
  tipo: 'clube',
  estado: 'registado',
  nif: '500000003',
  validacao: 'recusada',
  motivo: 'A ata não está assinada pela mesa da assembleia.',
};

/** Proposed clubs that wait for an administrator. */
const PROPOSTOS = [
  { nome: 'Academia de Guarda-Redes do Arneiro', tipo: 'escola', localidade: 'Arneiro', por: 'bartolomeu', ha: 6 },
  { nome: 'Sporting Clube das Olarias', tipo: 'clube', localidade: null, por: 'sergio', ha: 2 },
];

export async function amostra(a: Amostra): Promise<void> {
  for (const { nome, tipo, identidade, papeis } of CLUBES) {
    const clube = await inserir(a.db, 'clubes', {
      nome,
      tipo,
      ...identidade,
      estado: 'approved',
      validacao: 'validada',
    });
    // The school has no entries in `papeis`, so it gets a club row and no role rows.
    for (const [quem, papel] of Object.entries<string>(papeis)) {
      await inserir(a.db, 'papeis', { clube, conta: a.conta(quem).id, papel });
    }
  }
  const clube = await inserir(a.db, 'clubes', { ...POR_VALIDAR, prazo: a.dia(26) });
  await inserir(a.db, 'papeis', { clube, conta: a.conta('bartolomeu').id, papel: 'dirigente' });
  await propor(a);
}

async function propor(a: Amostra): Promise<void> {
  // `por` and `ha` are taken out because they only serve to work out `de` and `proposto_em`; the
  // rest goes into the row as it stands.
  for (const { por, ha, ...clube } of PROPOSTOS) {
    await inserir(a.db, 'clubes', { ...clube, estado: 'pending', de: a.conta(por).id, proposto_em: a.instante(-ha) });
  }
}

/** The id of a sample club, for the samples of other families. */
export async function clubeDaAmostra(a: Amostra, nome: (typeof CLUBES)[number]['nome']): Promise<number> {
  await a.depoisDe(amostra);
  return a.idDe('clubes', nome);
}
