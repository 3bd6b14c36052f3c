import { expect, test } from 'vitest';
import { setActiveLang } from '@/shell/traducao';
import { fmtOffset, fmtVelocidade } from '../formatos';
import { serieDe } from '../medicoes';
import { medidasDoCorpo } from './medidasDoCorpo';

const altura = (medido_em: string, valor: number) => ({ tipo: 'altura' as const, medido_em, valor });
const peso = (medido_em: string, valor: number) => ({ tipo: 'peso' as const, medido_em, valor });

test('of one day the measurement recorded last counts, while the chart shows them all', () => {
  const medicoes = [
    altura('2024-06-10', 152.5),
    altura('2024-06-10', 125.5),
    peso('2024-03-01', 45),
    altura('2024-01-10', 150),
    altura('2024-01-10', 105),
  ];
  expect(medidasDoCorpo(medicoes)).toEqual({
    alturas: [altura('2024-01-10', 150), altura('2024-06-10', 152.5)],
    altura: { valor: 152.5, variacao: { d: 2.5, meses: 5 } },
    peso: { valor: 45, variacao: null },
    imc: '19.3',
    historico: [
      { dia: '2024-06-10', altura: 152.5 },
      { dia: '2024-03-01', peso: 45 },
      { dia: '2024-01-10', altura: 150 },
    ],
  });
  expect(serieDe(medicoes, 'altura').map(({ valor }) => valor)).toEqual([105, 150, 125.5, 152.5]);
});

test.each([
  [152.3, 160.5, '2025-01-01', { d: 8.2, meses: 12 }],
  [46, 45.5, '2024-01-11', { d: -0.5, dias: 10 }],
  [45, 44.96, '2024-06-01', null],
])('from %d to %d on %s the change is %j', (de, para, dia, variacao) => {
  const corpo = medidasDoCorpo([peso(dia, para), peso('2024-01-01', de)]);
  expect(corpo.peso.variacao).toEqual(variacao);
  expect(corpo.imc).toBeUndefined();
});

test("maturation and velocity are written with a sign, and with the language's decimals", () => {
  expect([-0.6052, -0.04, 0].map(fmtOffset)).toEqual(['−0,6', '−0,0', '+0,0']);
  expect([13.216, 0, -3.01].map(fmtVelocidade)).toEqual(['+13,2', '0,0', '-3,0']);
  setActiveLang('en');
  expect([fmtOffset(3.46), fmtVelocidade(13.216)]).toEqual(['+3.5', '+13.2']);
});
