import { expect, test } from 'vitest';
import { linha } from '../registos/linha.apoio';
import { formatoDoSistema } from '../registos/sistema';
import { type Alvo, eDestes, onzeDe, repartir, tocar } from './alinhamento';
import { aoMudarSistema, lugaresGuardados, sistemaInicial } from './colocacao';
import { FORMATOS, formatoDoEscalao, lugaresDoSistema, SISTEMAS } from './sistemas';

test.each([
  ['Sub-5', 3],
  ['Sub-7', 3],
  ['sub 9', 5],
  ['Benjamins SUB10 B', 7],
  ['Sub-11', 7],
  ['Sub-13', 9],
  ['Sub-14', 11],
  ['Sub--9', 11],
  ['Sénior', 11],
  [null, 11],
])('the age group %s plays %i a side', (escalao, formato) => {
  expect(formatoDoEscalao(escalao)).toBe(formato);
});

test('a game starts with its saved system, else with the default of its age group', () => {
  expect([sistemaInicial('2-2', 'Sub-13'), sistemaInicial('', 'Sub-13')]).toEqual(['2-2', '3-3-2']);
});

test('every system has as many places as its format has players', () => {
  for (const formato of FORMATOS) {
    for (const sistema of SISTEMAS[formato]) {
      expect(formatoDoSistema(sistema)).toBe(formato);
      expect(lugaresDoSistema(sistema).map(({ slot }) => slot)).toEqual([...Array(formato).keys()]);
    }
  }
});

test.each([
  ['3', 'def 50,70|av 25,30|av 75,30'],
  ['2-2', 'GR 50,90|def 14,70|def 86,70|av 14,14|av 86,14'],
  [
    '4-2-3-1',
    'GR 50,90|def 14,70|def 38,70|def 62,70|def 86,70|med 14,51|med 86,51|med 14,33|med 50,33|med 86,33|av 50,14',
  ],
])('the places of %s', (sistema, lugares) => {
  expect(lugaresDoSistema(sistema).map((l) => `${l.linha} ${l.x},${l.y}`)).toEqual(lugares.split('|'));
});

const lugar = (slot: number): Alvo => ({ tipo: 'lugar', slot });
const suplente = (atleta: string): Alvo => ({ tipo: 'suplente', atleta });

test.each([
  ['selects a place', null, lugar(0), { selecao: lugar(0) }],
  ['clears the same place', lugar(0), lugar(0), { selecao: null }],
  ['moves on from an empty place', lugar(2), lugar(0), { selecao: lugar(0) }],
  ['swaps two players', lugar(0), lugar(1), { colocacao: { 0: 'b', 1: 'a' } }],
  ['moves a player to an empty place', lugar(0), lugar(2), { colocacao: { 1: 'b', 2: 'a' } }],
  ['brings a substitute on for a player', lugar(1), suplente('c'), { colocacao: { 0: 'a', 1: 'c' } }],
  ['places the selected substitute', suplente('c'), lugar(2), { colocacao: { 0: 'a', 1: 'b', 2: 'c' } }],
  ['selects another substitute', suplente('c'), suplente('d'), { selecao: suplente('d') }],
  ['clears the same substitute', suplente('c'), suplente('c'), { selecao: null }],
])('a tap %s', (_, selecao, alvo, efeito) => {
  expect(tocar(Object.freeze({ 0: 'a', 1: 'b' }), selecao, alvo)).toStrictEqual(efeito);
});

test('a smaller system sends the higher places to the bench, and a captain among them is none', () => {
  const colocacao = { 0: 'a', 4: 'b', 5: 'c' };
  expect(aoMudarSistema(colocacao, '2-2')).toEqual({ 0: 'a', 4: 'b' });
  expect(onzeDe({ sistema: '2-2', colocacao, capitao: 'c' })).toEqual({
    sistema: '2-2',
    titulares: [
      { atleta_id: 'a', slot: 0 },
      { atleta_id: 'b', slot: 4 },
    ],
    capitao_id: null,
  });
});

test('everybody is on the pitch, on the bench or out, and only once', () => {
  const linhas = [
    linha('Zita'),
    linha('Bia', { titular: true, slot: 1, resposta: 'nao_pode' }),
    linha('Eva', { resposta: 'nao_pode' }),
    linha('Ágata'),
    linha('Rita', { numero: 99 }),
    linha('Dora', { estado: 'indisponivel' }),
    linha('Gil', { titular: true, slot: 0 }),
    linha('Ivo', { slot: 2, numero: 0 }),
  ];
  const onze = onzeDe({ sistema: '2-2', colocacao: lugaresGuardados(linhas), capitao: '' });
  const grupos = Object.values(repartir(linhas, onze)).map((grupo) => grupo.map((l) => l.atleta_id).join(' '));
  expect(grupos).toEqual(['Gil Bia', 'Ivo Rita Ágata Zita', 'Eva Dora']);
});

test.each([
  ['as it was', 'a b', {}, true],
  ['without who can’t start any more', 'b', { estado: 'indisponivel' }, true],
  ['without who has left the team', 'b', { saiu: true }, true],
  ['with who can’t start any more', 'a b', { estado: 'indisponivel' }, true],
  ['without who may have left the team', 'b', {}, true],
  ['with somebody else', 'c b', { estado: 'indisponivel' }, false],
  ['without who still can start', 'b', { saiu: false }, false],
] as const)('a coach knows the line-up that he saved %s', (_, ids, mudanca, conhecido) => {
  const onze = (titulares: string, capitao_id: string | null = null) => ({
    sistema: '2-2',
    titulares: titulares.split(' ').map((atleta_id) => ({ atleta_id, slot: atleta_id === 'b' ? 1 : 0 })),
    capitao_id,
  });
  const linhas = [linha('a', { titular: ids === 'a b', ...mudanca }), linha('b', { titular: true }), linha('c')];
  const capitao = ids === 'a b' ? 'a' : null;
  expect(eDestes(onze(ids, capitao), [onze('a b', 'a')], linhas)).toBe(conhecido);
});
