import { porData } from '@/data/dias';
import type { Atleta, Medicao } from '@/data/tipos';
import { t } from '@/shell/traducao';

/** 365.25 days. */
const ANO_MS = 31_557_600_000;
/** 90 days: between heights that lie closer, a tape errs by more than anybody grows. */
const ENTRE_ALTURAS_MS = 7_776_000_000;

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

const msEntre = (antes: Medida, depois: Medida) => Date.parse(depois.medido_em) - Date.parse(antes.medido_em);

/** Whether two heights lie far enough apart to tell a rate. */
export const daoVelocidade = (antes: Medida, depois: Medida): boolean => msEntre(antes, depois) >= ENTRE_ALTURAS_MS;

export const cmPorAno = (antes: Medida, depois: Medida): number =>
  (depois.valor - antes.valor) / (msEntre(antes, depois) / ANO_MS);

/** The mean growth a year from the first height to the last; null while these don't tell one. */
export function velocidadeCrescimento(alturas: readonly Medida[]): number | null {
  const serie = porData(alturas, 'medido_em');
  const [primeira] = serie;
  const ultima = serie.at(-1);
  return primeira && ultima && daoVelocidade(primeira, ultima) ? cmPorAno(primeira, ultima) : null;
}
