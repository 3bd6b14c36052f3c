import { expect, test } from 'vitest';
import { mudadosDe, type Tocados, tocar } from './useFormulario';

interface Jogo {
  hora: string;
  concentracao: string;
  convocados: string[];
}
const JOGO: Jogo = { hora: '17:00', concentracao: '', convocados: ['Lara'] };

/** Each step is something typed, or what somebody else has stored meanwhile. */
const casos: [string, ...(['escreve' | 'outro', Partial<Jogo>] | Partial<Jogo>)[]][] = [
  ['only what was typed is sent', ['escreve', { concentracao: '16:00' }], { concentracao: '16:00' }],
  [
    'another phone’s change stays',
    ['outro', { hora: '09:00' }],
    ['escreve', { concentracao: '8' }],
    { concentracao: '8' },
  ],
  [
    'typed back is no change',
    ['escreve', { hora: '18:00' }],
    ['outro', { hora: '9:00' }],
    ['escreve', { hora: '17:00' }],
    {},
  ],
  [
    'the same field: the later one holds',
    ['escreve', { hora: '18:00' }],
    ['outro', { hora: '9:00' }],
    { hora: '18:00' },
  ],
  ['both typed the same', ['escreve', { hora: '18:00' }], ['outro', { hora: '18:00' }], {}],
  ['a list that was read anew is the same list', ['escreve', { convocados: ['Lara'] }], {}],
];

test.each(casos)('%s', (_, ...passos) => {
  const esperado = passos.pop() as Partial<Jogo>;
  let guardado = JOGO;
  let tocados: Tocados<Jogo> = {};
  for (const [quem, campos] of passos as ['escreve' | 'outro', Partial<Jogo>][]) {
    if (quem === 'outro') guardado = { ...guardado, ...campos };
    else tocados = tocar(tocados, guardado, campos);
  }
  expect(mudadosDe(tocados, guardado)).toEqual(esperado);
});
