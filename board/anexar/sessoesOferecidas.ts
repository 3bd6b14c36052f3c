import type { SessaoDoCalendario } from '@/data/api';
import { parseIso } from '@/data/dias';
import { escreverMomento } from '@/shell/escreverMomento';

/** The month of a day and the one after it, as YYYY-MM. */
export function esteMesEOSeguinte(hoje: string): [string, string] {
  const [ano = 0, mes = 0] = hoje.split('-').map(Number);
  return [hoje.slice(0, 7), new Date(Date.UTC(ano, mes)).toISOString().slice(0, 7)];
}

/** The sessions from today on, each once, by date; those of one day stay in the calendar's order. */
export function sessoesOferecidas(sessoes: readonly SessaoDoCalendario[], hoje: string): SessaoDoCalendario[] {
  const porId = new Map(sessoes.filter(({ data }) => data >= hoje).map((sessao) => [sessao.id, sessao]));
  return [...porId.values()].sort((a, b) => Number(a.data > b.data) - Number(a.data < b.data));
}

export function diaDaSessao(data: string): string {
  return escreverMomento(parseIso(data), { weekday: 'short', day: '2-digit', month: '2-digit' }, 'pt-PT');
}

export const quandoE = ({ data, hora }: SessaoDoCalendario): string =>
  hora ? `${diaDaSessao(data)} · ${hora.slice(0, 5)}` : diaDaSessao(data);
