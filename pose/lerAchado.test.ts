import { afterAll, expect, test } from 'vitest';
import { CONTRATO } from '@/drills/contrato.dados';
import { setActiveLang } from '@/shell/traducao';
import { lerAchado } from './lerAchado';

afterAll(() => setActiveLang('pt'));

test('all that an analysis can find or advise has its English', () => {
  setActiveLang('en');
  const ditos = CONTRATO.poseFaltas.flatMap(({ observacao, dica }) => [observacao, dica]);
  expect(ditos.filter((dito) => lerAchado(dito) === dito)).toEqual([]);
  expect(lerAchado('peso nos calcanhares')).toBe('weight on the heels');
  expect(lerAchado('uma falta nova')).toBe('uma falta nova');
});
