import type { Amostra } from '../amostra/amostra';
import type { Familia } from '../nucleo/familia';

interface Serie {
  quem: string;
  drill: 'reacao' | 'pose';
  levelId: string;
  speed?: number;
  /** Days ago, and the score. */
  marcas: Readonly<Record<number, number>>;
}

const REACAO = { drill: 'reacao', levelId: 't5' } as const;

const SERIES: readonly Serie[] = [
  // Slower during a growth spurt, between 580 and 400 days ago.
  {
    quem: 'tomas',
    ...REACAO,
    marcas: { 700: 372, 650: 361, 600: 355, 560: 368, 510: 384, 460: 379, 420: 366, 340: 347, 250: 334, 150: 322 },
  },
  { quem: 'tomas', drill: 'reacao', levelId: 't10', marcas: { 41: 318, 27: 309, 16: 312 } },
  { quem: 'tomas', drill: 'pose', levelId: 'iniciante', speed: 5, marcas: { 45: 38, 37: 43, 29: 41, 18: 46 } },
  { quem: 'tomas', drill: 'pose', levelId: 'base', speed: 2, marcas: { 33: 17, 25: 20, 14: 23 } },
  // All from before the growth spurt that she is in.
  { quem: 'ines', ...REACAO, marcas: { 170: 358, 150: 349, 130: 344 } },
  // A week without a gap, and a run of days that today can still lengthen.
  {
    quem: 'matilde',
    ...REACAO,
    marcas: { 76: 362, 75: 355, 74: 358, 73: 349, 72: 351, 71: 346, 70: 344, 3: 321, 2: 324, 1: 317 },
  },
];

function comoFoi({ drill, levelId }: Serie, pontos: number) {
  const base = { modo: 'cronometrada', targetMode: 'temporizado', pontos, erros: 0, falsosPositivos: 0 };
  return drill === 'pose'
    ? { ...base, pontos: pontos * 125, duracaoMs: 60_000, acertos: pontos }
    : { ...base, duracaoMs: pontos - 40, acertos: Number(levelId.slice(1)) };
}

async function amostra(a: Amostra): Promise<void> {
  for (const serie of SERIES) {
    const { quem, drill, levelId, speed = 0, marcas } = serie;
    const atletaId = a.atleta(quem);
    const resultados = Object.entries(marcas).map(([dias, pontos]) => ({
      id: `${atletaId}-${drill}-${levelId}-ha-${dias}`,
      atletaId,
      atletaNome: a.conta(quem).nome,
      drill,
      levelId,
      speed,
      ...comoFoi(serie, pontos),
      createdAt: a.instante(-Number(dias)),
    }));
    await a.enviar(quem, 'resultados', resultados);
  }
}

/** Sample results that give an evolution something to show: other levels and speeds, a spurt, a run of days. */
export const EVOLUCOES: Familia = { amostra };
