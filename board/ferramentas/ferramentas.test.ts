/*
 * Checks the tool table together with the layouts built on it: what the drawers list, what a tap
 * places, and which tools the dock shows for the room it has.
 */
import { expect, test } from 'vitest';
import { LINHAS, PECAS } from '@/catalogue/diagrama';
import { arranjoDaPrancheta, cabemNaDoca, docaVisivel } from './arranjo';
import { FERRAMENTA_POR_ID, FERRAMENTAS, ferramentasDe, pecaDaFerramenta } from './ferramentas';

test('every piece and line can be picked from the drawer of every edition, and positions from the field editions', () => {
  const naGaveta = (campo: boolean) =>
    arranjoDaPrancheta(campo)
      .familias.flatMap(ferramentasDe)
      .map((f) => f.id);
  expect(new Set(naGaveta(false))).toEqual(new Set([...PECAS, ...LINHAS]));
  expect(naGaveta(true)).toEqual([
    'mate.def',
    'mate.med',
    'mate.ala',
    'mate.av',
    'att.def',
    'att.med',
    'att.ala',
    'att.av',
    ...naGaveta(false),
  ]);
  // The Map keeps one entry per id, so equal counts show that no id repeats.
  expect([FERRAMENTAS.length, FERRAMENTA_POR_ID.size]).toEqual([38, 38]);
});

// A line tool such as `move` carries no piece, and a Map, unlike a plain object, finds no
// inherited `constructor`.
test.each([
  ['att.ala', { t: 'att', pos: 'ala' }],
  ['angle', { t: 'angle' }],
  ['move', undefined],
  ['select', undefined],
  ['constructor', undefined],
])('what %s places', (id, peca) => expect(pecaDaFerramenta(id)).toEqual(peca));

test('the editions start with their own tool and name the opponent their own way', () => {
  const [baliza, campo] = [arranjoDaPrancheta(false), arranjoDaPrancheta(true)];
  expect([baliza.inicial, baliza.nome('att')]).toEqual(['gk', 'Atacante']);
  expect([campo.inicial, ...['att', 'att.def', 'laser'].map(campo.nome)]).toEqual([
    'mate',
    'Adversário',
    'Defesa (adv.)',
    'laser',
  ]);
  expect(campo.docaApp.join(' ')).toBe('select erase ball mate att cone move pass drib');
});

// For 300, (300 - 56) / 48 is about 5.08, so 5 fit; 900 has room for 17 but is capped at nine, and
// 20 goes negative and is raised to 0.
test.each([
  [900, 48, 9],
  [300, 48, 5],
  [20, 48, 0],
  [500, 0, 0],
])('%i points hold, of nine buttons of %i, %i', (espaco, slot, cabem) => {
  expect(cabemNaDoca({ espaco, slot, crome: 56 }, 9)).toBe(cabem);
});

// With five slots `pass` takes the place of `att`, the fifth; with none there is no slot to give
// up.
test.each([
  [5, 'pass', 'select erase gk ball pass', true],
  [5, 'gk', 'select erase gk ball att', false],
  [5, 'laser', 'select erase gk ball att', false],
  [0, 'pass', '', false],
])('a dock of %i with %s in hand', (n, escolhida, mostra, substituiu) => {
  const doca = docaVisivel(arranjoDaPrancheta(false).docaApp, n, escolhida);
  expect([doca.mostrar.join(' '), doca.substituiu]).toEqual([mostra, substituiu]);
});
