/*
 * Works out the timetable and the budgets of a team's session, changes its phases and suggestions,
 * and shapes it for saving. Items point to their phase by its position in the list, so removing a
 * phase has to renumber them. The changing functions return a new session and leave the given one
 * as it was. Start times and single suggestions are found by the item object itself, so they must
 * be asked for with an item of that same session.
 */
import type { Done } from '@/data/tipos';
import { minutosPlaneados, paraMin } from './minutos';
import type { Registo } from './presencas';

export const CARGAS = [
  { id: 'baixa', label: 'Baixa' },
  { id: 'media', label: 'Média' },
  { id: 'alta', label: 'Alta' },
] as const;

export interface FaseDaSessao {
  nome: string;
  /** The phase's budget; none when 0 or missing. */
  minutos?: number | null;
}

export interface ItemDaSessao {
  id?: string | number;
  exerciseId?: string;
  exerciseNome?: string;
  exerciseCategoria?: string | null;
  /** An index into the session's phases; null is the first. */
  fase?: number | null;
  /** Null until it is declared. */
  durationSec?: number | null;
  realSec?: number | null;
  sets?: number | null;
  restSec?: number | null;
  notes?: string | null;
  params?: Record<string, unknown> | null;
  /**
   * Goes to the server as it is, without a default.
   */
  done?: Done;
  notasExec?: string | null;
  aval?: unknown;
  /** Brought by a template and not yet accepted. */
  sugerido?: boolean;
}

/** A session planned on the server for a team. */
export interface SessaoDaEquipa extends Registo {
  planId?: string | null;
  nome?: string | null;
  date: string;
  hora?: string | null;
  duracaoMin?: number | null;
  fases: FaseDaSessao[];
  objetivo?: string | null;
  competencias: unknown[];
  carga?: string | null;
  local?: string | null;
  notas?: string | null;
  itens: ItemDaSessao[];
}

type ComItens<I extends ItemDaSessao = ItemDaSessao> = { itens: readonly I[] };
type ComFases<I extends ItemDaSessao = ItemDaSessao> = ComItens<I> & { fases: readonly FaseDaSessao[] };

/**
 * An item without a phase counts in phase 0, even when the session has no phases.
 */
export const itensDaFase = <I extends ItemDaSessao>({ itens }: ComItens<I>, fase: number): I[] =>
  itens.filter((item) => (item.fase ?? 0) === fase);

/** The minute at which each item starts, phase after phase. An item of a phase that doesn't exist has none. */
export function inicios<I extends ItemDaSessao>(sessao: ComFases<I>): Map<I, number> {
  // Keyed by the object, as an item may have no id. A copy of an item isn't found in it.
  const minutos = new Map<I, number>();
  let passados = 0;
  // At least one round, so that a session without phases still times its items in phase 0.
  for (let fase = 0; fase < Math.max(1, sessao.fases.length); fase++) {
    for (const item of itensDaFase(sessao, fase)) {
      minutos.set(item, passados);
      passados += paraMin(item.durationSec);
    }
  }
  return minutos;
}

/** Removes a phase. Its items stay in the session: they go to the first phase. */
export function removerFase<S extends ComFases>(sessao: S, removida: number): S {
  const fases = sessao.fases.filter((_, fase) => fase !== removida);
  // With no phase left there is no index to point to, and null stands for the first.
  const primeira = fases.length > 0 ? 0 : null;
  const itens = sessao.itens.map((item) => {
    // Items of earlier phases keep their index. Those with null keep it too and, when phase 0
    // goes, belong to the phase that becomes the first.
    if (item.fase == null || item.fase < removida) return item;
    // When phase 1 is removed, 1 becomes 0 and 2 becomes 1. Without the shift, later items would
    // slip into the next phase or into none.
    return { ...item, fase: item.fase === removida ? primeira : item.fase - 1 };
  });
  return { ...sessao, fases, itens };
}

interface Orcamento {
  usado: number;
  total: number;
  /** Negative when over. */
  resta: number;
  /**
   * How many items have no duration yet, not minutes.
   */
  porDeclarar: number;
  excede: boolean;
  /**
   * The share of the total in use, capped at 1; 0 when there is no total.
   */
  fracao: number;
}

/**
 * A duration of 0 is declared; only null and a missing one count.
 */
export const porDeclarar = ({ itens }: ComItens): number => itens.filter((item) => item.durationSec == null).length;

export function orcamento(sessao: ComItens & Pick<SessaoDaEquipa, 'duracaoMin'>): Orcamento {
  const usado = minutosPlaneados(sessao.itens);
  // A total of 0 means no limit. With 17 minutes used, `resta` is then -17 but `excede` stays
  // false, so the sign of `resta` alone doesn't tell that a budget is exceeded.
  const total = sessao.duracaoMin ?? 0;
  return {
    usado,
    total,
    resta: total - usado,
    porDeclarar: porDeclarar(sessao),
    excede: total > 0 && usado > total,
    fracao: total > 0 ? Math.min(1, usado / total) : 0,
  };
}

/**
 * The phase's minutes stand in for the session's duration. An index beyond the phases gives no
 * total.
 */
export const orcamentoDaFase = (sessao: ComFases, fase: number): Orcamento =>
  orcamento({ itens: itensDaFase(sessao, fase), duracaoMin: sessao.fases[fase]?.minutos });

/**
 * Sets the flag to false instead of removing it. Items not accepted remain the same objects, so
 * they can still be found by identity afterwards.
 */
const aceitarSe = <S extends ComItens>(sessao: S, aceita: (item: ItemDaSessao) => boolean | undefined): S => ({
  ...sessao,
  itens: sessao.itens.map((item) => (aceita(item) ? { ...item, sugerido: false } : item)),
});

/** Accepts one suggestion, found by identity: items that a template has just brought have no id yet. */
export const aceitar = <S extends ComItens>(sessao: S, item: ItemDaSessao): S =>
  aceitarSe(sessao, (outro) => outro === item);
export const aceitarTodas = <S extends ComItens>(sessao: S): S => aceitarSe(sessao, (item) => item.sugerido);
export const temSugestoes = ({ itens }: ComItens): boolean => itens.some((item) => item.sugerido);

type Modelo = Partial<Pick<SessaoDaEquipa, 'fases' | 'duracaoMin' | 'carga' | 'objetivo' | 'competencias'>>;

function detalheDoModelo({ fases, duracaoMin, carga, objetivo, competencias }: Modelo): string {
  // Truthy if any of the three has content; an empty text or list doesn't count.
  const cabecalho = carga || objetivo || competencias?.length;
  if (fases?.length || duracaoMin) {
    return cabecalho
      ? 'Fases, cabeçalho e exercícios. Aceita, troca ou remove.'
      : 'Fases e exercícios. Este modelo não traz carga nem objetivo.';
  }
  return cabecalho
    ? 'Cabeçalho e exercícios. Este modelo não traz fases nem duração.'
    : 'Exercícios sugeridos — este modelo não traz fases nem duração.';
}

export const oQueOModeloTraz = (modelo: Modelo) => ({ titulo: 'Modelo aplicado', detalhe: detalheDoModelo(modelo) });

/**
 * Names each field it sends, which is how `sugerido` stays out; a new field of an item has to be
 * added here to be saved. `??` replaces only null and undefined, so 0 sets or 0 seconds of rest
 * are kept.
 */
const itemParaGravar = (item: ItemDaSessao) => ({
  id: item.id,
  exerciseId: item.exerciseId,
  exerciseNome: item.exerciseNome,
  exerciseCategoria: item.exerciseCategoria ?? 'tecnica',
  fase: item.fase,
  durationSec: item.durationSec,
  realSec: item.realSec ?? null,
  sets: item.sets ?? null,
  restSec: item.restSec ?? null,
  notes: item.notes ?? null,
  params: item.params ?? {},
  done: item.done,
  notasExec: item.notasExec ?? null,
  aval: item.aval ?? null,
});

/** The session as the server takes it. */
export const paraGravar = (sessao: SessaoDaEquipa) => ({
  plano_id: sessao.planId ?? null,
  nome: sessao.nome || null,
  date: sessao.date,
  hora: sessao.hora || null,
  duracaoMin: sessao.duracaoMin ?? null,
  fases: sessao.fases.length > 0 ? sessao.fases : null,
  objetivo: sessao.objetivo || null,
  competencias: sessao.competencias.length > 0 ? sessao.competencias : null,
  carga: sessao.carga || null,
  local: sessao.local || null,
  notas: sessao.notas || null,
  status: sessao.status,
  presencas: sessao.presencas,
  ausencias: sessao.ausencias ?? {},
  itens: sessao.itens.map(itemParaGravar),
});
