import { expect, test } from 'vitest';
import type { ContaDoAtleta, DadosDoJogo, EventoGuardado } from '@/data/api';
import { evento } from '../banco/ficha.apoio';
import { linha } from '../registos/linha.apoio';
import {
  duracaoValida,
  escalaDe,
  nomesDe,
  papelNoJogo,
  porAssiduidade,
  porMinutosJogados,
  resumoDoJogo,
  textoDaConta,
  textoDoEvento,
  trocosDaBarra,
} from './leitura';

const conta = (campos: Partial<ContaDoAtleta>): ContaDoAtleta => ({
  minutos: 0,
  intervalos: [],
  golos: 0,
  assistencias: 0,
  remates_baliza: 0,
  remates_fora: 0,
  defesas: 0,
  amarelos: 0,
  vermelho: false,
  ...campos,
});

test.each<[Partial<EventoGuardado>, string]>([
  [{ atleta_id: 'Ana' }, 'Ana marca.'],
  [{ atleta_id: 'Ana', atleta2_id: 'b', de_penalti: true }, 'Ana marca de penálti. Assistência de Bia.'],
  [{}, 'Autogolo do adversário.'],
  [{ tipo: 'autogolo', atleta_id: 'Ana' }, 'Autogolo de Ana.'],
  [{ tipo: 'golo_sofrido' }, 'Golo de Os Leões.'],
  [{ tipo: 'substituicao', atleta_id: 'Ana', atleta2_id: 'b' }, 'Entra Bia, sai Ana.'],
  [{ tipo: 'amarelo', atleta_id: 'escondida' }, '—'],
])('the event %j reads "%s"', (campos, texto) => {
  const membros = [
    { atleta_id: 'Ana', nome: 'Anabela' },
    { atleta_id: 'b', nome: 'Bia' },
  ];
  expect(textoDoEvento(evento(1, campos), nomesDe([linha('Ana')], membros), 'Os Leões')).toBe(texto);
});

test.each([
  [{ escalao: 'Sub-17', competicao: 'Taça', hora: '10:30:00' }, 75, 'Sub-17 · Taça · 07/03, 10:30 · 2 × 37 min'],
  [{}, null, '07/03'],
])('the header names what the game has', (campos, duracao, texto) => {
  expect(resumoDoJogo({ jogo: { data: '2026-03-07', ...campos } as DadosDoJogo, duracao })).toBe(texto);
});

test('a match lasts from 10 to 150 minutes', () => {
  expect(['', '9', '10', '150', '151'].filter(duracaoValida)).toEqual(['10', '150']);
});

test('the minutes list the starters first, then by minutes and number, each with a role', () => {
  const convocatoria = [
    linha('faltou', { presente: false }),
    linha('não pôde', { resposta: 'nao_pode', numero: 20 }),
    linha('de fora', { estado: 'indisponivel' }),
    linha('entrou', { numero: 30, presente: false, resposta: 'nao_pode' }),
    linha('saiu cedo', { titular: true, presente: false }),
  ];
  const contas: Record<string, ContaDoAtleta> = {
    entrou: conta({ minutos: 80, intervalos: [[0, 80]] }),
    'saiu cedo': conta({ minutos: 10 }),
  };
  expect(
    porMinutosJogados({ convocatoria, contas }).map((l) => [l.atleta_id, papelNoJogo(l, contas[l.atleta_id])]),
  ).toEqual([
    ['saiu cedo', 'ficha.titular'],
    ['entrou', 'ficha.suplente'],
    ['não pôde', 'ficha.faltou'],
    ['faltou', 'ficha.faltou'],
  ]);
});

test('a late event widens the bars, and no spell leaves its bar', () => {
  const escala = escalaDe({ duracao: null, eventos: [evento(1, { minuto: 120 })] });
  const intervalos: ContaDoAtleta['intervalos'] = [
    [0, 30],
    [90, null],
    [130, 140],
  ];
  expect(trocosDaBarra(intervalos, escala)).toEqual([
    { inicio: 0, largura: 25 },
    { inicio: 75, largura: 25 },
  ]);
  expect(escalaDe({ duracao: null, eventos: [] })).toBe(90);
  expect(trocosDaBarra(intervalos, 0)).toEqual([]);
});

test.each([
  [{}, null, ''],
  [{}, 0, '0 sofrido(s)'],
  [{ golos: 2, assistencias: 1, remates_baliza: 1, remates_fora: 2 }, null, '2 golo(s) · 1 assist. · 3 remate(s)'],
  [{ golos: 1 }, undefined, '1 golo(s)'],
  [{ defesas: 4, amarelos: 3, vermelho: true }, 2, '4 defesa(s) · 2 sofrido(s) · 🟨🟨 · 🟥'],
])('the figures %j with %s conceded read "%s"', (campos, sofridos, texto) => {
  expect(textoDaConta(conta(campos), sofridos)).toBe(texto);
});

test('attendance starts with who misses most, and leaves out whoever has nothing marked', () => {
  const de = (nome: string, treinos_presente: number, treinos: number) => ({
    atleta_id: nome,
    nome,
    jogos: 0,
    jogos_presente: 0,
    treinos,
    treinos_presente,
  });
  const linhas = porAssiduidade([de('z', 1, 2), de('sem nada', 0, 0), de('a', 2, 4), de('nunca', 0, 3)]);
  expect(linhas.map(({ nome, percentagem }) => `${nome} ${percentagem}`)).toEqual(['nunca 0', 'z 50', 'a 50']);
});
