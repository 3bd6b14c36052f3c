/*
 * Checks what can be worked out from a team's session and what is sent to the server. Most tests
 * start from one session of three phases whose items are deliberately out of phase order, with one
 * item still lacking a duration. They rely on the functions returning changed copies, since that
 * session is shared.
 */
import { expect, test } from 'vitest';
import {
  aceitar,
  aceitarTodas,
  inicios,
  oQueOModeloTraz,
  orcamento,
  orcamentoDaFase,
  paraGravar,
  removerFase,
  type SessaoDaEquipa,
  temSugestoes,
} from './sessaoDaEquipa';

const SESSAO: SessaoDaEquipa = {
  date: '2026-03-03',
  presencas: [],
  competencias: [],
  fases: [{ nome: 'Aquecer', minutos: 5 }, { nome: 'Principal', minutos: 20 }, { nome: 'Acalmar' }],
  itens: [
    { fase: null, durationSec: 300 },
    { fase: 1, durationSec: 600, sugerido: true },
    { fase: 0, durationSec: 90 },
    { fase: 2, sugerido: true },
  ],
};

test('items start phase after phase; one of a phase that is gone has no start', () => {
  const de = (sessao: SessaoDaEquipa) => sessao.itens.map((item) => inicios(sessao).get(item));
  // The first phase holds items 0 and 2: 5 minutes, then 90 seconds that count as 2. The second
  // therefore starts at 7 and, after 10 minutes, the third at 17.
  expect(de(SESSAO)).toEqual([0, 7, 5, 17]);
  expect(de({ ...SESSAO, fases: [] })).toEqual([0, undefined, 5, undefined]);
});

test('a removed phase leaves its items in the first', () => {
  const fases = (sessao: SessaoDaEquipa) => sessao.itens.map((item) => item.fase);
  // The item of phase 1 goes to 0, and that of phase 2 moves down to 1 with its phase.
  expect(fases(removerFase(SESSAO, 1))).toEqual([null, 0, 0, 1]);
  expect(fases(removerFase({ ...SESSAO, fases: [{ nome: 'Única' }], itens: [{ fase: 0 }] }, 0))).toEqual([null]);
});

// Without a total nothing is exceeded, though what remains is negative. A phase that doesn't exist
// has an empty budget.
test.each([
  [orcamento(SESSAO), { usado: 17, total: 0, resta: -17, porDeclarar: 1, excede: false, fracao: 0 }],
  [orcamentoDaFase(SESSAO, 0), { usado: 7, total: 5, resta: -2, porDeclarar: 0, excede: true, fracao: 1 }],
  [orcamentoDaFase(SESSAO, 1), { usado: 10, total: 20, resta: 10, porDeclarar: 0, excede: false, fracao: 0.5 }],
  [orcamentoDaFase(SESSAO, 9), { usado: 0, total: 0, resta: 0, porDeclarar: 0, excede: false, fracao: 0 }],
])('budget %#', (dado, esperado) => expect(dado).toEqual(esperado));

test('a suggestion is accepted by identity, also among items without an id', () => {
  const uma = aceitar(SESSAO, SESSAO.itens[1] ?? {});
  expect(uma.itens.map((item) => item.sugerido)).toEqual([undefined, false, undefined, true]);
  expect([SESSAO, uma, aceitarTodas(uma)].map(temSugestoes)).toEqual([true, true, false]);
});

// An empty text, an empty list and a duration of 0 count as not brought.
test.each([
  [{ duracaoMin: 60, competencias: ['x'] }, 'Fases, cabeçalho'],
  [{ fases: SESSAO.fases, objetivo: '' }, 'Fases e exercícios.'],
  [{ duracaoMin: 0, carga: 'alta' }, 'Cabeçalho e exercícios.'],
  [{ fases: [], competencias: [] }, 'Exercícios sugeridos'],
])('what model %# brings', (modelo, diz) => expect(oQueOModeloTraz(modelo).detalhe).toContain(diz));

test('the server gets null for what is empty, a zero as it is, and no suggestion flag', () => {
  const corpo = paraGravar({ ...SESSAO, nome: '', duracaoMin: 0, fases: [] });
  expect(corpo).toMatchObject({ nome: null, duracaoMin: 0, fases: null, competencias: null, ausencias: {} });
  expect(corpo.itens[1]).toMatchObject({ exerciseCategoria: 'tecnica', params: {}, realSec: null });
  expect(corpo.itens[1]).not.toHaveProperty('sugerido');
});
