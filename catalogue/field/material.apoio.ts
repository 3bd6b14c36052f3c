import type { ExercicioDeCampo } from './exerciciosDeCampo';
import { type Falha, falhas, simples } from './falha.apoio';

/** What each kind of drawn equipment may be called in the material. */
const NOMES: Readonly<Record<string, RegExp>> = {
  ball: /\bbol(a|inha)s?\b/,
  cone: /\b(cones?|marcas?|marcador(es)?|sinalizador(es)?|pinos?)\b/,
  minigoal: /\b(mini-?)?balizas?\b/,
  goal: /\bbalizas?\b/,
  hurdle: /\bbarreiras?\b/,
  ladder: /\bescadas?\b/,
  dummy: /\b(manequi[mn]s?|bonecos?)\b/,
  pole: /\b(estacas?|varas?|postes?)\b/,
  hoop: /\barcos?\b/,
  box: /\b(caix(a|ote)s?|bancos?|degraus?|plintos?)\b/,
  mat: /\b(colch(ao|oes|onete|onetes)|tapetes?)\b/,
};

export const EQUIPAMENTO = Object.keys(NOMES).filter((tipo) => tipo !== 'ball');

/** Everything drawn is listed, and a goalkeeper who is needed is drawn. */
export const material = (exercicios: readonly ExercicioDeCampo[]): Falha[] =>
  exercicios.flatMap((e) => {
    const desenhados = new Set(e.desenho.steps.flat().map(({ t }) => t));
    const emFalta = Object.keys(NOMES).filter((t) => desenhados.has(t) && !NOMES[t]?.test(simples(e.material)));
    return falhas('material', e, [
      ...emFalta.map((tipo) => `está desenhado e não está no material: ${tipo}`),
      /\bGR\b/.test(e.material) && !desenhados.has('gk') && 'o material pede GR e não há nenhum no desenho',
    ]);
  });
