import { expect, test } from 'vitest';
import { cartoesDaFamilia, estadoDasQuotas } from './regras';

const conta = (entidade_id: number, por_pagar_centimos: number) => ({
  entidade_id,
  por_pagar_centimos,
  em_dia: true,
  prestacoes: [],
});
const atleta = (atleta_id: string, ...clubes: number[]) => ({
  atleta_id,
  atleta_nome: atleta_id,
  clubes: clubes.map((entidade_id) => ({ entidade_id, nome: '', tipos: [], documentos: [] })),
});

test('each card gets the fees of its own athlete and club', () => {
  const quotas = {
    atletas: [
      { atleta_id: 'irmao', clubes: [conta(1, 700)] },
      { atleta_id: 'irma', clubes: [conta(3, 900), conta(1, 500)] },
    ],
  };
  const cartoes = cartoesDaFamilia(quotas, { atletas: [atleta('irma', 1, 2), atleta('irmao', 1)] });
  expect(cartoes?.map((c) => `${c.chave}: ${c.quotas?.por_pagar_centimos}`)).toEqual([
    'irma-1: 500',
    'irma-2: undefined',
    'irmao-1: 700',
  ]);
  expect(cartoesDaFamilia(quotas, { atletas: [] }), 'a debt is never "nothing is asked"').toEqual([]);
  expect(cartoesDaFamilia({ atletas: [] }, { atletas: [atleta('irma')] })).toBeNull();
});

test.each([
  [true, 0, 'secretaria.quotasEmDia'],
  [true, 1500, 'secretaria.quotasEmDiaPorPagar'],
  [false, 0, 'secretaria.quotasEmAtraso'],
])('up to date: %s, with %i cents owed, reads %s', (em_dia, por_pagar_centimos, chave) => {
  expect(estadoDasQuotas({ em_dia, por_pagar_centimos }).chave).toBe(chave);
});
