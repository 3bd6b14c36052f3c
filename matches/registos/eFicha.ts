import type { DadosDaFicha } from '@/data/api';

/** A reply may lack what its type promises: an empty 2xx reads as an empty record. */
export function eFicha(valor: unknown): valor is DadosDaFicha {
  const { jogo, convocatoria, eventos } = (valor ?? {}) as Partial<DadosDaFicha>;
  return !!jogo && Array.isArray(convocatoria) && Array.isArray(eventos);
}
