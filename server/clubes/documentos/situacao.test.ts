import { expect, test } from 'vitest';
import type { Documento } from '@/data/api';
import { sinaisDosDocumentos, situacaoDosTipos } from './situacao';

const TIPOS = [
  { chave: 'exame', nome: 'Exame', obrigatorio: true, tem_validade: true },
  { chave: 'foto', nome: 'Foto', obrigatorio: false, tem_validade: false },
];
const exame = (estado: Documento['estado'], validade: string | null, enviado_em = '2025-02-20T10:00:00Z') => ({
  tipo: 'exame',
  estado,
  validade,
  enviado_em,
});
const ate = (validade: string | null) => exame('validado', validade);
const PENDENTE = exame('pendente', '2026-01-01');
const RECUSADO = { ...exame('recusado', '2027-01-01'), motivo: 'Ilegível' };

test('a photo that was validated with a date is in order after it', () => {
  const foto = { ...exame('validado', '2025-02-28'), tipo: 'foto' };
  expect(situacaoDosTipos(TIPOS, [foto], '2025-03-01')[1]).toMatchObject({ estado: 'em_dia', validade: null });
});

test.each([
  [[], 'em_falta', null, 'falta'],
  [[ate('2025-02-28')], 'caducado', '2025-02-28', 'falta'],
  [[ate('2025-03-01')], 'a_caducar', '2025-03-01', 'caduca'],
  [[ate('2025-03-31')], 'a_caducar', '2025-03-31', 'caduca'],
  [[ate('2025-04-01')], 'em_dia', '2025-04-01', 'nada'],
  [[ate('2025-03-05'), ate('2026-03-05')], 'em_dia', '2026-03-05', 'nada'],
  [[ate('2024-01-01'), ate(null)], 'em_dia', null, 'nada'],
  [[PENDENTE, RECUSADO, ate('2025-04-01')], 'em_dia', '2025-04-01', 'nada'],
  [[PENDENTE, ate('2025-03-31')], 'por_validar', '2026-01-01', 'caduca'],
  [[ate('2025-03-15'), exame('pendente', '2025-03-31')], 'a_caducar', '2025-03-15', 'caduca'],
  [[ate('2025-03-31'), PENDENTE], 'por_validar', '2026-01-01', 'caduca'],
  [[ate('2025-03-31'), exame('pendente', '2032-01-01', '2024-04-01T10:00:00Z')], 'a_caducar', '2025-03-31', 'caduca'],
  [[exame('pendente', '2025-02-28', '2025-02-28T10:00:00Z')], 'por_validar', '2025-02-28', 'falta'],
  [[exame('pendente', '2025-02-28', '2025-02-27T10:00:00Z')], 'em_falta', null, 'falta'],
  [[exame('pendente', '2024-03-31')], 'por_validar', '2024-03-31', 'falta'],
  [[exame('pendente', '2024-03-31', '2024-09-01T10:00:00Z')], 'em_falta', null, 'falta'],
  [[RECUSADO, PENDENTE], 'por_validar', '2026-01-01', 'falta'],
  [[RECUSADO, ate('2025-03-31')], 'recusado', '2025-03-31', 'caduca'],
  [[ate('2025-02-28'), RECUSADO], 'caducado', '2025-02-28', 'falta'],
])('on 1 March %j, newest first, are %s until %s; the coach reads: %s', (enviados, estado, validade, sinal) => {
  const [doExame, daFoto] = situacaoDosTipos(TIPOS, enviados, '2025-03-01');
  expect([doExame?.estado, doExame?.validade, daFoto?.estado]).toEqual([estado, validade, 'em_falta']);
  expect(doExame?.motivo).toBe(estado === 'recusado' ? 'Ilegível' : undefined);
  expect(sinaisDosDocumentos(TIPOS, enviados, '2025-03-01')).toEqual({
    documentos_em_dia: sinal !== 'falta',
    em_falta: sinal === 'falta' ? ['Exame'] : [],
    a_caducar: sinal === 'caduca' ? [{ nome: 'Exame' }] : [],
  });
});
