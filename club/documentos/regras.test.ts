import { expect, test } from 'vitest';
import { COR_DA_FALTA } from '@/ui/constantes';
import { decisaoCompleta, envioCompleto, estadoDoDocumento, saiuDoClube, validadeAEnviar } from './regras';

test.each([
  ['validar', ' ', true],
  ['validar', ' 2026-06-30 ', true],
  ['validar', '30/06/2026', false],
  ['recusar', '  ok  ', false],
  ['recusar', 'mau', true],
] as const)('%s with "%s" may be sent: %s', (acao, texto, pode) => {
  expect(decisaoCompleta({ documento: 1, acao, texto })).toBe(pode);
});

test('an expiry is asked for, and sent, only with a type that has one', () => {
  const [com, sem] = [{ tem_validade: true }, { tem_validade: false }];
  expect([
    envioCompleto(com, '2026-6-3'),
    envioCompleto(sem, '2026-6-3'),
    envioCompleto(undefined, '2026-06-30'),
  ]).toEqual([false, true, false]);
  expect([validadeAEnviar(com, ' 2026-06-30 '), validadeAEnviar(sem, '2026-06-30')]).toEqual(['2026-06-30', null]);
});

test('nobody has left a club that asks for nothing', () => {
  const saiu = (...ativos: boolean[]) =>
    saiuDoClube(
      { tipos: [] },
      ativos.map((ativo) => ({ ativo })),
    );
  expect([saiu(false, true), saiu(false), saiu()]).toEqual([true, false, false]);
});

test.each([
  ['validado', '2025-02-28', 'secretaria.caducado', COR_DA_FALTA],
  ['validado', '2025-03-01', 'secretaria.aCaducar', 'aviso'],
  ['validado', null, 'secretaria.emDia', 'bom'],
  ['recusado', '2025-02-28', 'secretaria.recusado', COR_DA_FALTA],
] as const)('on 1 March a document that is %s until %s shows as %s', (estado, validade, chave, cor) => {
  expect(estadoDoDocumento({ estado, validade }, '2025-03-01')).toEqual({ chave, cor });
});
