import type { ContaDoAtleta, DadosDoEvento, EstatisticasDoJogo, JogoDoAtleta, TipoDeEvento } from '@/data/api';
import { criarCampo } from '@/matches/registos/emCampo';
import { MODO_DE, porMinuto } from '@/matches/registos/eventos';
import { temBaliza } from '@/matches/registos/sistema';

export interface JogoACalcular {
  sistema: string | null;
  duracao: number | null;
  linhas: readonly { atleta_id: string; slot: number | null }[];
  eventos: readonly DadosDoEvento[];
}

interface Participacao extends Pick<ContaDoAtleta, 'minutos' | 'intervalos'> {
  /** Null for whoever never kept goal. */
  golos_sofridos: number | null;
}

/** What an open sheet counts to while nobody has said how long the match is. */
const DURACAO_PRESUMIDA = 90;

export const titularesDe = (linhas: JogoACalcular['linhas']): string[] =>
  linhas.filter(({ slot }) => slot !== null).map(({ atleta_id }) => atleta_id);

/** The time on the pitch of everybody who played, and the goals that each goalkeeper conceded. */
export function calcularFicha({ sistema, duracao, linhas, eventos }: JogoACalcular): Map<string, Participacao> {
  const fim = duracao ?? Math.max(DURACAO_PRESUMIDA, ...eventos.map(({ minuto }) => minuto));
  const campo = criarCampo(titularesDe(linhas));
  let naBaliza = temBaliza(sistema ?? '') ? linhas.find(({ slot }) => slot === 0)?.atleta_id : undefined;
  const jogaram = new Map<string, Participacao>();

  /** Opens and ends spells to match who is on the pitch now. */
  function acertar(minuto: number): void {
    for (const id of campo.emCampo) {
      const seu = jogaram.get(id) ?? { minutos: 0, intervalos: [], golos_sofridos: null };
      jogaram.set(id, seu);
      if (seu.intervalos.at(-1)?.[1] !== null) seu.intervalos.push([minuto, null]);
      if (id === naBaliza) seu.golos_sofridos ??= 0;
    }
    for (const [id, { intervalos }] of jogaram) {
      const ultimo = intervalos.at(-1);
      if (ultimo?.[1] === null && !campo.emCampo.has(id)) ultimo[1] = minuto;
    }
  }

  acertar(0);
  for (const evento of porMinuto(eventos)) {
    const { tipo, atleta_id: sai, atleta2_id: entra } = evento;
    // Once the goalkeeper is sent off, whoever comes on next keeps goal, for whichever player.
    const rende = naBaliza && (naBaliza === sai || !campo.emCampo.has(naBaliza));
    if (tipo === 'substituicao' && sai && entra && rende) naBaliza = entra;
    campo.jogar(evento);
    acertar(evento.minuto);
    const guardaRedes = naBaliza && campo.emCampo.has(naBaliza) && jogaram.get(naBaliza);
    if (guardaRedes && MODO_DE[tipo] === 'sofrido') {
      guardaRedes.golos_sofridos = (guardaRedes.golos_sofridos ?? 0) + 1;
    }
  }
  for (const seu of jogaram.values()) {
    seu.minutos = seu.intervalos.reduce((total, [de, ate]) => total + Math.min(ate ?? fim, fim) - Math.min(de, fim), 0);
  }
  return jogaram;
}

export function estatisticasDe(atleta: string, eventos: readonly DadosDoEvento[]): EstatisticasDoJogo {
  const seus = (tipo: TipoDeEvento) => eventos.filter((e) => e.tipo === tipo && e.atleta_id === atleta).length;
  return {
    golos: seus('golo'),
    assistencias: eventos.filter((e) => e.tipo === 'golo' && e.atleta2_id === atleta).length,
    amarelos: seus('amarelo'),
    vermelho: seus('vermelho') > 0,
    remates_baliza: seus('remate_baliza'),
    remates_fora: seus('remate_fora'),
    defesas: seus('defesa'),
    penaltis_defendidos: seus('penalti_defendido'),
    penaltis_falhados: seus('penalti_falhado'),
    autogolos: seus('autogolo'),
  };
}

/**
 * The part of the match that somebody played. Without the spells, as when minutes were typed, only the whole match can
 * be told.
 */
export function parteJogada(
  minutos: number | null,
  duracao: number | null,
  intervalos: Participacao['intervalos'] = [],
): JogoDoAtleta['parte'] {
  if (!minutos || !duracao) return null;
  if (minutos >= duracao) return 'todo';
  // The bench's clock starts the second half here, also when the length is odd.
  const intervalo = Math.floor(duracao / 2);
  const jogados = intervalos.filter(([de, ate]) => de < Math.min(ate ?? duracao, duracao));
  if (!jogados.length) return null;
  if (minutos === intervalo && jogados.every(([, ate]) => (ate ?? duracao) <= intervalo)) return '1a';
  return minutos === duracao - intervalo && jogados.every(([de]) => de >= intervalo) ? '2a' : null;
}
