import { addDays } from '@/data/dias';
import type { Resultado } from '@/data/tipos';
import { type Drill, type DrillId, encontrarDrill, type Nivel, SPEED_LEVELS } from '@/drills';
import { t } from '@/shell/traducao';
import { dataLocal } from '@/ui/datas';

/**
 * Figures out of one athlete's stored results. They come newest first, and where counts are equal the drill or level
 * met first in that order goes first.
 */
export type LinhaDeEstatistica = Pick<Resultado, 'drill' | 'levelId' | 'speed' | 'pontos' | 'createdAt'>;
type Linhas = readonly LinhaDeEstatistica[];

export type PeriodoId = 'semana' | '15d' | 'mes' | '3m' | '6m' | 'ano' | 'tudo';

const periodo = (id: PeriodoId, dias: number | null) => ({
  id,
  dias,
  get label() {
    return t(`dados.periodo_${id}`);
  },
});

/** Periods of the evolution chart; `dias` is null for all results. */
export const PERIODOS = [
  periodo('semana', 7),
  periodo('15d', 15),
  periodo('mes', 30),
  periodo('3m', 90),
  periodo('6m', 180),
  periodo('ano', 365),
  periodo('tudo', null),
] as const;

/** Groups in the order in which their keys are first met. */
function agrupar<K>(linhas: Linhas, chave: (linha: LinhaDeEstatistica) => K): Map<K, LinhaDeEstatistica[]> {
  const grupos = new Map<K, LinhaDeEstatistica[]>();
  for (const linha of linhas) {
    const grupo = grupos.get(chave(linha));
    if (grupo) grupo.push(linha);
    else grupos.set(chave(linha), [linha]);
  }
  return grupos;
}

const porTempo = (linhas: Linhas) =>
  [...linhas].sort((a, b) => (a.createdAt < b.createdAt ? -1 : a.createdAt > b.createdAt ? 1 : 0));

/** Without the runs in which nobody touched a target. */
const comToque = (linhas: Linhas, drill: Drill) => linhas.filter(({ pontos }) => !drill.semToque(pontos));

const melhorQue = (asc: boolean) => (a: number, b: number) => (asc ? a < b : a > b);
const melhorDe = (valores: readonly number[], asc: boolean) => (asc ? Math.min(...valores) : Math.max(...valores));

function nivelModal(linhas: Linhas): string {
  let modal = '';
  let mais = 0;
  for (const [nivel, doNivel] of agrupar(linhas, (l) => l.levelId)) {
    if (doNivel.length <= mais) continue;
    modal = nivel;
    mais = doNivel.length;
  }
  return modal;
}

/** Which of the scores, in time order, beat all before them. The first beats nothing. */
function recordes(pontos: readonly number[], asc: boolean): boolean[] {
  const melhor = melhorQue(asc);
  let topo: number | undefined;
  return pontos.map((valor) => {
    const bate = topo !== undefined && melhor(valor, topo);
    if (topo === undefined || bate) topo = valor;
    return bate;
  });
}

export interface ResumoDoDrill {
  drill: DrillId;
  levelId: string;
  n: number;
  melhor: number;
  /** The scores in time order. */
  serie: number[];
  /** When each of them was made. */
  datas: string[];
  tendencia: 'melhorou' | 'piorou' | 'estavel';
}

function tendencia(serie: readonly number[], asc: boolean): ResumoDoDrill['tendencia'] {
  const [primeira = 0] = serie;
  const ultima = serie.at(-1) ?? 0;
  if (ultima === primeira) return 'estavel';
  return melhorQue(asc)(ultima, primeira) ? 'melhorou' : 'piorou';
}

/** One summary per drill, of the level with most results; the drill with the longest series first. */
export function resumoPorDrill(linhas: Linhas): ResumoDoDrill[] {
  const resumos = [...agrupar(linhas, (l) => l.drill)].flatMap(([id, todas]) => {
    const drill = encontrarDrill(id);
    const doDrill = drill ? comToque(todas, drill) : [];
    if (!drill || !doDrill.length) return [];
    const asc = drill.order === 'ASC';
    const levelId = nivelModal(doDrill);
    const doNivel = porTempo(doDrill.filter((l) => l.levelId === levelId));
    const serie = doNivel.map((l) => l.pontos);
    return {
      drill: drill.id,
      levelId,
      n: serie.length,
      melhor: melhorDe(serie, asc),
      serie,
      datas: doNivel.map((l) => l.createdAt),
      tendencia: tendencia(serie, asc),
    };
  });
  return resumos.sort((a, b) => b.n - a.n);
}

/** Personal records over every drill and level. Speeds of a level compete with each other. */
export function contarRecordes(linhas: Linhas): number {
  let total = 0;
  for (const [id, doDrill] of agrupar(linhas, (l) => l.drill)) {
    const drill = encontrarDrill(id);
    if (!drill) continue;
    for (const doNivel of agrupar(comToque(doDrill, drill), (l) => l.levelId).values()) {
      const pontos = porTempo(doNivel).map((l) => l.pontos);
      total += recordes(pontos, drill.order === 'ASC').filter(Boolean).length;
    }
  }
  return total;
}

/** The days in a row with a result, back from the latest day that has one. */
export function streakDias(linhas: Linhas): number {
  const dias = new Set(linhas.map((l) => dataLocal(l.createdAt)));
  let dia = [...dias].sort().at(-1);
  let seguidos = 0;
  while (dia && dias.has(dia)) {
    seguidos += 1;
    dia = addDays(dia, -1);
  }
  return seguidos;
}

export interface PontoDaEvolucao {
  /** Nobody touched a target in this run: its score is no time, and stands in no curve. */
  semToque?: true;
  valor: number;
  data: string;
  recorde: boolean;
}

export interface EvolucaoDoDrill {
  levelId: string;
  pontos: PontoDaEvolucao[];
  melhor: number;
  media: number;
  ultima: number;
  asc: boolean;
}

interface OpcoesDaEvolucao {
  agora?: Date;
  /** By default the level with most results. */
  levelId?: string;
  /** Keeps one speed only. */
  speed?: number;
}

const DIA_MS = 86_400_000;

/** The scores of one drill over a period. Records are marked against the whole history, not only the period. */
export function evolucaoDoDrill(
  linhas: Linhas,
  drillId: string,
  periodoId: string,
  { agora = new Date(), levelId, speed }: OpcoesDaEvolucao = {},
): EvolucaoDoDrill | null {
  const doDrill = linhas.filter((l) => l.drill === drillId);
  const drill = encontrarDrill(drillId);
  if (!drill || doDrill.length === 0) return null;

  const asc = drill.order === 'ASC';
  const nivel = levelId ?? nivelModal(doDrill);
  const historia = porTempo(doDrill.filter((l) => l.levelId === nivel && (speed === undefined || l.speed === speed)));
  const tempos = comToque(historia, drill);
  const marcas = recordes(
    tempos.map((l) => l.pontos),
    asc,
  );
  const batidos = new Set(tempos.filter((_, i) => marcas[i]));
  const dias = PERIODOS.find((p) => p.id === periodoId)?.dias ?? null;
  const pontos = historia
    .map(
      (l): PontoDaEvolucao => ({
        valor: l.pontos,
        data: l.createdAt,
        recorde: batidos.has(l),
        ...(drill.semToque(l.pontos) && { semToque: true }),
      }),
    )
    .filter((p) => dias === null || Date.parse(p.data) >= agora.getTime() - dias * DIA_MS);

  const contam = pontos.filter((p) => !p.semToque);
  const valores = (contam.length ? contam : pontos).map((p) => p.valor);
  if (valores.length === 0) return { levelId: nivel, pontos, melhor: 0, media: 0, ultima: 0, asc };
  return {
    levelId: nivel,
    pontos,
    melhor: melhorDe(valores, asc),
    media: drill.media(valores),
    ultima: valores.at(-1) ?? 0,
    asc,
  };
}

/** The levels of a drill that have results, in the drill's own order; levels that it doesn't know go last. */
export function niveisDoDrill(linhas: Linhas, drillId: string): (Nivel & { n: number })[] {
  const niveis = encontrarDrill(drillId)?.levels ?? [];
  const lugar = (id: string) => {
    const i = niveis.findIndex((nivel) => nivel.id === id);
    return i < 0 ? niveis.length : i;
  };
  const doDrill = linhas.filter((l) => l.drill === drillId);
  return [...agrupar(doDrill, (l) => l.levelId)]
    .map(([id, grupo]) => ({ id, label: niveis[lugar(id)]?.label ?? `Nível ${id}`, n: grupo.length }))
    .sort((a, b) => lugar(a.id) - lugar(b.id));
}

/** The speeds used at a level, slowest first. */
export function velocidadesDoDrill(
  linhas: Linhas,
  drillId: string,
  levelId: string,
): { speed: number; label: string; n: number }[] {
  const doNivel = linhas.filter((l) => l.drill === drillId && l.levelId === levelId);
  return [...agrupar(doNivel, (l) => l.speed)]
    .map(([speed, grupo]) => ({ speed, label: SPEED_LEVELS[speed]?.label ?? `Vel ${speed}`, n: grupo.length }))
    .sort((a, b) => a.speed - b.speed);
}
