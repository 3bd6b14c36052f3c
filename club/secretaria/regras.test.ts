import { expect, test, vi } from 'vitest';
import type { Prestacao, Quota } from '@/data/api';
import { hoje } from '@/data/dias';
import { setActiveLang } from '@/shell/traducao';
import { dataCurta, mesPorExtenso, periodoLegivel, temFormaDeData } from '../datas';
import { estadoDaPrestacao } from '../estados';
import { mimeDoFicheiro } from '../mimeDoFicheiro';
import { centimosDe, euros, valorParaEditar } from './dinheiro';
import { lerEdicao, lerQuota, metodoLegivel, pagamentoDe, QUOTA_EM_BRANCO } from './formularios';

test.each<readonly [string, number | null]>([
  ['12,50', 1250],
  ['12.5', 1250],
  ['€ 12,5', 1250],
  ['1 000', 100_000],
  ['0,29', 29],
  ['0', 0],
  ...['12,505', '1.250,00', '1,2,3', '-5', ',5', '5,', '1e3', ''].map((texto) => [texto, null] as const),
])('the typed amount "%s" is %s cents', (texto, centimos) => {
  expect(centimosDe(texto)).toBe(centimos);
});

test("amounts read as the locale's own, and come back from an edit form unchanged", () => {
  const local = new Intl.NumberFormat('pt-PT', { style: 'currency', currency: 'EUR' });
  for (const centimos of [0, 5, 50, 1000, 1205, 1250, 100_000, 999_999, 1_000_000, 10_000_000, 123_456_789_012]) {
    expect(euros(centimos)).toBe(local.format(centimos / 100).replaceAll('\u00a0', ' '));
    expect(centimosDe(valorParaEditar(centimos))).toBe(centimos);
  }
  expect([1250, 1000, 1205, 0].map(valorParaEditar)).toEqual(['12,5', '10', '12,05', '0']);
});

test("an amount has the decimal mark of the reader's language", () => {
  setActiveLang('en');
  const lidos = [euros(1_234_550), valorParaEditar(1205)];
  setActiveLang('pt');
  expect(lidos).toEqual(['12 345.50 €', '12.05']);
});

test('a due day is one that every month has', () => {
  const dias = ['', '0', '1', '28', '31'].map(
    (dia) => lerQuota({ ...QUOTA_EM_BRANCO, valor: '1', dia }).dia_vencimento,
  );
  expect(dias).toEqual([8, 8, 1, 28, 28]);
});

test('an edited fee sends what was changed, whatever its figures look like', () => {
  const quota = { id: 1, nome: 'Seguro', valor_centimos: 1250, periodicidade: 'anual', dia_vencimento: 5 } as Quota;
  const ler = (escrito: Parameters<typeof lerEdicao>[1]) => lerEdicao({ ...quota, periodo: '2026-09' }, escrito);
  expect(['', '05', '31'].map((dia) => ler({ dia }))).toEqual([{}, {}, { dia_vencimento: 28 }]);
  expect(['12,50', '13'].map((valor) => ler({ valor }))).toEqual([{}, { valor_centimos: 1300 }]);
  expect(ler({ nome: ' Seguro anual ' })).toEqual({ nome: 'Seguro anual' });
  expect(lerEdicao(quota, { valor: '13' }), 'for a service that names no period').toEqual({
    nome: 'Seguro',
    valor_centimos: 1300,
  });
});

test.each([
  ['Bank transfer', '2026-07-03', 'Recibo 7', 'transferencia', '2026-07-03', 'Recibo 7'],
  ['Transferência', '2026-07-03', null, 'transferencia', '2026-07-03', ''],
  ['MB WAY', '2026-07-03T10:00:00Z', null, 'mbway', '2026-07-03', ''],
  ['Cheque', '2026-07-03', null, 'numerario', '2026-07-03', ''],
  [null, null, null, 'numerario', hoje(), ''],
])('a payment recorded as %s on %s (%s) comes back into the form', (metodo, pago_em, nota, ...esperado) => {
  const escrito = pagamentoDe({ id: 1, metodo, pago_em, nota } as Prestacao);
  expect([escrito.metodo, escrito.data, escrito.nota]).toEqual(esperado);
});

test('how it was paid reads in the language of whoever looks', () => {
  expect(['Bank transfer', 'Numerário', 'Cheque', null].map(metodoLegivel)).toEqual([
    'Transferência',
    'Numerário',
    'Cheque',
    '—',
  ]);
});

test('dates are only reordered and checked for their shape', () => {
  expect(['2025-03-07', '2025-03-07T10:00:00Z', '', null].map(dataCurta)).toEqual([
    '07/03/2025',
    '07/03/2025',
    '—',
    '—',
  ]);
  expect(['2025-03', 'unica', '2025'].map(periodoLegivel)).toEqual(['03/2025', '—', '2025']);
  expect([' 2025-13-45 ', '2025-1-5', '30/06/2026', ''].map(temFormaDeData)).toEqual([true, false, false, false]);
});

test("a period's month has its name in the reader's language", () => {
  const nomes = (['pt', 'en'] as const).map((lingua) => {
    setActiveLang(lingua);
    return mesPorExtenso('2027-05');
  });
  setActiveLang('pt');
  expect(nomes).toEqual(['maio de 2027', 'May 2027']);
});

test("half an hour after a summer's midnight, today is the new day", () => {
  vi.stubEnv('TZ', 'Europe/Lisbon');
  expect(hoje(new Date('2026-06-30T23:30:00Z'))).toBe('2026-07-01');
  vi.unstubAllEnvs();
});

test('only a pending instalment shows as overdue', () => {
  const chaves = (['pendente', 'paga'] as const).map((estado) => estadoDaPrestacao({ estado, em_atraso: true }).chave);
  expect(chaves).toEqual(['secretaria.emAtraso', 'secretaria.paga']);
});

test.each([
  ['exame.pdf', 'image/png', 'image/png'],
  ['exame.final.PDF', null, 'application/pdf'],
  ['foto.png', '', 'image/png'],
  ['pdf', undefined, 'image/jpeg'],
])('the file %s, reported as %s, is %s', (nome, reportado, mime) => {
  expect(mimeDoFicheiro(nome, reportado)).toBe(mime);
});
