import { deflateSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { escreverPdf } from '../../amostra/escreverPdf';
import { lerCalendario } from './lerCalendario';
import { textoDoPdf } from './textoDoPdf';

const JOGO = '101; 2026-09-20; 10:30; União do Vale; 1926; Campo do Vale';

test('reads headings, rounds and games, however blanks, accents and capitals were pasted', () => {
  const lido = lerCalendario(
    [
      '\ufeffCOMPETIÇÃO:  Campeonato\u00a0Distrital '.normalize('NFD'),
      'Epoca: 2026/2027',
      JOGO,
      ' \t',
      'Jornada 2',
      'Época: 2026/2027',
      '7;2026-09-27;;Águias F.C.;UNIAO DO  VALE;',
      '8; 2026-09-27; 9:05; 1926; Águias FC; ',
    ].join('\r\n'),
  );
  expect(lido).toMatchObject({ competicao: 'Campeonato Distrital', escalao: null, epoca: '2026/2027', avisos: [] });
  expect(Object.values(lido.clubes)).toEqual(['1926', 'Águias F.C.', 'União do Vale']);
  expect(Object.keys(lido.clubes).filter((chave) => /^\d+$/.test(chave))).toEqual([]);
  expect(
    lido.jogos.map((j) => [j.numero, j.jornada, j.hora, lido.clubes[j.casa], lido.clubes[j.fora], j.recinto]),
  ).toEqual([
    [101, null, '10:30', 'União do Vale', '1926', 'Campo do Vale'],
    [7, 2, null, 'Águias F.C.', 'União do Vale', null],
    [8, 2, '09:05', '1926', 'Águias F.C.', null],
  ]);
});

test.each([
  ['a day that does not exist', '102; 2026-02-30; 10:30; A; B; Campo'],
  ['a time that does not exist', '102; 2026-09-20; 25:00; A; B; Campo'],
  ['no number', '; 2026-09-20; 10:30; A; B; Campo'],
  ['a number that is taken', '101; 2026-09-27; 10:30; A; B; Campo'],
  ['a bye', '102; 2026-09-20; 10:30; A; —; Campo'],
  ['a club against itself', '102; 2026-09-20; 10:30; A; a; Campo'],
  ['a line cut short', '102; 2026-09-20; 10:30; A; Desportivo da'],
  ['a heading against the first', 'Escalão: Sub-19'],
  ['anything else', 'Nota: sujeito a alterações'],
])('leaves out and names %s', (_, linha) => {
  const certo = `Escalão: Sub-17\n${JOGO}`;
  expect(lerCalendario(`${certo}\n${linha}`)).toEqual({ ...lerCalendario(certo), avisos: [linha] });
});

test('a PDF that is drawn by columns is read by rows', async () => {
  const pdf = escreverPdf([
    [200, 700, 'Águias (B); Vale;'],
    [200, 681, 'Vale; Águias (B);'],
    [40, 701, '1; 2026-09-20; 10:30;'],
    [40, 680, '2; 2026-09-27; ;'],
  ]);
  expect(await textoDoPdf(pdf)).toBe('1; 2026-09-20; 10:30; Águias (B); Vale;\n2; 2026-09-27; ; Vale; Águias (B);');
});

test('a PDF that unpacks to more than 10 MB is refused, unless that is in its pictures', async () => {
  const empacotado = deflateSync(Buffer.alloc(11 * 1024 * 1024, '0 0 m '));
  const com = (dicionario: string, dados = empacotado) => {
    const objeto = `9 0 obj\n<< /Filter /FlateDecode /Length ${dados.length} ${dicionario} >>\nstream\n`;
    const [cabecalho, resto] = escreverPdf([[40, 700, JOGO]])
      .toString('latin1')
      .split(/(?<=^%PDF-1.4\n)/);
    const partes = [cabecalho, objeto, dados.toString('latin1'), '\nendstream\nendobj\n', resto];
    return textoDoPdf(Buffer.from(partes.join(''), 'latin1'));
  };
  await expect(com('')).rejects.toThrow('demasiado grande');
  // Packed data that break off count too: readers take what comes before a fault.
  await expect(com('', empacotado.subarray(0, -10))).rejects.toThrow('demasiado grande');
  expect(await com('/Type /XObject /Subtype /Image')).toBe(JOGO);
});
