import { expect, test } from 'vitest';
import type { Atleta } from '@/data/tipos';
import { t } from '@/shell/traducao';
import {
  comparar,
  computeRow,
  fmtIntervalo,
  fmtMedia,
  fmtVal,
  larguraDaBarra,
  METRICAS,
  type Metrica,
} from './metricas';

const atleta = (nome: string, sexo: string | null = 'M') => ({ nome, sexo, dataNascimento: '2011-03-15' }) as Atleta;
const altura = (valor: number, medido_em = '2024-09-01') => ({ tipo: 'altura' as const, valor, medido_em });
const peso = (valor: number, medido_em = '2024-06-01') => ({ tipo: 'peso' as const, valor, medido_em });

test.each([
  [
    'the last of a day counts, each kind at its own date',
    'M',
    // As the store lists them: the newest first, and of one day the one recorded last.
    [
      altura(152),
      altura(125),
      peso(40.5),
      altura(146, '2023-09-01'),
      altura(164, '2023-09-01'),
      peso(30, '2023-01-01'),
    ],
    ['152 cm', '41 kg', '17,5', '−0,6 anos', '+6,0 cm/ano'],
  ],
  ['nothing measured', 'M', [], ['sem medição', 'sem medição', 'sem medição', 'sem altura', '≥2 medições']],
  [
    'no sex, one day',
    null,
    [altura(150), altura(149)],
    ['150 cm', 'sem medição', 'sem medição', 'sem sexo', '≥2 medições'],
  ],
  [
    'past 16, and measured twice in a month',
    'M',
    [altura(170.5, '2028-01-30'), altura(170, '2028-01-01')],
    ['171 cm', 'sem medição', 'sem medição', 'fora dos 9–16 anos', 'menos de 90 dias entre medições'],
  ],
  [
    'a height that fell',
    'F',
    [altura(152), altura(153.2, '2023-09-01'), peso(0)],
    ['152 cm', '0 kg', 'sem medição', '+0,9 anos', '-1,2 cm/ano'],
  ],
])('%s', (_, sexo, medicoes, esperado) => {
  const mostrado = (metrica: Metrica) => {
    const linha = computeRow(atleta('Eva', sexo), medicoes, metrica, t);
    if (linha.value === null) return linha.motivo;
    const { n, u } = fmtVal(metrica, linha.value, t);
    return `${n} ${u}`.trim();
  };
  expect(METRICAS.map(mostrado)).toEqual(esperado);
});

test('the largest comes first, equals and those without a value in the order of the squad', () => {
  const alturas = { Ana: null, Bia: 160, Cid: 140, Dina: null, Eva: 200, Gil: 160 };
  const grupo = Object.entries(alturas).map(([nome, cm]) => ({
    atleta: atleta(nome),
    medicoes: cm ? [altura(cm)] : [],
  }));
  const { linhas, resumo } = comparar(grupo, 'altura', t);
  expect(resumo).toEqual({ min: 140, max: 200, media: 165, n: 4 });
  expect(
    linhas.map(({ atleta, value }) => `${atleta.nome} ${value && resumo && larguraDaBarra(value, resumo)}`),
  ).toEqual(['Eva 100', 'Bia 43', 'Gil 43', 'Cid 15', 'Ana null', 'Dina null']);
  expect(larguraDaBarra(160, { min: 160, max: 160, media: 160, n: 2 })).toBe(100);
  expect(comparar(grupo, 'peso', t).resumo).toBeUndefined();
});

test.each([
  ['maturacao', -1.24, 0.5, '0', '−1,2–+0,5'],
  ['maturacao', -2, -1, '-1', '−2,0–−1,0'],
  ['crescimento', 0, 5, '3', '0,0–+5,0'],
  ['imc', 17, 22.2, '19,6', '17,0–22,2'],
] as const)('the summary of %s from %d to %d', (metrica, min, max, media, intervalo) => {
  const resumo = { min, max, media: (min + max) / 2, n: 2 };
  expect([fmtMedia(metrica, resumo), fmtIntervalo(metrica, resumo, t)]).toEqual([media, intervalo]);
});
