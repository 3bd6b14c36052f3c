import { expect, test } from 'vitest';
import { estadoDosDocumentos } from './estadoDosDocumentos';

const TIPOS = [
  { chave: 'exame', nome: 'Exame', obrigatorio: 1 },
  { chave: 'foto', nome: 'Foto', obrigatorio: 0 },
];

test.each([
  [[], ['Exame'], []],
  [['2025-02-28'], ['Exame'], []],
  [['2025-03-01'], [], ['Exame']],
  [['2025-03-31'], [], ['Exame']],
  [['2025-04-01'], [], []],
  [['2025-03-05', '2026-03-05'], [], []],
  [[null], [], []],
])('on 1 March, exams valid until %j leave %j missing and %j expiring', (validades, em_falta, aCaducar) => {
  const validados = validades.map((validade) => ({ tipo: 'exame', validade }));
  expect(estadoDosDocumentos(TIPOS, validados, '2025-03-01')).toEqual({
    documentos_em_dia: em_falta.length === 0,
    em_falta,
    a_caducar: aCaducar.map((nome) => ({ nome })),
  });
});
