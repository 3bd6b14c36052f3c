// What the built-in drawings need of the model. It is all that they share with the board: both load late, and what two such
// pieces share is in the script that the start loads.

export const DIAGRAMA_VERSAO = 2;
export const DIAGRAMA_VERSAO_MATERIAL = 4;

export const PECAS_DE_MATERIAL = ['joker', 'dummy', 'pole', 'hoop', 'goal', 'box', 'mat'] as const;
export const isMaterial = (t: string) => PECAS_DE_MATERIAL.some((material) => material === t);

/** To 0.01 like fixed-point formatting of the stored value: an exact half goes away from zero. */
export const emCentesimos = (n: number) => Number(n.toFixed(2)) + 0;
