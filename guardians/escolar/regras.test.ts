import { expect, test } from 'vitest';
import type { ConsentimentoModulo, TesteEscolar } from '@/data/api';
import { lerNota, notaTexto, pedidosPorResponder, separarTestes } from './regras';

test.each([
  ['12,5', 20, 12.5],
  [' 12.5 ', 20, 12.5],
  ['0', 5, 0],
  ['100', 100, 100],
  ['  ', 20, null],
  ['21', 20, 'invalida'],
  ['-1', 20, 'invalida'],
  ['abc', 20, 'invalida'],
  ['1,2,3', 20, 'invalida'],
] as const)('%j on a scale to %i is %j', (texto, max, nota) => {
  expect(lerNota(texto, max)).toBe(nota);
});

test.each([
  [14, 20, '14/20'],
  [12.25, 20, '12,3/20'],
  [87.46, 100, '87,5%'],
  [0, 5, '0/5'],
  [null, 20, null],
  [undefined, 20, null],
] as const)('%j of %i is written %j', (nota, nota_max, escrita) => {
  expect(notaTexto({ nota, nota_max })).toBe(escrita);
});

test('the nearest tests stand first, on both sides of today', () => {
  const testes = ['2025-03-02', '2025-03-01', '2025-02-10', '2025-02-28', '2025-03-02'].map((data, id) => ({
    data,
    id,
  }));
  const { proximos, passados } = separarTestes(testes as TesteEscolar[], '2025-03-01');
  expect(proximos.map(({ id }) => id)).toEqual([1, 0, 4]);
  expect(passados.map(({ id }) => id)).toEqual([3, 2]);
});

test('only what can be answered now, by this person, counts as waiting', () => {
  const texto = { id: 1, versao: 1, titulo: '', corpo: '' };
  const todos = (['por_responder', 'caducado', 'aceite', 'recusado', 'revogado'] as const).map((estado) => ({
    estado,
    texto,
    pode_decidir: true,
  }));
  const outros = [
    { estado: 'sem_texto', texto: null, pode_decidir: true },
    { estado: 'por_responder', texto, pode_decidir: false },
  ];
  const esperam = pedidosPorResponder([...todos, ...outros] as ConsentimentoModulo[]);
  expect(esperam.map(({ estado }) => estado)).toEqual(['por_responder', 'caducado']);
});
