import { temBaliza } from '../registos/sistema';

/** Players a side, the goalkeeper included. */
export const FORMATOS = [11, 9, 7, 5, 3] as const;
type Formato = (typeof FORMATOS)[number];

/** The first of each format is its default. */
export const SISTEMAS: Readonly<Record<Formato, readonly [string, ...string[]]>> = {
  11: ['4-3-3', '4-4-2', '3-5-2', '4-2-3-1'],
  9: ['3-3-2', '3-4-1', '4-3-1'],
  7: ['3-2-1', '2-3-1', '3-1-2'],
  5: ['2-1-1', '1-2-1', '2-2'],
  3: ['3'],
};

const FORMATO_ATE_A_IDADE = [
  [7, 3],
  [9, 5],
  [11, 7],
  [13, 9],
] as const;

export function formatoDoEscalao(escalao: string | null | undefined): Formato {
  const idade = /sub[-\s]?(\d{1,2})/i.exec(escalao ?? '')?.[1];
  if (!idade) return 11;
  return FORMATO_ATE_A_IDADE.find(([ate]) => Number(idade) <= ate)?.[1] ?? 11;
}

/** A place on the pitch, in percent from the left and from the top. Our goal is at the bottom. */
interface Lugar {
  slot: number;
  x: number;
  y: number;
  linha: 'GR' | 'def' | 'med' | 'av';
}

const SEM_BALIZA: readonly Lugar[] = [
  { slot: 0, x: 50, y: 70, linha: 'def' },
  { slot: 1, x: 25, y: 30, linha: 'av' },
  { slot: 2, x: 75, y: 30, linha: 'av' },
];

/** The goalkeeper, then each line from the defence forward and from left to right. */
export function lugaresDoSistema(sistema: string): readonly Lugar[] {
  if (!temBaliza(sistema)) return SEM_BALIZA;
  const linhas = sistema.split('-').map(Number);
  const ultima = linhas.length - 1;
  const lugares: Lugar[] = [{ slot: 0, x: 50, y: 90, linha: 'GR' }];
  for (const [k, jogadores] of linhas.entries()) {
    const y = Math.round(70 - (k * 56) / ultima);
    const linha = k === 0 ? 'def' : k === ultima ? 'av' : 'med';
    for (let i = 0; i < jogadores; i++) {
      const x = jogadores === 1 ? 50 : Math.round(14 + (i * 72) / (jogadores - 1));
      lugares.push({ slot: lugares.length, x, y, linha });
    }
  }
  return lugares;
}
