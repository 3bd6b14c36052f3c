import { type Elemento, findAt, isLine, pointOf } from '@/catalogue/diagrama';
import { type FerramentaId, pecaDaFerramenta } from '../ferramentas/ferramentas';
import type { XY } from '../geometria/medidas';
import { alcanceDoDedo, lugarDe } from '../geometria/noEcra';
import { linhaAVista } from '../pecas/linhaAVista';
import { type Apontado, desenhadoMaisPerto, maisPerto, sobODedo } from './maisPerto';

/** What a drag moves, as it was then, and the scene point at which it was drawn. */
export interface Agarrado {
  e: Elemento;
  estava: XY;
  /** Only the end of a line, by its handle. */
  soOFim?: boolean;
}

/** What lies under a finger. A tap, a hold and a drag may each mean something else. */
export interface Achado {
  toque?: Elemento;
  premir?: Elemento;
  arrasto?: Agarrado;
  /** The piece at which a line begins that is drawn from here. */
  origem?: Elemento;
}

/**
 * Whether a line shows the handle that turns it. A line tool draws there instead: the next pass often begins where the
 * last one ended.
 */
export const temPunho = ({ t }: Elemento, ferramenta: FerramentaId) => isLine(t) && !isLine(ferramenta);

/** By how much a piece has to be nearer than a handle to be taken: at the very end of a line both are equally near. */
const EMPATE = 0.01;

/** A pass ends at its receiver: a finger on him means him, and the arrow's head only where that is nearer. */
function punhoEm(onde: Apontado, e: Elemento, pecas: readonly Elemento[]): Agarrado | undefined {
  const ate = ({ x, y }: XY) => Math.hypot(onde.ponto.x - x, onde.ponto.y - y);
  const [, estava] = linhaAVista(e, onde.passo, onde);
  const distancia = ate(estava);
  if (distancia >= alcanceDoDedo(onde).largo) return undefined;
  const haMaisPerto = pecas.some((peca) => ate(lugarDe(peca, onde.passo, onde)) < distancia - EMPATE);
  return haMaisPerto ? undefined : { e, estava, soOFim: true };
}

export function achar(onde: Apontado, ferramenta: FerramentaId, selecao: number | null): Achado {
  const { passo, f } = onde;
  const perto = maisPerto(onde);
  const pecas = passo.filter(({ t }) => !isLine(t));
  if (isLine(ferramenta)) return { toque: perto, premir: perto, origem: maisPerto(onde, pecas) };

  const selecionado = findAt(passo, selecao);
  const punho = selecionado && temPunho(selecionado, ferramenta) ? punhoEm(onde, selecionado, pecas) : undefined;
  const arrastoDe = (e: Elemento | undefined): Agarrado | undefined =>
    punho ?? (e && { e, estava: isLine(e.t) ? f.w2s(pointOf(e)) : lugarDe(e, passo, onde) });

  if (pecaDaFerramenta(ferramenta)) {
    const peca = perto ?? desenhadoMaisPerto(onde, pecas);
    return { toque: perto, premir: peca, arrasto: arrastoDe(peca) };
  }
  if (ferramenta !== 'erase') {
    const e = perto ?? desenhadoMaisPerto(onde);
    return { toque: e, premir: e, arrasto: arrastoDe(e) };
  }
  const e = perto ? sobODedo(perto, onde) : desenhadoMaisPerto(onde);
  return { toque: e, arrasto: arrastoDe(e) };
}
