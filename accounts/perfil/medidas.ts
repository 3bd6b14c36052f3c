import type { Medicao } from '@/data/tipos';

export type Medida = Medicao['tipo'];

export const UNIDADES = { altura: 'cm', peso: 'kg' } as const satisfies Record<Medida, string>;
