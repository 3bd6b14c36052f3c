import { expect, test } from 'vitest';
import { itemDe, nomeDoAnexo, type Sugestao, semAEnviada, sugestoes, textoDaMetrica } from './regras';

const exercicio = (id: number, nome: string, categoria: Sugestao['categoria'] = 'forca'): Sugestao => ({
  id,
  nome,
  categoria,
});

test('the own exercises come first, then the whole library without what is in the plan', () => {
  const proprios = [exercicio(1, 'Prancha'), exercicio(2, 'Gato', 'mobilidade')];
  const catalogo = [exercicio(3, 'prancha'), ...Array.from({ length: 64 }, (_, n) => exercicio(100 + n, `Ex ${n}`))];
  const ids = (noPlano: Sugestao[]) => sugestoes('forca', proprios, catalogo, noPlano).map(({ id }) => id);
  const daBiblioteca = Array.from({ length: 64 }, (_, n) => 100 + n);
  expect(ids([])).toEqual([1, 3, ...daBiblioteca]);
  expect(ids([exercicio(0, 'PRANCHA')])).toEqual(daBiblioteca);
});

test.each([
  ['mobilidade', 'baixa'],
  ['forca', 'media'],
  ['pliometria', 'alta'],
] as const)('an exercise of %s enters a plan with the intensity %s', (categoria, intensidade) => {
  expect(itemDe({ nome: 'x', categoria }).intensidade).toBe(intensidade);
});

test.each([
  [{ valor: 12.34, std: 0.56 }, '12,3 ±0,6'],
  [{ valor: 12.34, std: null }, '12,3'],
  [{ valor: 0.05, std: 0.04 }, '0,05 ±0,04'],
  [{ valor: null, std: 0.1 }, null],
])('a metric of %j reads %s', (metrica, texto) => {
  expect(textoDaMetrica(metrica)).toBe(texto);
});

test.each([
  ['Relatório', 'application/pdf', 'Relatório.pdf'],
  ['exame.PDF', 'application/pdf', 'exame.PDF'],
  ['foto.heic', 'image/heic', 'foto.heic'],
  [null, null, 'anexo'],
  ['carta.docx', 'application/msword', null],
])('a file %s of the type %s is sent as %s', (nome, mime, enviado) => {
  expect(nomeDoAnexo({ nome, mime })).toBe(enviado);
});

test.each([
  ['nothing', 'recomendacao', ' Dói-lhe? ', '', false],
  ['what was added meanwhile', 'recomendacao', 'Dói-lhe? Desde quando?', ' Desde quando?', false],
  ['another text', 'recomendacao', 'Esquece', 'Esquece', false],
  ['a mark that was set for the next one', 'mensagem', 'Dói-lhe?', '', true],
] as const)('once a message has arrived its draft keeps %s', (_, tipo, texto, fica, recomenda) => {
  const enviada = { texto: 'Dói-lhe?', tipo, depoisDe: 0 };
  expect(semAEnviada({ texto, recomenda: true }, enviada)).toEqual({ texto: fica, recomenda });
});
