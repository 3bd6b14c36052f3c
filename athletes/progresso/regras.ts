import type { MinhaAvaliacao } from '@/data/api';
import { porData } from '@/data/dias';
import { encontrarDrill } from '@/drills';
import { dataLocal } from '@/ui/datas';
import { type LinhaDeEstatistica, niveisDoDrill, velocidadesDoDrill } from '../estatisticas';

/** The colour of all that speaks of a growth spurt. */
export const COR_DO_ESTIRAO = '#2BC4B0';
export const COR_DO_RECORDE = '#46BE71';

// A result from the server may name a drill that this version doesn't know.
export const drillLabel = (drill: string): string => encontrarDrill(drill)?.label ?? drill;
export const drillAsc = (drill: string): boolean => encontrarDrill(drill)?.order === 'ASC';
export const fmtPontos = (drill: string, pontos: number): string =>
  encontrarDrill(drill)?.scoreText(pontos) ?? String(pontos);

/** The phone's calendar day as 07/03/25. What is no date stays as it is. */
export function dataCurta(valor: string): string {
  const local = dataLocal(valor);
  const [ano = '', mes, dia] = local.split('-');
  return dia ? `${dia}/${mes}/${ano.slice(2)}` : local;
}

export interface Marca {
  drill: string;
  n: number;
  melhor: number;
}

/** Each drill's best over all its levels, out of results that come newest first. The most practised drill leads. */
export function melhoresMarcas(resultados: readonly Pick<LinhaDeEstatistica, 'drill' | 'pontos'>[]): Marca[] {
  const marcas = new Map<string, Marca>();
  for (const { drill, pontos } of resultados) {
    if (encontrarDrill(drill)?.semToque(pontos)) continue;
    const { n, melhor } = marcas.get(drill) ?? { n: 0, melhor: pontos };
    marcas.set(drill, { drill, n: n + 1, melhor: (drillAsc(drill) ? Math.min : Math.max)(melhor, pontos) });
  }
  return [...marcas.values()].sort((a, b) => b.n - a.n);
}

/** The date of the newest assessment, and the newest remark that says something. */
export function doTreinador(avaliacoes: readonly Pick<MinhaAvaliacao, 'recorded_at' | 'context'>[]) {
  const recentes = porData(avaliacoes, 'recorded_at').reverse();
  return { data: recentes[0]?.recorded_at ?? '', nota: recentes.find(({ context }) => context?.trim())?.context };
}

/** The level and the speed that somebody has chosen by hand. */
export interface Escolhido {
  levelId?: string;
  speed?: number;
}

/** The option with the most results; the first among equals. */
const maisUsado = <T extends { n: number }>(opcoes: readonly T[]) =>
  opcoes.reduce<T | undefined>((mais, opcao) => (mais && mais.n >= opcao.n ? mais : opcao), undefined);

/**
 * The level and speed within which a drill's results are compared: the chosen ones while they have results, else those
 * with most. A level played at a single speed offers none.
 */
export function filtroDe(resultados: readonly LinhaDeEstatistica[], drill: string, escolhido: Escolhido) {
  const niveis = niveisDoDrill(resultados, drill);
  const nivel = niveis.find(({ id }) => id === escolhido.levelId) ?? maisUsado(niveis);
  const usadas = nivel ? velocidadesDoDrill(resultados, drill, nivel.id) : [];
  const velocidades = usadas.length > 1 ? usadas : [];
  const velocidade = velocidades.find(({ speed }) => speed === escolhido.speed) ?? maisUsado(velocidades);
  return { niveis, nivel, velocidades, speed: velocidade?.speed };
}

export type Filtro = ReturnType<typeof filtroDe>;
