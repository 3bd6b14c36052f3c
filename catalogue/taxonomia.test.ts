import { expect, test } from 'vitest';
import { categoriaInfo, categoriasDoCatalogo, intensidadeLabel, subcategoriaOrdem } from './taxonomia';

test('unknown values have a label and a place of their own', () => {
  expect(categoriaInfo('tatica')).toEqual({ label: 'Princípios táticos', cor: '#B45309' });
  expect(categoriaInfo('antiga')).toEqual({ label: 'antiga', cor: '#9AA4B2' });
  expect(['Aquecimento', 'Bolas paradas', '', null, 'Outra'].map(subcategoriaOrdem)).toEqual([0, 43, 99, 99, 99]);
  expect([0, 3, 5, 6, 2.5, -1].map(intensidadeLabel)).toEqual(['—', 'Média', 'Muito alta', 'Média', 'Média', 'Média']);
});

test('field categories are offered only with the field catalogue', () => {
  expect(categoriasDoCatalogo(['gr', 'ambos']).map((c) => c.id)).toEqual([
    'aquecimento',
    'tecnica',
    'agilidade',
    'pliometria',
    'forca',
    'preventivo',
    'mobilidade',
    'especifico',
  ]);
  expect(categoriasDoCatalogo(['campo'])).toHaveLength(12);
});
