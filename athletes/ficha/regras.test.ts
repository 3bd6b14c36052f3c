import { expect, test } from 'vitest';
import { linhasDoClube } from './linhasDoClube';
import { bandaDe, escalaoEIdade, podeConvidar, resumoDoTreino, tendenciaDe } from './regras';

test('the age turns on the birthday, and with the thirteenth the invitation goes', () => {
  const atleta = { escalao: 'Sub-13', dataNascimento: '2012-05-20', user_id: null };
  const em = (dia: number) => [
    escalaoEIdade(atleta, new Date(2025, 4, dia)),
    podeConvidar(atleta, new Date(2025, 4, dia)),
  ];
  expect([em(19), em(20)]).toEqual([
    ['Sub-13 · 12 anos', true],
    ['Sub-13 · 13 anos', false],
  ]);
  expect(podeConvidar({ ...atleta, user_id: 7 }, new Date(2025, 4, 19))).toBe(false);
});

test('a birth date that is none gives no age, no age group of its own and no invitation', () => {
  expect(['Sub-13', ''].map((escalao) => escalaoEIdade({ escalao, dataNascimento: '?' }))).toEqual(['Sub-13', '']);
  expect(podeConvidar({ dataNascimento: '?', user_id: null })).toBe(false);
});

test('a routine tells the parts that it has', () => {
  const feitos = { exercises_done: 4, exercises_total: 6 };
  expect(resumoDoTreino({ ...feitos, category: 'Força', rpe: 'duro' })).toBe('Força · 4/6 exercícios · esforço duro');
  expect(resumoDoTreino({ ...feitos, category: null, rpe: 'outro' })).toBe('4/6 exercícios');
});

test('a trend shows its own mark and no sign; an unknown band shows as it comes', () => {
  const texto = (trend: string, improvement_pct: number) => tendenciaDe({ trend, improvement_pct }).texto;
  expect([texto('declining', -2.5), texto('improving', 2.5), texto('flat', 0)]).toEqual(['▼ 2%', '▲ 3%', '▬ 0%']);
  expect(['developing', 'nova'].map((banda) => bandaDe(banda).label)).toEqual(['Em desenvolvimento', 'nova']);
});

test.each([
  [{ documentos_em_dia: true, em_falta: ['Foto'], quotas_em_dia: true }, ['Documentos em dia', 'Quotas em dia']],
  [
    { em_falta: ['A', 'B'], a_caducar: [{ nome: 'C' }], quotas_em_dia: false },
    ['Em falta: A, B', 'A caducar: C', 'Quotas em atraso'],
  ],
  [{ quotas_em_dia: null }, []],
  [{}, []],
])('a club with %j says %j', (sinais, linhas) => {
  const clube = { entidade_id: 1, nome: 'C', documentos_em_dia: false, em_falta: [], a_caducar: [], ...sinais };
  expect(linhasDoClube(clube).map(({ texto }) => texto)).toEqual(linhas);
});
