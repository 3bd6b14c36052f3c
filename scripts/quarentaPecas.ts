import { novoDiagrama, serializar } from '../catalogue/diagrama/diagrama';
import type { Servico } from '../e2e/servico.apoio';

/** Eight rows of five on the working square, where figures are large enough to show; one is in the very middle. */
const FIGURAS = Array.from({ length: 40 }, (_, i) => ({
  id: i + 1,
  t: ['gk', 'mate', 'att', 'coach'][i % 4] ?? 'gk',
  x: ((i % 5) - 2) * 2,
  y: [0, 1.5, 3, 4.5, 6, 8, 10, 12][Math.floor(i / 5)] ?? 0,
  z: 0,
}));

/** Gives Ana the drawing `quarenta`, the fullest that a board has to move: forty realistic figures. */
export async function guardarQuarenta(servico: Servico): Promise<void> {
  const diagrama = serializar(novoDiagrama({ steps: [FIGURAS], template: 'quadrado', style: 'real' }));
  await (await servico.como('ana')).pedir('PUT', '/diagramas/quarenta', { diagrama });
}
