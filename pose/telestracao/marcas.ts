import type { ChaveDeMarca, MarcaDeTelestracao } from '@/data/api';

export const MAX_TEXTO = 40;
export const MAX_CHAVES = 12;
export const PALETA = ['#E6C57C', '#46BE71', '#E0A73E', '#6AA9E0', '#EF6A6A'] as const;
/** The stage's width over its height. */
export const PROPORCAO = 16 / 9;
/** The colour of this screen's warnings. */
export const AMBAR = '#E0A73E';

export interface Ponto {
  x: number;
  y: number;
}

export const corDaMarca = ({ cor }: MarcaDeTelestracao) => (cor ?? PALETA[0]) as `#${string}`;
export const marcaDesenhavel = ({ tipo }: MarcaDeTelestracao) => tipo !== 'medida';

/** Adds a keyframe, or replaces the one of that instant. Of too many, the latest falls out. */
export function declarar(marca: MarcaDeTelestracao, chave: ChaveDeMarca): MarcaDeTelestracao {
  const chaves = [...marca.chaves.filter(({ t }) => t !== chave.t), chave].sort((a, b) => a.t - b.t);
  return { ...marca, chaves: chaves.slice(0, MAX_CHAVES) };
}

/** A mark never loses its only keyframe. */
export const retirar = (marca: MarcaDeTelestracao, t: number): MarcaDeTelestracao =>
  marca.chaves.length <= 1 ? marca : { ...marca, chaves: marca.chaves.filter((chave) => chave.t !== t) };

function entre(a: ChaveDeMarca, b: ChaveDeMarca, t: number): ChaveDeMarca {
  const f = a.t === b.t ? 0 : (t - a.t) / (b.t - a.t);
  const ir = (de = 0, para = 0) => de + (para - de) * f;
  const primeiro = { t, x: ir(a.x, b.x), y: ir(a.y, b.y) };
  return a.x2 == null || b.x2 == null ? primeiro : { ...primeiro, x2: ir(a.x2, b.x2), y2: ir(a.y2, b.y2) };
}

/** Where the mark is at an instant. It stands still before its first keyframe and after its last. */
export function amostra({ chaves }: MarcaDeTelestracao, t: number): ChaveDeMarca | null {
  const primeira = chaves[0];
  const ultima = chaves.at(-1);
  if (!primeira || !ultima) return null;
  if (t <= primeira.t) return primeira;
  if (t >= ultima.t) return ultima;
  let a = primeira;
  for (const b of chaves.slice(1)) {
    if (a.t <= t && t <= b.t) return entre(a, b, t);
    a = b;
  }
  return primeira;
}

const entreZeroEUm = (valor: number) => Math.min(1, Math.max(0, valor));

export const paraFracao = (x: number, y: number, largura: number, altura: number): Ponto => ({
  x: largura > 0 ? entreZeroEUm(x / largura) : 0,
  y: altura > 0 ? entreZeroEUm(y / altura) : 0,
});

export const paraPercent = (fracao: number) => `${(entreZeroEUm(fracao) * 100).toFixed(3)}%` as `${number}%`;
