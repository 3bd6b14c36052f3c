import { porData } from '@/data/dias';
import { imcDe } from '@/data/medidas';
import type { Medicao } from '@/data/tipos';
import { medicoesQueContam } from '../medicoes';

type Medida = Pick<Medicao, 'tipo' | 'valor' | 'medido_em'>;

const DIA_MS = 86_400_000;
const DIAS_DO_MES = 30.44;

/**
 * By how much a measurement has changed, to one decimal and never 0, and the time that it took: in days while that is
 * less than a month.
 */
export type Variacao = { d: number } & ({ dias: number; meses?: undefined } | { meses: number });

/** From the first measurement to the last; null when that comes to nothing. */
function variacao(serie: readonly Medida[]): Variacao | null {
  const [primeira] = serie;
  const ultima = serie.at(-1);
  if (!primeira || !ultima) return null;
  const d = Number((ultima.valor - primeira.valor).toFixed(1));
  if (!d) return null;
  const dias = Math.round((Date.parse(ultima.medido_em) - Date.parse(primeira.medido_em)) / DIA_MS);
  return dias < DIAS_DO_MES ? { d, dias } : { d, meses: Math.round(dias / DIAS_DO_MES) };
}

export interface DiaMedido {
  dia: string;
  altura?: number;
  peso?: number;
}

/** The figures of the body tab, from an athlete's measurements as the store lists them. */
export function medidasDoCorpo(medicoes: readonly Medida[]) {
  const alturas = medicoesQueContam(medicoes, 'altura');
  const pesos = medicoesQueContam(medicoes, 'peso');
  const altura = alturas.at(-1)?.valor;
  const peso = pesos.at(-1)?.valor;
  const dias = new Map<string, DiaMedido>();
  for (const { medido_em: dia, tipo, valor } of [...alturas, ...pesos]) {
    dias.set(dia, { ...dias.get(dia), dia, [tipo]: valor });
  }
  return {
    alturas,
    altura: { valor: altura, variacao: variacao(alturas) },
    peso: { valor: peso, variacao: variacao(pesos) },
    imc: imcDe(altura, peso)?.toFixed(1),
    /** Newest first. */
    historico: porData([...dias.values()], 'dia').reverse(),
  };
}
