import { expect, test } from 'vitest';
import type { ContaDoAtleta, LinhaDeConvocatoria, TipoDeEvento } from '@/data/api';
import { ausentesNoOnze } from './ausentesNoOnze';
import { chaveDaResposta, percentagemDeAssiduidade, resumoDasRespostas } from './convocatoria';
import { ditoPorOutro } from './ditoPorOutro';
import { candidatos, quemEstaEmCampo } from './emCampo';
import { dadosDoEvento, eventoCompleto } from './eventos';
import { inicioDaEpoca, jaPassou, resultadoDaFicha } from './jogo';
import { linha } from './linha.apoio';
import { nomeCurto } from './nomes';
import { nossoResultado } from './nossoResultado';

test('a game is played when its local day is over, shows our goals first, and has a season from September', () => {
  const jogo = { data: '2026-03-29', em_casa: false, golos_casa: 0, golos_fora: 2 };
  expect([new Date(2026, 2, 29, 23, 59, 59), new Date(2026, 2, 30)].map((d) => jaPassou(jogo, d))).toEqual([
    false,
    true,
  ]);
  expect(nossoResultado(jogo)).toEqual({ nossos: 2, deles: 0 });
  expect(nossoResultado({ ...jogo, golos_fora: null })).toBeNull();
  expect(['2026-08-31', '2026-09-01'].map(inicioDaEpoca)).toEqual(['2025-09-01', '2026-09-01']);
});

test.each([
  [null, 0, 1, { golos_casa: 1, golos_fora: 0 }],
  [null, 0, 0, { golos_casa: null, golos_fora: null }],
  ['2026-03-29T12:00:00Z', 0, 0, { golos_casa: 0, golos_fora: 0 }],
])('away, with the sheet closed at %s, %i–%i is the score %o', (ficha_fechada_em, nossos, deles, resultado) => {
  expect(resultadoDaFicha({ em_casa: false, ficha_fechada_em }, { nossos, deles })).toEqual(resultado);
});

test.each([
  ['golo', '', 'A', 'B', null],
  ['golo', '07', 'A', 'B', ['A', 'B', true]],
  ['golo', '7', '', 'B', [null, null, false]],
  ['golo_sofrido', '7', 'A', 'B', [null, null, false]],
  ['amarelo', '7', 'A', 'B', ['A', null, false]],
  ['autogolo', '7', '', '', null],
  ['substituicao', '7', 'A', '', null],
  ['substituicao', '7', 'A', 'B', ['A', 'B', false]],
] as const)('the form %s at "%s" with "%s" and "%s"', (tipo, minuto, atleta, atleta2, enviado) => {
  const formulario = { tipo, minuto, atleta, atleta2, penalti: true };
  expect(eventoCompleto(formulario)).toBe(enviado !== null);
  if (!enviado) return;
  const [atleta_id, atleta2_id, de_penalti] = enviado;
  expect(dadosDoEvento(formulario)).toEqual({ tipo, minuto: 7, atleta_id, atleta2_id, de_penalti });
});

/** Reads events from a text like "30 substituicao A C, 40 amarelo B". */
const ler = (texto: string) =>
  texto.split(', ').map((evento, id) => {
    const [minuto, tipo, atleta_id = null, atleta2_id = null] = evento.split(' ');
    return { id, minuto: Number(minuto), tipo: tipo as TipoDeEvento, atleta_id, atleta2_id };
  });

test.each([
  ['10 amarelo A, 20 amarelo B', 'AB//'],
  ['10 amarelo A, 20 amarelo A, 30 amarelo A', 'B/A/'],
  ['10 vermelho C', 'AB/C/'],
  ['10 substituicao A', 'AB//'],
  ['10 substituicao D C', 'ABC//D'],
  ['10 substituicao A C, 10 vermelho C', 'B/C/A'],
  ['10 vermelho C, 10 substituicao A C', 'BC/C/A'],
  ['50 substituicao C A, 10 substituicao A C', 'BA//AC'],
])('after %s the pitch, the sent off and the substituted are %s', (eventos, esperado) => {
  const { emCampo, expulsos, substituidos } = quemEstaEmCampo(['A', 'B'], ler(eventos));
  expect([emCampo, expulsos, substituidos].map((ids) => ids.join('')).join('/')).toBe(esperado);
});

test.each([
  ['two minutes later', 12, 2, null, true],
  ['two minutes later, when his phone had shown it', 12, 2, 7, false],
  ['two minutes later, when his phone had shown only earlier ones', 12, 2, 6, true],
  ['by a clock that started eight minutes late', 4, 2, null, true],
  ['by the same clock six minutes later', 16, 6, null, false],
  ['an hour later, as of the same minute', 10, 60, null, true],
])('a goal conceded that another coach tells %s', (_caso, minuto, depois, sabe, eMesmo) => {
  const sofrido = { tipo: 'golo_sofrido', atleta_id: null, atleta2_id: null } as const;
  const dito = { ...sofrido, id: 7, minuto: 10, momento: 1, de_outro: true };
  const novo = { ...sofrido, minuto, momento: 1 + depois * 60_000, sabe };
  expect(ditoPorOutro([dito], novo)).toBe(eMesmo ? dito : undefined);
});

const LINHAS = [...'ABCDE'].map((atleta_id) => ({
  atleta_id,
  titular: atleta_id < 'C',
  estado: atleta_id === 'E' ? ('indisponivel' as const) : ('convocado' as const),
}));

test.each([
  [29, false, undefined, 'AB/CD'],
  [30, false, undefined, 'BC/D'],
  [30, undefined, undefined, 'BC/AD'],
  [null, true, undefined, 'BC/A'],
  [30, false, 0, 'AB/CD'],
  // The edited change is moved to before its player came on, and to after the one who comes on was sent off.
  [10, false, 2, 'ABC/CD'],
  [60, false, 2, 'BC/D'],
])('at minute %s, return %s, editing %s: pitch and bench are %s', (minuto, regresso, editado, esperado) => {
  const eventos = ler(`30 substituicao A C, 40 vermelho D${editado === 2 ? ', 35 substituicao C D' : ''}`);
  const { quemJoga, noBanco } = candidatos(LINHAS, eventos, regresso, minuto, eventos[editado ?? -1]);
  expect(`${quemJoga.join('')}/${noBanco.join('')}`).toBe(esperado);
});

test('without a line-up everybody called up may be chosen', () => {
  const linhas = LINHAS.map((linha) => ({ ...linha, titular: false }));
  expect(candidatos(linhas, [], true, 10)).toMatchObject({ semOnze: true, quemJoga: [...'ABCD'] });
});

test.each([
  [1, 1, 1, 2, 67],
  [1, 8, 0, 0, 13],
  [3, 10, 20, 30, 58],
  [0, 0, 0, 0, null],
])('%i of %i games and %i of %i trainings are %s per cent', (jogos_presente, jogos, treinos_presente, treinos, p) => {
  expect(percentagemDeAssiduidade({ jogos, jogos_presente, treinos, treinos_presente })).toBe(p);
});

test('only whoever is called up has an answer', () => {
  const linhas = [
    { estado: 'convocado', resposta: 'nao_pode' },
    { estado: 'convocado', resposta: 'pendente' },
    { estado: 'indisponivel', resposta: 'confirmado' },
  ] as const;
  expect(resumoDasRespostas(linhas)).toEqual({ convocados: 2, confirmaram: 0, naoPodem: 1, semResposta: 1 });
  expect(linhas.map(chaveDaResposta)).toEqual(['jogo.respostaNaoPode', 'jogo.respostaSem', null]);
});

test.each<[Partial<LinhaDeConvocatoria>, number, string]>([
  [{ resposta: 'nao_pode' }, 90, 'Ana respondeu que não pode, mas está no onze.'],
  [{ resposta: 'nao_pode', presente: false }, 90, 'Ana faltou, mas está no onze.'],
  [{ resposta: 'nao_pode', presente: true }, 90, ''],
  [{ resposta: 'nao_pode' }, 0, ''],
  [{ resposta: 'nao_pode', titular: false }, 20, ''],
  [{}, 90, ''],
])('a starter with %o who gets %i minutes: “%s”', (campos, minutos, aviso) => {
  const contas = { Ana: { minutos } as ContaDoAtleta };
  expect(ausentesNoOnze({ convocatoria: [linha('Ana', { titular: true, ...campos })], contas })).toBe(aviso);
});

test('who shares a first name is told apart by the last one', () => {
  const plantel = [
    'Maria Inês Costa',
    'Maria',
    'Maria Santos',
    'Maria Silva',
    'Ana Silva',
    'Rita Lopes',
    'Rita Lopes ',
  ].map((nome) => linha(nome));
  const curtos = plantel.map((l) => Object.values(nomeCurto(l, plantel)).join(' ').trim());
  expect(curtos).toEqual(['Maria C.', 'Maria', 'Maria Sa.', 'Maria Si.', 'Ana', 'Rita L.', 'Rita L.']);
});
