import { expect, test } from 'vitest';
import type { TesteEscolar } from '@/data/api';
import { contarAlertas, resumoEscolar } from './resumoEscolar';

const teste = (disciplina: string, data: string, nota: number | null, nota_max: TesteEscolar['nota_max'] = 20) => ({
  id: 0,
  disciplina,
  data,
  nota,
  nota_max,
});

test('an alert is a drop of ten points between the last two grades of a subject, on whatever scale', () => {
  const resumo = resumoEscolar(
    [
      teste('Inglês', '2025-01-05', 20),
      teste('Inglês', '2025-01-10', 14),
      teste('matematica', '2025-01-29', 4, 5),
      teste('Inglês', '2025-01-30', 61, 100),
      teste('Matemática', '2025-02-20', 14),
      teste('Matemática', '2025-02-28', null),
      teste('História', '2025-03-01', null),
      teste('Física', '2025-03-15', null),
      teste('Física', '2025-03-16', null),
    ],
    '2025-03-01',
  );
  expect(resumo.alertas).toEqual([{ disciplina: 'Matemática', de: 80, para: 70 }]);
  expect(resumo.proximos.map(({ data }) => data)).toEqual(['2025-03-01', '2025-03-15']);
  expect(resumo.recentes.map(({ data }) => data)).toEqual(['2025-02-20', '2025-01-30']);
});

test.each([
  ['2025-04-21', 1],
  ['2025-04-22', 0],
])('a home speaks of a drop for 60 days: on %s of %i', (hoje, n) => {
  expect(contarAlertas([teste('Inglês', '2025-01-05', 20), teste('Inglês', '2025-02-20', 10)], hoje)).toBe(n);
});
