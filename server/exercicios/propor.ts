import type { Autor } from '../http/rota';
import { inserir } from '../nucleo/inserir';

/** Puts an exercise that isn't on its author's phone among those that wait for an administrator. */
export const propor = ({ db, conta, agora }: Autor, exercicio: object): Promise<number> =>
  inserir(db, 'propostas', { de: conta.id, dados: JSON.stringify(exercicio), estado: 'pending', em: agora });
