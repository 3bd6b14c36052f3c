import { expect, test } from 'vitest';
import type { EstadoDoSistema } from '@/data/api';
import { t } from '@/shell/traducao';
import { fmtBytes, linhasEstado } from './estadoDoSistema';

const EM_MEMORIA: EstadoDoSistema = {
  baseDados: { ok: true, latenciaMs: 3 },
  email: { ok: true, latenciaMs: null },
  importador: { ativo: false, ultimaSync: null, jogos: 7 },
  armazenamento: { usadoBytes: null, totalBytes: null },
  backup: null,
  versoes: { api: '1.2.0', consola: null, app: null },
};
const linha = (numero: number, mudado: Partial<EstadoDoSistema> = {}) => {
  const { sub, pill, tom } = linhasEstado({ ...EM_MEMORIA, ...mudado }, t)[numero] ?? {};
  return [sub, pill, tom];
};
const disco = (usadoBytes: number, totalBytes: number) => linha(3, { armazenamento: { usadoBytes, totalBytes } });

test('what the server doesn’t know is told as unknown, not as a fault', () => {
  expect(linhasEstado(EM_MEMORIA, t).map(({ sub, pill, tom }) => [sub, pill, tom])).toEqual([
    ['Latência 3 ms', 'Operacional', 'ok'],
    ['Envio de convites e respostas', 'Operacional', 'ok'],
    ['Sem importação registada · 7 jogos', 'Sem registo', 'mut'],
    ['sem registo', '—', 'mut'],
    ['sem registo', '—', 'mut'],
    ['API 1.2.0 · Consola — · App —', 'Info', 'mut'],
  ]);
  expect(linha(4, { backup: { em: '2026-03-02T10:00:00Z', ok: false } }).slice(1)).toEqual(['Falhou', 'warn']);
});

test('a disk warns from 85 % on, and one without a size has no share', () => {
  expect(disco(42_500_000_000, 50_000_000_000)).toEqual(['42,5 GB de 50,0 GB', '85%', 'warn']);
  expect(disco(42_000_000_000, 50_000_000_000).slice(1)).toEqual(['84%', 'ok']);
  expect(disco(5, 0)).toEqual(['1 KB de 1 KB', '—', 'mut']);
});

test.each([
  [999, '1 KB'],
  [1_499, '1 KB'],
  [1_500, '2 KB'],
  [2_500_000, '3 MB'],
  [999_999_999, '1000 MB'],
  [null, '—'],
])('%s bytes read as %s', (bytes, lido) => {
  expect(fmtBytes(bytes)).toBe(lido);
});
