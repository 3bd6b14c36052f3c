import { expect, test } from 'vitest';
import { cargaDaSemana, type Entrada } from './cargaDaSemana';

const treino = (dia: string, minutos: number, esforco: Entrada['esforco'] = null): Entrada => ({
  dia,
  genero: 'treino',
  minutos,
  esforco,
});

test('a week runs from Monday to Sunday, and weighs each minute by its effort', () => {
  const entradas: Entrada[] = [
    treino('2025-03-02', 100),
    treino('2025-03-03', 10, 'alta'),
    treino('2025-03-04', 10, 'media'),
    treino('2025-03-05', 10),
    { dia: '2025-03-05', genero: 'fisio', minutos: 20, esforco: 'baixa' },
    { dia: '2025-03-09', genero: 'jogos', minutos: 40, esforco: 'jogo' },
    treino('2025-03-10', 100),
  ];
  for (const dia of ['2025-03-03', '2025-03-09']) {
    expect(cargaDaSemana(entradas, dia)).toEqual({
      semana: { inicio: '2025-03-03', fim: '2025-03-09' },
      treino: { au: 170, minutos: 30 },
      fisio: { au: 60, minutos: 20 },
      jogos: { au: 320, minutos: 40 },
      total: { au: 550, minutos: 90 },
      variacao: 0.1,
      sem_comparacao: null,
      pico: false,
    });
  }
});

test.each([
  [[0, 100, 150], 0.5, null, true],
  [[900, 100, 149], 0.49, null, false],
  [[0, 100, 0], -1, null, false],
  [[0, 0, 150], null, 'inicio_dos_dados', false],
  [[100, 0, 150], null, 'semana_vazia', false],
])('three weeks of %j minutes compare as %j', (minutos, variacao, sem_comparacao, pico) => {
  const entradas = ['2025-02-23', '2025-02-24', '2025-03-03'].map((dia, i) => treino(dia, minutos[i] ?? 0));
  expect(cargaDaSemana(entradas, '2025-03-05')).toMatchObject({ variacao, sem_comparacao, pico });
});
