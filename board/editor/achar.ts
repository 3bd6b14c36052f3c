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

/** A line tool draws where others would turn the line before: the next pass often begins where the last one ended. */
export const temPunho = ({ t }: Elemento, ferramenta: FerramentaId) => isLine(t) && !isLine(ferramenta);

function punhoEm(onde: Apontado, e: Elemento): Agarrado | undefined {
  const [, estava] = linhaAVista(e, onde.passo, onde);
  const distancia = Math.hypot(onde.ponto.x - estava.x, onde.ponto.y - estava.y);
  return distancia < alcanceDoDedo(onde).largo ? { e, estava, soOFim: true } : undefined;
}

export function achar(onde: Apontado, ferramenta: FerramentaId, selecao: number | null): Achado {
  const { passo, f } = onde;
  const perto = maisPerto(onde);
  const pecas = passo.filter(({ t }) => !isLine(t));
  if (isLine(ferramenta)) return { toque: perto, premir: perto, origem: maisPerto(onde, pecas) };

  const selecionado = findAt(passo, selecao);
  const punho = selecionado && temPunho(selecionado, ferramenta) ? punhoEm(onde, selecionado) : undefined;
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
