// The few parts of the drawing model that the built-in drawings need as well as the board. Keep them few: the board and
// the drawings load when somebody opens them, but what both import the browser loads at every start of the app.

export const DIAGRAMA_VERSAO = 2;
export const DIAGRAMA_VERSAO_MATERIAL = 4;

export const PECAS_DE_MATERIAL = ['joker', 'dummy', 'pole', 'hoop', 'goal', 'box', 'mat'] as const;
export const isMaterial = (t: string) => PECAS_DE_MATERIAL.some((material) => material === t);

/** Rounds to 0.01, an exact half away from zero. Adding 0 turns -0 into 0. */
export const emCentesimos = (n: number) => Number(n.toFixed(2)) + 0;
