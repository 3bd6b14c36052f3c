/*
 * Turns hip positions from pose frames into an estimate of jump height. ancaY and torsoNorm each
 * read one frame and give null where a point they need is not reliable. estimarImpulsao takes the
 * collected samples, compares the resting level with the highest point and scales the difference
 * by the known torso length. Refusals and doubts travel in motivo, and fiavel is true only when
 * there is none.
 */
import type { PoseFrame, PosePoint } from '../camara/PoseChannel';
import { confiavel } from '../camara/pontos';

/** Heights are fractions of the camera's view, growing downwards. */
export interface AmostraDeAnca {
  /** When its frame arrived, in milliseconds. */
  t: number;
  y: number;
  torso: number | null;
}

export interface EstimativaDeImpulsao {
  alturaCm: number | null;
  deslocamentoNorm: number;
  baselineY: number;
  picoY: number;
  /**
   * Centimetres for one whole height of the picture; null without a calibration or a steady torso.
   */
  escalaCmPorNorm: number | null;
  fiavel: boolean;
  /** Why it can't be trusted; Portuguese in both languages. */
  motivo: string | null;
}

const alturaDoPar = (um?: PosePoint, outro?: PosePoint) =>
  confiavel(um) && confiavel(outro) ? (um.y + outro.y) / 2 : null;

export const ancaY = (frame: PoseFrame | undefined): number | null => alturaDoPar(frame?.leftHip, frame?.rightHip);

export function torsoNorm(frame: PoseFrame | undefined): number | null {
  const ancas = ancaY(frame);
  const ombros = alturaDoPar(frame?.leftShoulder, frame?.rightShoulder);
  return ancas === null || ombros === null ? null : Math.abs(ancas - ombros);
}

/**
 * Five values give meio 2, read twice; four give 1.5, the mean of places 1 and 2. An empty list
 * gives 0.
 */
function mediana(valores: readonly number[]): number {
  const ordenados = [...valores].sort((a, b) => a - b);
  const meio = (ordenados.length - 1) / 2;
  return ((ordenados[Math.floor(meio)] ?? 0) + (ordenados[Math.ceil(meio)] ?? 0)) / 2;
}

const semEstimativa = (motivo: string): EstimativaDeImpulsao => ({
  alturaCm: null,
  deslocamentoNorm: 0,
  baselineY: 0,
  picoY: 0,
  escalaCmPorNorm: null,
  fiavel: false,
  motivo,
});

function duvida(deslocamentoNorm: number, torso: number): string | null {
  if (deslocamentoNorm < 0.02) return 'Deslocação da anca muito pequena — não parece um salto.';
  return torso ? null : 'Ombros/anca instáveis no repouso — sem escala fiável.';
}

/** How far the hips rose above where they rested at first. The athlete's own torso is the ruler. */
export function estimarImpulsao(
  amostras: readonly AmostraDeAnca[],
  torsoCm: number | null,
  repousoMs = 800,
): EstimativaDeImpulsao {
  const [primeira] = amostras;
  if (!primeira || amostras.length < 10) return semEstimativa('Poucas amostras — a anca não foi vista o suficiente.');
  const repouso = amostras.filter(({ t }) => t - primeira.t <= repousoMs);
  if (repouso.length < 5) return semEstimativa('Sem janela de repouso — fica parado antes de saltar.');

  const baselineY = mediana(repouso.map(({ y }) => y));
  // The samples at rest are included, so the peak is never below the baseline and the displacement
  // never negative.
  const picoY = Math.min(...amostras.map(({ y }) => y));
  const deslocamentoNorm = baselineY - picoY;
  const torsos = repouso.flatMap(({ torso }) => torso ?? []);
  // With fewer than three readings 0 stands for no scale, which also keeps the division below from
  // a zero torso.
  const torso = torsos.length >= 3 ? mediana(torsos) : 0;
  const escalaCmPorNorm = torsoCm !== null && torso ? torsoCm / torso : null;
  const alturaCm = escalaCmPorNorm === null ? null : Math.round(deslocamentoNorm * escalaCmPorNorm * 10) / 10;
  // A missing calibration raises no doubt: alturaCm is null, yet fiavel can be true.
  const motivo = duvida(deslocamentoNorm, torso);
  return { alturaCm, deslocamentoNorm, baselineY, picoY, escalaCmPorNorm, fiavel: !motivo, motivo };
}
