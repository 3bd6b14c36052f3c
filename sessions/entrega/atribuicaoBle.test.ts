/*
 * Checks a training as it is built for the radio and as it is read back: the ids hashed from a
 * text, the items that travel, and the payloads that are refused. Apart from the null payload,
 * each refused case spoils one field of a delivery that otherwise reads well, so the null can only
 * come from that field.
 */
import { expect, test } from 'vitest';
import { idSinteticoBle, lerEntrega } from './atribuicaoBle';
import { entregaPara } from './treino.apoio';

// The last two are published values of the hash, 0xe40c292c and 0xbf9cf968: both negative as signed numbers.
test.each([
  ['abc', -440920331],
  ['a', -468965076],
  ['foobar', -1080231576],
])('the id of "%s" is %i', (texto, id) => {
  expect(idSinteticoBle(texto)).toBe(id);
});

test('only what is done alone travels, with the texts of own exercises', () => {
  // The plan has four items and the first isn't done alone. It drops out before the numbering, so
  // the plan's second item gets id -1 and ordem 0.
  expect(entregaPara(7).assignment.items).toMatchObject([
    { id: -1, ordem: 0, exerciseNome: 'Prancha', descricao: null, material: null, sets: 3, durationSec: 300 },
    { id: -2, ordem: 1, exerciseNome: 'Escada da Ana', descricao: 'Só dela', material: 'escada', notes: 'Devagar' },
    { id: -3, ordem: 2, exerciseNome: 'Exercício removido', descricao: null, material: null },
  ]);
});

const boa = entregaPara(7);
const comTreino = (mudanca: object) => ({ ...boa, assignment: { ...boa.assignment, ...mudanca } });
/**
 * Keeps only the first item, so the spoilt one is the whole list.
 */
const comItem = (mudanca: object) => comTreino({ items: [{ ...boa.assignment.items[0], ...mudanca }] });

test.each<[string, unknown]>([
  ['nothing', null],
  ['an account as text', { ...boa, targetUserId: '7' }],
  ['no operation', { ...boa, opId: '' }],
  ['no training', { ...boa, assignment: 'treino' }],
  ['a title that is no text', comTreino({ title: { pt: 'Força' } })],
  ['no date', comTreino({ scheduled_for: 'amanhã' })],
  ['no list of items', comTreino({ items: {} })],
  ['an empty item', comTreino({ items: [null] })],
  ['sets as text', comItem({ sets: '3' })],
  ['notes that are no text', comItem({ notes: [] })],
])('a delivery with %s is dropped', (_, payload) => {
  expect(lerEntrega(payload)).toBeNull();
});

test('a copy cannot pass for a training of the server, nor for another copy', () => {
  // None of these fields is checked, so the delivery is accepted; the copy takes its id and
  // client_op_id from `opId`, is pending again and has no `team`.
  const forjada = comTreino({ id: 12, client_op_id: 'de-outro', status: 'completed', team: { name: {} } });
  expect(lerEntrega(forjada)).toStrictEqual(boa);
});
