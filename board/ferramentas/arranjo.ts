import { entre } from '../geometria/medidas';
import { FAMILIAS, type Familia, FERRAMENTA_POR_ID, type FerramentaId } from './ferramentas';

type Doca = readonly FerramentaId[];

export const DOCA_ORDEM: Doca = ['select', 'pan', 'erase', 'gk', 'ball', 'att', 'mate', 'move', 'shot', 'arc'];
export const DOCA_CAMPO: Doca = ['select', 'pan', 'erase', 'ball', 'mate', 'att', 'cone', 'move', 'pass', 'drib'];

interface Arranjo {
  doca: Doca;
  /** The dock that the app shows: two fingers pan, so it needs no tool for that. */
  docaApp: Doca;
  familias: readonly Familia[];
  nome(id: string): string;
  inicial: FerramentaId;
}

/** The tools as a field edition (`campo`) or the goalkeepers' edition lays them out. */
export function arranjoDaPrancheta(campo: boolean): Arranjo {
  const doca = campo ? DOCA_CAMPO : DOCA_ORDEM;
  return {
    doca,
    docaApp: doca.filter((id) => id !== 'pan'),
    familias: campo ? ['equipa', 'adversario', ...FAMILIAS] : FAMILIAS,
    nome: (id) => (campo && id === 'att' ? 'Adversário' : (FERRAMENTA_POR_ID.get(id)?.nome ?? id)),
    inicial: campo ? 'mate' : 'gk',
  };
}

/** How many of `n` buttons, each `slot` long, fit beside the rest of the dock (`crome`). */
export function cabemNaDoca({ espaco, slot, crome }: { espaco: number; slot: number; crome: number }, n: number) {
  return slot > 0 ? entre(Math.floor((espaco - crome) / slot), 0, n) : 0;
}

/** The first `n` tools. One chosen from the drawer takes the last slot, so that the dock always shows what is in hand. */
export function docaVisivel(doca: Doca, n: number, escolhida: string): { mostrar: Doca; substituiu: boolean } {
  const mostrar = doca.slice(0, n);
  const id = FERRAMENTA_POR_ID.get(escolhida)?.id;
  if (!id || mostrar.length === 0 || mostrar.includes(id)) return { mostrar, substituiu: false };
  return { mostrar: [...mostrar.slice(0, -1), id], substituiu: true };
}
