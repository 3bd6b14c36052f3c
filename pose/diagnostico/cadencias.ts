import type { DispositivoDeCamara, FormatoDeCamara } from '@/platform/camara.tipos';
import { type Lang, translate } from '@/shell/traducao';

/** The formats of one frame rate, with the size of the largest. */
interface Escalao {
  fps: number;
  larg: number;
  alt: number;
  total: number;
}

export interface Camara {
  id: string;
  nome: string;
  posicao: string;
  /** The highest rate first. */
  escaloes: Escalao[];
  formatos: number;
}

export interface Veredicto {
  tom: 'bom' | 'medio' | 'mau';
  titulo: string;
  linhas: string[];
}

export function escaloesDe(formatos: readonly FormatoDeCamara[]): Escalao[] {
  const porFps = new Map<number, Escalao>();
  for (const { maxFps, videoWidth: larg, videoHeight: alt } of formatos) {
    const fps = Math.round(maxFps);
    const escalao = porFps.get(fps) ?? { fps, larg, alt, total: 0 };
    const maior = larg * alt > escalao.larg * escalao.alt;
    porFps.set(fps, { ...escalao, ...(maior && { larg, alt }), total: escalao.total + 1 });
  }
  return [...porFps.values()].sort((a, b) => b.fps - a.fps);
}

export const camaraDe = ({ id, name, position, formats }: DispositivoDeCamara): Camara => ({
  id,
  nome: name || id,
  posicao: position,
  escaloes: escaloesDe(formats),
  formatos: formats.length,
});

/** The rear camera is the one that would film a test. */
export const melhorFps = (camaras: readonly Camara[]): number | undefined =>
  (camaras.find(({ posicao }) => posicao === 'back') ?? camaras[0])?.escaloes[0]?.fps;

const TEXTOS = {
  bom: ['vBomTitulo', 'vBom1', 'vBom2'],
  medio: ['vMedioTitulo', 'vMedio1', 'vMedio2', 'vMedio3'],
  mau: ['vMauTitulo', 'vMau1', 'vMau2', 'vMau3'],
} as const;

/** What could be measured from a video at this frame rate. */
export function veredicto(fps: number, lang: Lang): Veredicto {
  const tom = fps >= 120 ? 'bom' : fps >= 60 ? 'medio' : 'mau';
  const [titulo, ...linhas] = TEXTOS[tom];
  return {
    tom,
    titulo: translate(lang, `cameraDiagnostico.${titulo}`, { fps }),
    linhas: linhas.map((linha) => translate(lang, `cameraDiagnostico.${linha}`)),
  };
}

export const relatorio = (camaras: readonly Camara[], lang: Lang): string =>
  [
    translate(lang, 'cameraDiagnostico.clipHeader', { os: 'android' }),
    ...camaras.flatMap(({ posicao, nome, formatos, escaloes }) => [
      '',
      translate(lang, 'cameraDiagnostico.clipLinha', { posicao, nome, formatos }),
      ...escaloes.map((escalao) => translate(lang, 'cameraDiagnostico.clipEscalao', { ...escalao })),
    ]),
  ].join('\n');
