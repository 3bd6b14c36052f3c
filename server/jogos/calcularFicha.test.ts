import { expect, test } from 'vitest';
import type { TipoDeEvento } from '@/data/api';
import { avisosDaFicha } from './avisosDaFicha';
import { calcularFicha, parteJogada } from './calcularFicha';

/** G keeps goal and A starts; B, C and the other goalkeeper, H, are on the bench. */
const linhas = [...'GABCH'].map((atleta_id, n) => ({ atleta_id, slot: n < 2 ? n : null }));

const ler = (texto: string) =>
  texto.split(', ').map((evento) => {
    const [minuto, tipo, atleta_id = null, atleta2_id = null] = evento.replace(' sub ', ' substituicao ').split(' ');
    return { minuto: Number(minuto), tipo: tipo as TipoDeEvento, atleta_id, atleta2_id };
  });

test.each([
  ['10 golo_sofrido, 20 autogolo A, 30 golo A', '2-2', 75, 'G 75 todo -2, A 75 todo'],
  ['10 golo_sofrido', '3', 75, 'G 75 todo, A 75 todo'],
  ['37 sub A B', '2-2', 75, 'G 75 todo -0, A 37 1a, B 38 2a'],
  ['50 sub B A, 10 sub A B', '2-2', 80, 'G 80 todo -0, A 40, B 40'],
  ['20 amarelo A, 45 amarelo A, 50 vermelho B', '2-2', 80, 'G 80 todo -0, A 45'],
  ['30 golo_sofrido, 30 sub G B, 30 golo_sofrido, 60 sub B C', '2-2', 80, 'G 30 -1, A 80 todo, B 30 -1, C 20 -0'],
  ['20 sub G B, 60 sub A G, 70 golo_sofrido', '2-2', 80, 'G 40 -0, A 60, B 60 -1'],
  // Whoever comes on for the goalkeeper keeps goal: here G plays on in the field, and there the other goalkeeper does.
  ['40 sub G H, 40 sub A G, 50 golo_sofrido', '2-2', 75, 'G 75 todo -0, A 40, H 35 -1'],
  ['30 sub A H, 30 sub G B, 40 golo_sofrido', '2-2', 80, 'G 30 -0, A 30, H 50, B 50 -1'],
  ['20 vermelho G, 30 golo_sofrido', '2-2', 80, 'G 20 -0, A 80 todo'],
  [
    '20 vermelho G, 25 sub A B, 30 golo_sofrido, 45 sub B C, 50 golo_sofrido',
    '2-2',
    80,
    'G 20 -0, A 25, B 20 -1, C 35 -1',
  ],
  ['84 sub A B, 85 golo_sofrido', '2-2', 80, 'G 80 todo -1, A 80 todo, B 0'],
  ['10 sub B A, 20 sub B C', '2-2', 80, 'G 80 todo -0, A 80 todo, C 60'],
  ['30 sub A B', '2-2', null, 'G 90 -0, A 30, B 60'],
])('%s in a %s of %s minutes: %s', (eventos, sistema, duracao, esperado) => {
  const jogaram = [...calcularFicha({ sistema, duracao, linhas, eventos: ler(eventos) })].map(([id, seu]) => {
    const parte = parteJogada(seu.minutos, duracao, seu.intervalos);
    const sofridos = seu.golos_sofridos === null ? null : `-${seu.golos_sofridos}`;
    return [id, seu.minutos, parte, sofridos].filter((parte) => parte !== null).join(' ');
  });
  expect(jogaram.join(', ')).toBe(esperado);
});

test.each([
  ['10 amarelo B, 20 sub A B, 20 golo B G, 80 defesa G', []],
  ['95 golo_sofrido', []],
  ['96 golo_sofrido', ["Aos 96': o jogo só tem 80 minutos."]],
  ['10 golo B C', ["Aos 10': B não estava em campo.", "Aos 10': C não estava em campo."]],
  ['10 sub A G', ["Aos 10': G entra, mas já estava em campo."]],
  ['5 vermelho B, 10 sub A B', ["Aos 10': B entra depois de uma expulsão."]],
  [
    '10 sub A B, 30 sub C A, 20 sub B C',
    [
      "Aos 30': é a 3.ª substituição, e este escalão só permite 2.",
      "Aos 30': A volta a entrar, o que este escalão não permite.",
    ],
  ],
])('the warnings about %s', (eventos, avisos) => {
  const regras = { duracao: 80, limite_substituicoes: 2, regresso_permitido: false };
  expect(avisosDaFicha({ linhas, eventos: ler(eventos) }, regras, (id) => id)).toEqual(avisos);
});
