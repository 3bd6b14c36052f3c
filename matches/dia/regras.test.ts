import { expect, test } from 'vitest';
import type { EstatisticasDoJogo, JogoDoAtleta } from '@/data/api';
import { setActiveLang } from '@/shell/traducao';
import {
  estatisticasDaEpoca,
  foiJogado,
  proximoJogo,
  proximosJogos,
  resultadoDe,
  resumoDaEpoca,
  ultimoJogo,
} from './epoca';
import { oQueFez, prazoLegivel, quemRespondeu, respostaDada } from './frases';

const HOJE = '2026-10-10';

const jogo = (campos: Partial<JogoDoAtleta>): JogoDoAtleta => ({
  jogo_id: 1,
  atleta_id: 'a',
  adversario: 'Os Leões',
  data: HOJE,
  hora: null,
  em_casa: true,
  competicao: null,
  recinto: null,
  concentracao: null,
  golos_casa: null,
  golos_fora: null,
  estado: 'convocado',
  resposta: 'pendente',
  resposta_motivo: null,
  resposta_papel: null,
  resposta_ate: null,
  minutos: null,
  parte: null,
  titular: false,
  golos_sofridos: null,
  estatisticas: null,
  ...campos,
});
const ficha = (campos: Partial<EstatisticasDoJogo> = {}): EstatisticasDoJogo => ({
  golos: 0,
  assistencias: 0,
  amarelos: 0,
  vermelho: false,
  remates_baliza: 0,
  remates_fora: 0,
  defesas: 0,
  penaltis_defendidos: 0,
  penaltis_falhados: 0,
  autogolos: 0,
  ...campos,
});

test('whoever was booked twice was sent off', () => {
  const texto = (amarelos: number) => oQueFez(jogo({ minutos: 50, estatisticas: ficha({ amarelos }) }));
  expect([texto(1), texto(2)].map((t) => t.includes('expulso'))).toEqual([false, true]);
});

test('the season counts call-ups from 1 September to today, and as played those with minutes', () => {
  const jogos = [
    jogo({ data: '2026-08-31', minutos: 90 }),
    jogo({ data: '2026-09-01', minutos: 50 }),
    jogo({ data: '2026-09-08', minutos: 0 }),
    jogo({ data: '2026-09-15' }),
    jogo({ data: '2026-09-22', minutos: 90, estado: 'indisponivel' }),
    jogo({ minutos: 45 }),
    jogo({ data: '2026-10-11', minutos: 90 }),
  ];
  const esperado = { desde: '2026-09-01', convocatorias: 4, jogados: 2, minutos: 95, mediaPorJogo: 48 };
  expect(resumoDaEpoca(jogos, HOJE)).toEqual(esperado);
  expect(resumoDaEpoca(jogos, '2026-08-30')).toMatchObject({ desde: '2025-09-01', jogados: 0, mediaPorJogo: null });
});

test("the statistics add up the season's sheets, whatever the call-up said", () => {
  const jogos = [
    jogo({ data: '2026-08-31', estatisticas: ficha({ golos: 9 }), golos_sofridos: 9 }),
    jogo({ data: '2026-09-01', estatisticas: ficha({ golos: 1, defesas: 4, vermelho: true }), estado: 'indisponivel' }),
    jogo({ data: '2026-09-08', golos_sofridos: 9 }),
    jogo({ estatisticas: ficha({ golos: 2, remates_fora: 1 }), golos_sofridos: 0 }),
  ];
  const totais = ficha({ golos: 3, defesas: 4, remates_fora: 1, vermelho: true });
  expect(estatisticasDaEpoca(jogos, HOJE)).toEqual({ fichas: 2, golos_sofridos: 0, ...totais });
  expect(estatisticasDaEpoca(jogos, '2026-10-09')).toMatchObject({ fichas: 1, golos_sofridos: null, golos: 1 });
});

test("today's call-ups are still to come, one without a time first; the last game is from before today", () => {
  const jogos = Object.freeze(
    [
      jogo({ data: '2026-10-11', hora: '09:00' }),
      jogo({ hora: '10:00:00' }),
      jogo({}),
      jogo({ estado: 'indisponivel' }),
      jogo({ data: '2026-10-01' }),
      jogo({ data: '2026-10-03' }),
      jogo({ data: '2026-10-03', hora: '18:00' }),
      jogo({ data: '2026-10-09', estado: 'indisponivel' }),
    ].map((campos, jogo_id) => ({ ...campos, jogo_id })),
  );
  expect(proximosJogos(jogos, HOJE).map(({ jogo_id }) => jogo_id)).toEqual([2, 1, 0]);
  expect([proximoJogo(jogos, HOJE)?.jogo_id, ultimoJogo(jogos, HOJE)?.jogo_id]).toEqual([2, 5]);
  expect([proximoJogo(jogos, '2026-10-12'), ultimoJogo(jogos, '2026-10-01')]).toEqual([null, null]);
});

test.each([
  ['to come', {}, false],
  ['of which the sheet is prepared', { estatisticas: ficha() }, false],
  ['with a goal so far', { golos_casa: 1, golos_fora: 0 }, false],
  ['that was put off after its minutes were typed', { minutos: 30 }, false],
  ['closed without a line-up', { estatisticas: ficha(), golos_casa: 0, golos_fora: 0 }, true],
])('a match %s, and whether it is over for the athlete', (_, campos, jogado) => {
  expect(foiJogado(jogo(campos))).toBe(jogado);
});

test.each([
  [false, 1, 3, { letra: 'V', nosso: 3, deles: 1 }],
  [true, 1, 3, { letra: 'D', nosso: 1, deles: 3 }],
  [true, 0, 0, { letra: 'E', nosso: 0, deles: 0 }],
  [true, 2, null, null],
])('at home %s, %s–%s is %o', (em_casa, golos_casa, golos_fora, resultado) => {
  expect(resultadoDe(jogo({ em_casa, golos_casa, golos_fora }))).toEqual(resultado);
});

test.each<[Partial<JogoDoAtleta>, string]>([
  [{ estado: 'indisponivel', em_casa: false, minutos: 10 }, 'fora · indisponível'],
  [{ titular: true }, 'em casa · minutos por registar'],
  [{ minutos: 0, estatisticas: ficha() }, 'em casa · 0 min'],
  [{ minutos: 45, parte: '2a', golos_sofridos: 0 }, 'em casa · 45 min · 2.ª parte · 0 sofridos'],
  [
    {
      minutos: 70,
      titular: true,
      golos_sofridos: 1,
      estatisticas: ficha({ golos: 2, assistencias: 1, defesas: 1, amarelos: 2, vermelho: true, remates_fora: 3 }),
    },
    'em casa · 70 min · titular · 2 golos · 1 assistência · 1 defesa · 2 amarelos · expulso · 1 sofrido',
  ],
])('a past game reads as it went: %#', (campos, frase) => {
  expect(oQueFez(jogo(campos))).toBe(frase);
});

test.each<[Partial<JogoDoAtleta>, (string | null)[], (string | null)[]]>([
  [{}, [null, null], [null, null]],
  [
    { resposta: 'confirmado', resposta_papel: 'atleta' },
    ['Disseste que vais.', null],
    ['Respondeu que vai.', 'Respondeu Inês.'],
  ],
  [
    { resposta: 'nao_pode', resposta_papel: 'treinador' },
    ['Disseste que não podes (Outro).', 'Registado pelo treinador.'],
    ['Respondeu que não pode (Outro).', 'Registado pelo treinador.'],
  ],
])('an answer is told to the athlete and to the guardian: %o', (campos, aoAtleta, aoEncarregado) => {
  const dito = [null, { nome: 'Inês' }].map((educando) =>
    [respostaDada, quemRespondeu].map((dizer) => dizer(jogo(campos), educando)),
  );
  expect(dito).toEqual([aoAtleta, aoEncarregado]);
});

test('a deadline keeps its local hour, and its weekday is in the language of whoever reads', () => {
  const prazo = () => prazoLegivel('2026-07-02T20:00:00');
  expect(prazo()).toMatch(/^quinta-feira.* 20:00$/);
  setActiveLang('en');
  expect(prazo()).toMatch(/^Thursday.* 20:00$/);
  setActiveLang('pt');
});
