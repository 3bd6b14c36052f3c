import type { Medidas } from './observacoes';

export type Valores = Record<string, number | null | [valor: number | null, std: number | null, classe?: string]>;

/** The metrics of an analysis, written short. */
export const medidas = (vista: Medidas['vista'], valores: Valores): Medidas => ({
  vista,
  metricas: Object.fromEntries(
    Object.entries(valores).map(([nome, dado]) => {
      const [valor, std, classe = null] = Array.isArray(dado) ? dado : [dado, null];
      return [nome, { valor, std, classe }];
    }),
  ),
});
