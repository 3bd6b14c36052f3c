import { imcDe } from '@/data/medidas';
import type { Atleta, Medicao } from '@/data/tipos';
import type { t as traduzir } from '@/shell/traducao';
import { comUmaCasa, fmtOffset, fmtVelocidade } from '../formatos';
import { type EstadoPHV, maturacaoDe, velocidadeCrescimento } from '../maturacao';
import { medicoesQueContam } from '../medicoes';

export const METRICAS = ['altura', 'peso', 'imc', 'maturacao', 'crescimento'] as const;
export type Metrica = (typeof METRICAS)[number];

type Tradutor = typeof traduzir;
type Medidas = readonly Pick<Medicao, 'tipo' | 'valor' | 'medido_em'>[];

export interface AtletaMedido {
  atleta: Atleta;
  /** As the store lists them. */
  medicoes: Medidas;
}

type ComValor = { atleta: Atleta; value: number; estado?: EstadoPHV };
type SemValor = { atleta: Atleta; value: null; motivo: string };
export type MetricRow = ComValor | SemValor;

type Motivo = 'noMeasurement' | 'noSex' | 'noHeight' | 'outsideAges' | 'needTwo' | 'needDays';

/** An athlete's figure on one metric, or why there is none. */
export function computeRow(atleta: Atleta, medicoes: Medidas, metrica: Metrica, t: Tradutor): MetricRow {
  const falta = (motivo: Motivo): SemValor => ({
    atleta,
    value: null,
    motivo: t(`desenvolvimento.${motivo}`),
  });
  const atual = (tipo: Medicao['tipo']) => medicoesQueContam(medicoes, tipo).at(-1)?.valor;
  switch (metrica) {
    case 'altura':
    case 'peso': {
      const value = atual(metrica);
      return value === undefined ? falta('noMeasurement') : { atleta, value };
    }
    case 'imc': {
      const value = imcDe(atual('altura'), atual('peso'));
      return value === null ? falta('noMeasurement') : { atleta, value };
    }
    case 'maturacao': {
      if (!atleta.sexo) return falta('noSex');
      const maturacao = maturacaoDe(atleta, medicoesQueContam(medicoes, 'altura'));
      if (!maturacao) return falta('noHeight');
      // An age for which the estimate isn't reliable gives no figure: an adult's would lead the children's, and squeeze
      // their bars.
      return maturacao.fiavel ? { atleta, value: maturacao.offset, estado: maturacao.estado } : falta('outsideAges');
    }
    case 'crescimento': {
      const alturas = medicoesQueContam(medicoes, 'altura');
      const value = velocidadeCrescimento(alturas);
      return value === null ? falta(alturas.length < 2 ? 'needTwo' : 'needDays') : { atleta, value };
    }
  }
}

/** A figure's number and its unit. */
export function fmtVal(metrica: Metrica, valor: number, t: Tradutor): { n: string; u: string } {
  switch (metrica) {
    case 'altura':
      return { n: String(Math.round(valor)), u: 'cm' };
    case 'peso':
      return { n: String(Math.round(valor)), u: 'kg' };
    case 'imc':
      return { n: comUmaCasa(valor), u: '' };
    case 'maturacao':
      return { n: fmtOffset(valor), u: t('desenvolvimento.unitYears') };
    case 'crescimento':
      return { n: fmtVelocidade(valor), u: t('desenvolvimento.unitCmYear') };
  }
}

export interface Resumo {
  min: number;
  max: number;
  media: number;
  /** How many athletes have a value. */
  n: number;
}

/** The largest value first, and last those who have none; otherwise the athletes keep the order in which they come. */
export function comparar(grupo: readonly AtletaMedido[], metrica: Metrica, t: Tradutor) {
  const todas = grupo.map(({ atleta, medicoes }) => computeRow(atleta, medicoes, metrica, t));
  const comValor = todas.filter((linha) => linha.value !== null).sort((a, b) => b.value - a.value);
  const linhas: MetricRow[] = [...comValor, ...todas.filter((linha) => linha.value === null)];
  const [maior, menor, n] = [comValor[0], comValor.at(-1), comValor.length];
  const soma = comValor.reduce((total, { value }) => total + value, 0);
  const resumo: Resumo | undefined = maior && menor && { min: menor.value, max: maior.value, media: soma / n, n };
  return { linhas, resumo };
}

export const fmtMedia = (metrica: Metrica, { media }: Resumo): string =>
  metrica === 'imc' ? comUmaCasa(media) : String(Math.round(media));

export const fmtIntervalo = (metrica: Metrica, { min, max }: Resumo, t: Tradutor): string =>
  `${fmtVal(metrica, min, t).n}–${fmtVal(metrica, max, t).n}`;

/** In whole per cent: the group's smallest value still has a bar, and equal values have full ones. */
export const larguraDaBarra = (valor: number, { min, max }: Resumo): number =>
  max === min ? 100 : Math.round((0.15 + (0.85 * (valor - min)) / (max - min)) * 100);
