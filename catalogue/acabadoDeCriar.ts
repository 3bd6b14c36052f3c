import { criarAudiencia } from '@/data/criarAudiencia';

let exercicio: string | null = null;
const { ouvir, avisar } = criarAudiencia();

/** The exercise that was just written: the library shows it first, ready to be drawn, until somebody looks for others. */
export const acabadoDeCriar = {
  ouvir,
  qual: () => exercicio,
  definir(id: string | null): void {
    exercicio = id;
    avisar();
  },
};
