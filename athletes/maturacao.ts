import { porData } from '@/data/dias';
import type { Atleta, Medicao } from '@/data/tipos';
import { t } from '@/shell/traducao';

/** 365.25 days. */
export const ANO_MS = 31_557_600_000;

/** Where an athlete stands to the peak of height velocity. */
export type EstadoPHV = 'antes' | 'circa' | 'depois';

export interface Maturacao {
  /** Years from the peak; negative before it. */
  offset: number;
  estado: EstadoPHV;
  /** The decimal age for which it was estimated. */
  idade: number;
  fiavel: boolean;
}

type Medida = Pick<Medicao, 'medido_em' | 'valor'>;

export const ESTADO_PHV_COR = { antes: '#E6C57C', circa: '#E0A73E', depois: '#46BE71' } as const;

export const ESTADO_PHV_LABEL: Readonly<Record<EstadoPHV, string>> = {
  get antes() {
    return t('dados.phv_antes');
  },
  get circa() {
    return t('dados.phv_circa');
  },
  get depois() {
    return t('dados.phv_depois');
  },
};

/** Years since midnight UTC of the birth date; null for a date that is none, or isn't past. */
export function idadeDecimal(dataNascimento: string, referencia: Date = new Date()): number | null {
  const ms = referencia.getTime() - Date.parse(dataNascimento);
  return ms > 0 ? ms / ANO_MS : null;
}

/** Moore's equations, on age in years and height in centimetres. */
export const maturityOffset = (sexo: string, idade: number, altura: number): number =>
  sexo === 'M' ? -7.999994 + 0.0036124 * (idade * altura) : -7.709133 + 0.0042232 * (idade * altura);

export function estadoPHV(offset: number): EstadoPHV {
  if (offset < -1) return 'antes';
  return offset > 1 ? 'depois' : 'circa';
}

export const maturidadeFiavel = (idade: number): boolean => idade >= 9 && idade <= 16;

export function calcularMaturacao(
  sexo: string | null | undefined,
  dataNascimento: string,
  altura: number | null | undefined,
  referencia?: Date,
): Maturacao | null {
  const idade = idadeDecimal(dataNascimento, referencia);
  if (!sexo || altura == null || idade === null) return null;
  const offset = maturityOffset(sexo, idade, altura);
  return { offset, estado: estadoPHV(offset), idade, fiavel: maturidadeFiavel(idade) };
}

/** An athlete's maturation on the day of the last of these heights, which come oldest first; not today's. */
export function maturacaoDe(
  atleta: Pick<Atleta, 'sexo' | 'dataNascimento'> | null | undefined,
  alturas: readonly Medida[],
): Maturacao | null {
  const ultima = alturas.at(-1);
  if (!atleta || !ultima) return null;
  return calcularMaturacao(atleta.sexo, atleta.dataNascimento, ultima.valor, new Date(ultima.medido_em));
}

/** The mean change a year from the first measurement to the last; null without two days. */
export function velocidadeCrescimento(medicoes: readonly Medida[]): number | null {
  const serie = porData(medicoes, 'medido_em');
  const [primeira] = serie;
  const ultima = serie.at(-1);
  if (!primeira || !ultima) return null;
  const anos = (Date.parse(ultima.medido_em) - Date.parse(primeira.medido_em)) / ANO_MS;
  return anos > 0 ? (ultima.valor - primeira.valor) / anos : null;
}
