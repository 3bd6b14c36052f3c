import type { Params } from '@/data/tipos';
import { eObjeto, lerJson } from './linhas';

export const PARAMS_VERSION = 1;

/** The parameters of a plan or session item, from their stored text. */
export function parseParams(texto: string | null | undefined): Params {
  const lidos = lerJson(texto, eObjeto, {});
  return typeof lidos.paramsVersion === 'number' ? (lidos as Params) : { ...lidos, paramsVersion: PARAMS_VERSION };
}

const preenchido = (valor: unknown) => valor != null && valor !== '';

/** One line that tells an item's parameters; `escrever` gives the weight in the person's language. */
export function paramsResumo(
  { reps, weightKg, tempo, nivel, velocidade, estimulos }: Params,
  escrever: (peso: number) => string = String,
): string {
  const partes = [
    preenchido(reps) && `${reps} reps`,
    Number(weightKg) > 0 && `${escrever(Number(weightKg))} kg`,
    preenchido(tempo) && `tempo ${tempo}`,
    preenchido(nivel) && `nível ${nivel}`,
    preenchido(velocidade) && `v${velocidade}`,
    preenchido(estimulos) && `${estimulos} estímulos`,
  ];
  return partes.filter(Boolean).join(' · ');
}
