import { depoisDasSetas, type Medida, parados, setasSoltas } from '../diagrama/conferir.apoio';
import type { Elemento } from '../diagrama/elementos';
import type { ExercicioDeCampo } from './exerciciosDeCampo';
import { type Falha, falhas } from './falha.apoio';
import { EQUIPAMENTO } from './material.apoio';

/**
 * How far an arrow may start from what it moves, and (`fim`) how far from the arrow's end the next step may show that
 * piece: in metres, as the drawings are written.
 */
const ALCANCES = { corrida: 0.8, bola: 0.3, condutor: 1, fim: 1 };

/**
 * Measures a drawing as it was written: the working square is stored smaller. What is taken off at the end allows for
 * the rounding.
 */
const medidaEm = (template: string): Medida => {
  const [x, y] = template === 'quadrado' ? [1 / 0.75, 63 / 40] : [1, 1];
  return (p, q) => Math.hypot((p.x - q.x) * x, (p.y - q.y) * y) - 0.03;
};

const emTexto = ({ id: _, ...e }: Elemento) => JSON.stringify(e);
const igual = (a: readonly Elemento[], b: readonly Elemento[]) =>
  a.map(emTexto).sort().join() === b.map(emTexto).sort().join();
const equipamento = (passo: readonly Elemento[]) => passo.filter(({ t }) => EQUIPAMENTO.includes(t));

const nome = ({ t, lbl }: Elemento) => (lbl ? `${t} ${lbl}` : t);

/** The pieces that the step's arrows move and that the next step doesn't show where they ended. */
function perdidas(passo: readonly Elemento[], seguinte: readonly Elemento[], medir: Medida): Elemento[] {
  const antes = new Set(parados(passo));
  return depoisDasSetas(passo).filter(
    (peca) =>
      !antes.has(peca) && !seguinte.some((e) => e.t === peca.t && e.lbl === peca.lbl && medir(e, peca) <= ALCANCES.fim),
  );
}

/** Each arrow moves something, and each step goes on from the one before. */
export const movimento = (exercicios: readonly ExercicioDeCampo[]): Falha[] =>
  exercicios.flatMap((e) => {
    const medir = medidaEm(e.desenho.template);
    return e.desenho.steps.flatMap((passo, i) => {
      const seguinte = e.desenho.steps[i + 1];
      const aqui = `passo ${i + 1}`;
      const soltas = setasSoltas(passo, ALCANCES, medir);
      return falhas('movimento', e, [
        ...soltas.map(({ t, x, y }) => `${aqui}: a seta ${t} de (${x}, ${y}) não parte do que move`),
        ...(seguinte ? perdidas(passo, seguinte, medir) : []).map(
          (peca) => `${aqui}: no seguinte falta ${nome(peca)} onde a seta acaba, (${peca.x}, ${peca.y})`,
        ),
        !!seguinte && !igual(equipamento(passo), equipamento(seguinte)) && `${aqui}: o material muda no seguinte`,
        !!seguinte && igual(passo, seguinte) && `${aqui}: o seguinte é igual`,
      ]);
    });
  });
