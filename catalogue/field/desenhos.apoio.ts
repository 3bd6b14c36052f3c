import type { Elemento } from '../diagrama/elementos';
import { eSeta } from '../diagrama/movimento';
import { PARECIDOS } from './excecoes.apoio';
import type { ExercicioDeCampo } from './exerciciosDeCampo';
import { type Falha, simples } from './falha.apoio';
import type { Par } from './textos.apoio';

/** How far two counterparts may lie apart, as a part of the drawing's side. */
const FOLGA = 0.1;
const QUASE_TUDO = 0.9;
const ACESSORIOS = ['cone', 'coach'];
const NA_CAIXA = ['gk', 'att', 'mate', 'joker', 'ball'];

/** An element's one or two points, one coordinate after the other. */
type Pontos = readonly number[];

/** A drawing's elements by kind, centred and scaled, so that two of them can be laid on each other. */
interface Figura {
  total: number;
  porTipo: ReadonlyMap<string, readonly Pontos[]>;
}

const pontosDe = ({ x, y, x2, y2 }: Elemento): Pontos =>
  x2 === undefined || y2 === undefined ? [x, y] : [x, y, x2, y2];

const semRepetidos = (elementos: readonly Elemento[]) => [
  ...new Map(elementos.map((e) => [[e.t, ...pontosDe(e)].join(), e])).values(),
];

/** Scaled by the longer side, or stretched to a square, in which a squeezed copy shows. */
function figuraDe({ desenho }: ExercicioDeCampo, esticada: boolean): Figura {
  const elementos = semRepetidos(desenho.steps.flat().filter(({ t }) => t !== 'text'));
  const daCaixa = elementos.filter((e) => eSeta(e) || NA_CAIXA.includes(e.t)).map(pontosDe);
  const eixo = (k: number) => daCaixa.flatMap((pontos) => pontos.filter((_, i) => i % 2 === k));
  const pontas = [eixo(0), eixo(1)].map((valores) => [Math.min(...valores), Math.max(...valores)] as const);
  const maior = Math.max(...pontas.map(([min, max]) => max - min));
  const centro = pontas.map(([min, max]) => (min + max) / 2);
  const lado = pontas.map(([min, max]) => (esticada ? max - min : maior) || 1);
  const porTipo = new Map<string, Pontos[]>();
  for (const e of elementos) {
    const pontos = pontosDe(e).map((valor, i) => (valor - (centro[i % 2] ?? 0)) / (lado[i % 2] ?? 1));
    porTipo.set(e.t, [...(porTipo.get(e.t) ?? []), pontos]);
  }
  return { total: elementos.length, porTipo };
}

/** The eight ways to lay a drawing on another: as it is or turned by quarters, and each of these mirrored. */
const POSICOES = [1, -1].flatMap((espelho) =>
  [
    [1, 0],
    [0, 1],
    [-1, 0],
    [0, -1],
  ].map(([cos = 0, sen = 0]) => (pontos: Pontos): Pontos => {
    const virados: number[] = [];
    for (let i = 0; i < pontos.length; i += 2) {
      const [x, y] = [(pontos[i] ?? 0) * espelho, pontos[i + 1] ?? 0];
      virados.push(x * cos - y * sen, x * sen + y * cos);
    }
    return virados;
  }),
);

const perto = (a: Pontos, b: Pontos) =>
  a.length === b.length &&
  a.every((_, i) => i % 2 === 1 || Math.hypot((a[i] ?? 0) - (b[i] ?? 0), (a[i + 1] ?? 0) - (b[i + 1] ?? 0)) <= FOLGA);

/** How many of `as` find a counterpart of their own among `bs`. */
function casados(as: readonly Pontos[], bs: readonly Pontos[]): number {
  const vizinhos = as.map((a) => bs.flatMap((b, j) => (perto(a, b) ? [j] : [])));
  const dono = new Map<number, number>();
  const casar = (i: number, tentados: Set<number>): boolean =>
    (vizinhos[i] ?? []).some((j) => {
      if (tentados.has(j)) return false;
      tentados.add(j);
      const outro = dono.get(j);
      if (outro !== undefined && !casar(outro, tentados)) return false;
      dono.set(j, i);
      return true;
    });
  return as.filter((_, i) => casar(i, new Set())).length;
}

interface Comparacao {
  parte: number;
  iguais: boolean;
}

/** How much two drawings have in common. `contar` counts the counterparts among the elements of one kind. */
function comparar(a: Figura, b: Figura, contar: (as: readonly Pontos[], bs: readonly Pontos[]) => number): Comparacao {
  let comuns = 0;
  let soAcessorios = true;
  for (const tipo of new Set([...a.porTipo.keys(), ...b.porTipo.keys()])) {
    const [as, bs] = [a.porTipo.get(tipo) ?? [], b.porTipo.get(tipo) ?? []];
    const destes = contar(as, bs);
    comuns += destes;
    if (destes < Math.max(as.length, bs.length) && !ACESSORIOS.includes(tipo)) soAcessorios = false;
  }
  const maior = Math.max(a.total, b.total);
  return { parte: comuns / maior, iguais: comuns >= QUASE_TUDO * maior || (soAcessorios && comuns >= maior - 1) };
}

const emCadaPosicao = (a: Figura, b: Figura): Comparacao[] =>
  POSICOES.map((virar) => comparar(a, b, (as, bs) => (as.length && bs.length ? casados(as, bs.map(virar)) : 0)));

/** The pairs of drawings that have at least `minimo` in common, or pass for the same, the likest first. */
export function paresDeDesenhos(exercicios: readonly ExercicioDeCampo[], minimo = 1): (Par & Comparacao)[] {
  const figuras = exercicios.map((e) => ({ id: e.id, normal: figuraDe(e, false), esticada: figuraDe(e, true) }));
  return figuras
    .flatMap((a, i) =>
      figuras.slice(i + 1).flatMap((b) => {
        // Most pairs already differ in how many elements of each kind they have, which is quicker to compare.
        const possivel = comparar(a.normal, b.normal, (as, bs) => Math.min(as.length, bs.length));
        if (possivel.parte < minimo && !possivel.iguais) return [];
        const comparacoes = [...emCadaPosicao(a.normal, b.normal), ...emCadaPosicao(a.esticada, b.esticada)];
        const parte = Math.max(...comparacoes.map((c) => c.parte));
        const iguais = comparacoes.some((c) => c.iguais);
        return parte >= minimo || iguais ? [{ ids: [a.id, b.id] as const, parte, iguais }] : [];
      }),
    )
    .sort((a, b) => b.parte - a.parte);
}

const notasDe = ({ desenho }: ExercicioDeCampo) =>
  desenho.steps.flat().flatMap(({ t, lbl }) => (t === 'text' && lbl ? [simples(lbl)] : []));

/** Whether two drawings may look alike. */
export const podemParecer = (ids: readonly string[]) =>
  PARECIDOS.some((grupo) => ids.every((id) => grupo.includes(id)));

/** No drawing passes for another one. Where a posture is the exercise the notes must tell them apart. */
export function desenhos(exercicios: readonly ExercicioDeCampo[]): Falha[] {
  const porId = new Map(exercicios.map((e) => [e.id, e]));
  return paresDeDesenhos(exercicios).flatMap(({ ids, parte }): Falha[] => {
    const falha = (oQue: string): Falha[] => [{ regra: 'desenhos', ids, oQue }];
    if (!podemParecer(ids)) return falha(`os desenhos têm ${Math.round(parte * 100)} % em comum`);
    const [umas, outras] = ids.map((id) => porId.get(id)).map((e) => (e ? notasDe(e) : []));
    const comum = umas?.find((nota) => outras?.includes(nota));
    return comum ? falha(`desenhos parecidos com a mesma nota: ${comum}`) : [];
  });
}
