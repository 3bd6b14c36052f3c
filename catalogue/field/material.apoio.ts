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

/** What may be drawn in place of the listed equipment: a zone for the cones that mark it, either size of goal. */
const NO_LUGAR_DE: Readonly<Record<string, readonly string[]>> = {
  cone: ['zone'],
  minigoal: ['goal'],
  goal: ['minigoal'],
};

/** What the list asks for besides the goal that the pitch itself brings. Alternatives and purposes stand in brackets. */
function pedido({ material, desenho }: ExercicioDeCampo): string {
  const lista = simples(material).replace(/ \([^)]*\)/g, '');
  return desenho.template === 'quadrado' ? lista : lista.replace(/\bbaliza\b/, '');
}

/** Everything drawn is listed, everything listed is drawn, and so is a goalkeeper who is needed. */
export const material = (exercicios: readonly ExercicioDeCampo[]): Falha[] =>
  exercicios.flatMap((e) => {
    const desenhados = new Set(e.desenho.steps.flat().map(({ t }) => t));
    const desenhado = (tipo: string) => [tipo, ...(NO_LUGAR_DE[tipo] ?? [])].some((t) => desenhados.has(t));
    const tipos = Object.entries(NOMES);
    const porListar = tipos.filter(([tipo, nomes]) => desenhados.has(tipo) && !nomes.test(simples(e.material)));
    const porDesenhar = tipos.filter(([tipo, nomes]) => !desenhado(tipo) && nomes.test(pedido(e)));
    return falhas('material', e, [
      ...porListar.map(([tipo]) => `está desenhado e não está no material: ${tipo}`),
      ...porDesenhar.map(([tipo]) => `está no material e não está desenhado: ${tipo}`),
      /\bGR\b/.test(e.material) && !desenhados.has('gk') && 'o material pede GR e não há nenhum no desenho',
    ]);
  });
