import { afterEach, expect, test, vi } from 'vitest';
import type { DadosDaEntidade, ValidacaoDoClube } from '@/data/api';
import { cartaoDaValidacao, dia, identidadeDe, oQueOferece, REGISTO_VAZIO } from './regras';

afterEach(() => vi.unstubAllEnvs());

test('a registration needs two letters of a name, and sends no blanks and no empty text', () => {
  expect(identidadeDe({ ...REGISTO_VAZIO, nome: '  A ' })).toBeNull();
  expect(identidadeDe({ ...REGISTO_VAZIO, nome: ' AC ', nif: ' 501 ', morada: '   ' })).toEqual({
    nome: 'AC',
    sigla: null,
    numero_filiacao: null,
    nif: '501',
    email: null,
    morada: null,
    codigo_postal: null,
    localidade: null,
  });
});

test.each([
  ['dirigente', 'pendente', 'porValidar enviaDocumento gereCoordenadores'],
  ['admin', 'recusada', 'porValidar gereCoordenadores'],
  ['admin', 'validada', 'validado secretaria gereCoordenadores'],
  ['coordenador', 'por_validar', 'porValidar'],
  ['coordenador', 'validada', 'validado'],
  ['coordenador', null, ''],
])('a %s of a club that is %s gets: %s', (papel, estado, esperado) => {
  const dados = { papel, entidade: { validacao: estado && { estado } } } as DadosDaEntidade;
  const oferece = Object.entries(oQueOferece(dados)).flatMap(([nome, tem]) => (tem ? [nome] : []));
  expect(oferece.join(' ')).toBe(esperado);
});

test.each([
  ['recusada', 'subscricao.valRecusada', 'Ilegível', '1 de março de 2027'],
  ['pendente', 'subscricao.valPendente', null, null],
  ['suspensa', 'subscricao.valPorValidar', null, null],
])('only a refusal shows reason and deadline: %s', (estado, titulo, motivo, prazo) => {
  const validacao = { estado, motivo: 'Ilegível', prazo: '2027-03-01' } as ValidacaoDoClube;
  expect(cartaoDaValidacao(validacao)).toMatchObject({ titulo, motivo, prazo });
});

test('west of Greenwich a date keeps its day, and a moment gets the local one', () => {
  vi.stubEnv('TZ', 'Atlantic/Azores');
  expect(['2027-03-01', '2027-03-01T00:30:00Z', null].map(dia)).toEqual([
    '1 de março de 2027',
    '28 de fevereiro de 2027',
    '—',
  ]);
});
