import { expect, test } from 'vitest';
import type { DadosDoJogo, LinhaDeConvocatoria } from '@/data/api';
import { detalhesAEnviar, detalhesDe, escaloesPara, golosAEnviar } from './formularios';
import { convocatoriaAEnviar, fundir, type Mudancas, minutosAEnviar } from './plantel';

const linha = (atleta_id: string, campos: Partial<LinhaDeConvocatoria>) =>
  ({ atleta_id, estado: 'convocado', resposta: 'pendente', minutos: null, ...campos }) as LinhaDeConvocatoria;

const convocatoria = [
  linha('saiu', { minutos: 45 }),
  linha('lesionada', { estado: 'indisponivel', resposta: 'confirmado', minutos: 10 }),
  linha('suplente', { resposta: 'nao_pode', minutos: 0, golos_sofridos: 0 }),
  linha('titular', { resposta: 'confirmado', minutos: 90, golos_sofridos: 2 }),
];
const membros = [
  { atleta_id: 'titular', atleta: { nome: 'Alice' } },
  ...['suplente', 'lesionada', 'nova'].map((atleta_id) => ({ atleta_id })),
];
const plantel = (mudancas: Mudancas = {}) => fundir(membros, convocatoria, mudancas, 'Atleta');

test('the roster is the team in its order, with an answer only for whoever is called up', () => {
  expect(plantel().map((l) => [l.nome, l.estado, l.minutos, l.sofridos, l.resposta])).toEqual([
    ['Alice', 'convocado', '90', '2', 'jogo.respostaConfirmou'],
    ['Atleta', 'convocado', '0', '0', 'jogo.respostaNaoPode'],
    ['Atleta', 'indisponivel', '10', '', null],
    ['Atleta', 'fora', '', '', null],
  ]);
  expect(plantel({ titular: { estado: 'fora' } })[0]?.resposta).toBeNull();
});

test.each([
  ['still to be played', '2026-10-10', null, []],
  ['played', '2026-10-09', null, ['saiu convocado']],
  ['closed today', '2026-10-10', '2026-10-10T12:00:00Z', ['saiu convocado']],
])(
  'the call-up of a game %s, and the line of somebody who left the team',
  (_, data, ficha_fechada_em, dosQueSairam) => {
    const noEcra = plantel({ suplente: { estado: 'fora' }, nova: { estado: 'indisponivel' } });
    const jogo = { data, ficha_fechada_em };
    const enviada = convocatoriaAEnviar(noEcra, { jogo, convocatoria }, new Date('2026-10-10T20:00:00'));
    expect(enviada.map(({ atleta_id, estado }) => `${atleta_id} ${estado}`)).toEqual([
      'titular convocado',
      'lesionada indisponivel',
      'nova indisponivel',
      ...dosQueSairam,
    ]);
  },
);

test('minutes go only for the called-up who have some written, zero included', () => {
  const suplente = { atleta_id: 'suplente', minutos: 0, golos_sofridos: 0 };
  expect(minutosAEnviar(plantel({ titular: { minutos: '' } }))).toEqual([suplente]);
  expect(minutosAEnviar(plantel({ titular: { sofridos: '' } }))).toEqual([
    { atleta_id: 'titular', minutos: 90 },
    suplente,
  ]);
});

test('of the details and the score go the changed ones alone, and emptied ones as null', () => {
  const jogo = { data: '2026-10-10', hora: '10:30:00', resposta_ate: '2026-10-08T20:00:00', escalao: 'Juniores' };
  expect(detalhesDe(jogo as DadosDoJogo)).toMatchObject({ hora: '10:30', prazo: '2026-10-08 20:00', duracao: '' });
  const enviado = (corpo: object) => JSON.parse(JSON.stringify(corpo));
  expect(enviado(detalhesAEnviar({ concentracao: ' 9:00 ', duracao: '70' }))).toEqual({
    concentracao: '9:00',
    duracao_min: 70,
  });
  expect(enviado(detalhesAEnviar({ hora: '', prazo: '', escalao: '' }))).toEqual({
    hora: null,
    resposta_ate: null,
    escalao: null,
  });
  expect([{ casa: '0' }, { casa: '', fora: '2' }].map((escrito) => enviado(golosAEnviar(escrito)))).toEqual([
    { golos_casa: 0 },
    { golos_casa: null, golos_fora: 2 },
  ]);
  expect(['Juniores', 'Sub-17', null].map((escalao) => escaloesPara(escalao)[0])).toEqual([
    'Juniores',
    'Sub-5',
    'Sub-5',
  ]);
});
