import type { DadosDoEvento } from '@/data/api';
import { criarCampo } from './emCampo';
import { MODO_DE, porMinuto } from './eventos';

/** How far apart the clocks of two phones may be, in minutes, for one record to rest on a later one. */
const FOLGA = 10;

const eTroca = ({ tipo }: DadosDoEvento) => tipo === 'substituicao';
const eCartao = ({ tipo }: DadosDoEvento) => MODO_DE[tipo] === 'cartao';
const quemMexe = ({ atleta_id, atleta2_id }: DadosDoEvento): string[] =>
  [atleta_id, atleta2_id].filter((id) => id !== null);

/** How much of an order of substitutions can't have happened. */
function contradicoes(titulares: readonly string[], trocas: readonly DadosDoEvento[]): number {
  const { emCampo, jogar } = criarCampo(titulares);
  let total = 0;
  for (const troca of trocas) {
    const [sai = '', entra = ''] = quemMexe(troca);
    const [podeSair, podeEntrar] = [emCampo.has(sai), !emCampo.has(entra)];
    // Told by both coaches, a change does no harm. One of which half is possible leaves one player too many or too few.
    if (!podeSair || !podeEntrar) total += podeSair === podeEntrar ? 1 : 2;
    jogar(troca);
  }
  return total;
}

/** The next change that can't have happened without this one; none when both coaches told it, and it stands twice. */
export function queContaCom<E extends DadosDoEvento>(
  titulares: readonly string[],
  eventos: readonly E[],
  troca: E,
): E | undefined {
  const trocas = porMinuto(eventos.filter(eTroca));
  const lugar = trocas.indexOf(troca);
  const depois = trocas.slice(lugar + 1);
  const semEla = [...trocas.slice(0, Math.max(0, lugar)), ...depois];
  if (lugar < 0 || contradicoes(titulares, semEla) <= contradicoes(titulares, trocas)) return undefined;
  return depois.find((outra) => quemMexe(outra).some((id) => quemMexe(troca).includes(id)));
}

/** Where `nova` contradicts the others least: at its own minute if it can, else later, else before what rests on it. */
function lugarDe(titulares: readonly string[], trocas: readonly DadosDoEvento[], nova: DadosDoEvento): number {
  const natural = trocas.filter(({ minuto }) => minuto <= nova.minuto).length;
  const perto = trocas.filter(({ minuto }) => minuto < nova.minuto - FOLGA).length;
  const depois = trocas.slice(natural).map((_, i) => natural + i + 1);
  const antes = trocas.slice(perto, natural).map((_, i) => natural - i - 1);
  const custos = [natural, ...depois, ...antes].map((lugar) => ({
    lugar,
    custo: contradicoes(titulares, [...trocas.slice(0, lugar), nova, ...trocas.slice(lugar)]),
  }));
  return custos.reduce((melhor, este) => (este.custo < melhor.custo ? este : melhor)).lugar;
}

/**
 * Nobody leaves before coming on, nor comes on before having left. So a substitution or a card gets the earliest
 * minute, from the told one on, at which it can have happened after what is already recorded of its players. One that
 * arrives late may have come before some of that: those that rest on it move up with it. Gives the minutes that change.
 */
export function encaixar<E extends DadosDoEvento>(
  titulares: readonly string[],
  eventos: readonly E[],
  novo: E,
): Map<E, number> {
  const mudados = new Map<E, number>();
  if (!titulares.length || !(eTroca(novo) || eCartao(novo))) return mudados;
  const aos = (evento: E) => mudados.get(evento) ?? evento.minuto;

  if (eTroca(novo)) {
    const trocas = porMinuto(eventos.filter(eTroca));
    const lugar = lugarDe(titulares, trocas, novo);
    const livres = new Map<string, number>();
    for (const troca of [...trocas.slice(0, lugar), novo, ...trocas.slice(lugar)]) {
      const minuto = Math.max(troca.minuto, ...quemMexe(troca).map((id) => livres.get(id) ?? 0));
      if (minuto > troca.minuto) mudados.set(troca, minuto);
      // Within a minute the order is that of arrival, in which the new one is the last.
      const seguinte = troca === novo || mudados.has(troca) ? minuto + 1 : minuto;
      for (const id of quemMexe(troca)) livres.set(id, seguinte);
    }
  }

  // Whoever is sent off neither comes on nor is replaced after that.
  const { expulsos, jogar } = criarCampo(titulares);
  const cartoes = new Map<string, E>();
  for (const evento of [...eventos, novo].sort((a, b) => aos(a) - aos(b))) {
    jogar(evento);
    for (const id of quemMexe(evento)) {
      const cartao = cartoes.get(id);
      if (!cartao && eCartao(evento) && expulsos.has(id)) cartoes.set(id, evento);
      if (cartao && eTroca(evento) && quemMexe(novo).includes(id)) {
        mudados.set(cartao, cartao === novo ? aos(evento) : aos(evento) + 1);
      }
    }
  }
  return mudados;
}
