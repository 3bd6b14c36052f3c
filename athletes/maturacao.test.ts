import { expect, test } from 'vitest';
import { calcularMaturacao, estadoPHV, maturacaoDe, maturidadeFiavel, velocidadeCrescimento } from './maturacao';

test.each([
  ['M', '2011-03-15', 152, '2024-09-01', -0.6052, 'circa'],
  ['F', '2011-03-15', 152, '2024-09-01', 0.936, 'circa'],
  ['M', '2013-06-01', 140, '2024-06-01', -2.4366, 'antes'],
  ['F', '2013-06-01', 140, '2024-06-01', -1.205, 'antes'],
  ['M', '2008-01-10', 178, '2024-01-10', 2.2881, 'depois'],
  ['M', '2011-03-15', 0, '2024-09-01', -8, 'antes'],
] as const)(
  '%s born %s, %d cm on %s, is %d years from the peak',
  (sexo, dataNascimento, valor, medido_em, offset, estado) => {
    const alturas = [
      { valor: 100, medido_em: '2020-01-01' },
      { valor, medido_em },
    ];
    expect(maturacaoDe({ sexo, dataNascimento }, alturas)).toMatchObject({
      offset: expect.closeTo(offset, 3),
      estado,
      fiavel: true,
    });
  },
);

test('the limits belong to the peak, and to the reliable ages', () => {
  expect([-1.01, -1, 1, 1.01].map(estadoPHV)).toEqual(['antes', 'circa', 'circa', 'depois']);
  expect([8.99, 9, 16, 16.01].map(maturidadeFiavel)).toEqual([false, true, true, false]);
});

test.each([
  [null, '2011-03-15', 150],
  ['', '2011-03-15', 150],
  ['M', '2011-03-15', null],
  ['M', '', 150],
  ['M', '2024-09-01', 150],
])('no estimate from sex %j, birth %j and height %j', (sexo, nascimento, altura) => {
  expect(calcularMaturacao(sexo, nascimento, altura, new Date('2024-09-01'))).toBeNull();
});

test.each([
  [
    [
      ['2023-01-01', 140],
      ['2023-05-01', 170],
      ['2024-01-01', 146],
    ],
    6.0041,
  ],
  [
    [
      ['2024-07-01', 148.5],
      ['2024-01-01', 150],
    ],
    -3.0103,
  ],
  [
    [
      ['2024-01-01', 150],
      ['2024-03-30', 150.5],
    ],
    null,
  ],
  [
    [
      ['2024-01-01', 150],
      ['2024-03-31', 151],
    ],
    4.0583,
  ],
  [[['2024-01-01', 150]], null],
] as const)('%j grows %j cm a year', (alturas, cmAno) => {
  const velocidade = velocidadeCrescimento(alturas.map(([medido_em, valor]) => ({ medido_em, valor })));
  expect(velocidade).toEqual(cmAno && expect.closeTo(cmAno, 3));
});
