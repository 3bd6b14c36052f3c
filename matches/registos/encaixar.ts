import type { DadosDoEvento } from '@/data/api';
import { criarCampo } from './emCampo';
import { MODO_DE, porMinuto } from './eventos';

/** How far apart the clocks of two phones may be, in minutes. */
const FOLGA = 10;

const eTroca = ({ tipo }: DadosDoEvento) => tipo === 'substituicao';
const eCartao = ({ tipo }: DadosDoEvento) => MODO_DE[tipo] === 'cartao';
const quemMexe = ({ atleta_id, atleta2_id }: DadosDoEvento): string[] =>
  [atleta_id, atleta2_id].filter((id) => id !== null);
const partilham = (uma: DadosDoEvento, outra: DadosDoEvento) =>
  quemMexe(uma).some((id) => quemMexe(outra).includes(id));

/** How much of an order of substitutions can't have happened. A change that both coaches told does no harm. */
function contradicoes(titulares: readonly string[], trocas: readonly DadosDoEvento[], repetida = 1): number {
  const { emCampo, jogar } = criarCampo(titulares);
  const ultimas = new Map<string, DadosDoEvento>();
  let total = 0;
  for (const troca of trocas) {
    const [sai = '', entra = ''] = quemMexe(troca);
    const [podeSair, podeEntrar] = [emCampo.has(sai), !emCampo.has(entra)];
    const anterior = ultimas.get(sai);
    const igual = anterior && anterior.atleta_id === sai && anterior === ultimas.get(entra);
    // A change of which only one half is possible leaves one player too many or too few.
    if (!podeSair || !podeEntrar) total += igual ? repetida : podeSair === podeEntrar ? 1 : 2;
    jogar(troca);
    for (const id of [sai, entra]) ultimas.set(id, troca);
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
  return depois.find((outra) => partilham(outra, troca));
}

type Minutos<E> = Map<E, number>;
const aos = <E extends DadosDoEvento>(mudados: Minutos<E>, evento: E) => mudados.get(evento) ?? evento.minuto;

/** The events in the order of play with these minutes, and within one minute in that of arrival. */
const porOrdem = <E extends DadosDoEvento>(eventos: readonly E[], mudados: Minutos<E>): E[] =>
  [...eventos].sort((a, b) => aos(mudados, a) - aos(mudados, b));

/** Puts the last of these substitutions where it can have happened, and after it what can only have followed. */
function encaixarUltima<E extends DadosDoEvento>(titulares: readonly string[], trocas: readonly E[], deOutro: boolean) {
  const erros = (ordem: readonly E[]) => contradicoes(titulares, ordem, deOutro ? 0 : 1);
  const nova = trocas.at(-1) as E;
  const antes = erros(porMinuto(trocas.slice(0, -1)));
  let mudados: Minutos<E> = new Map();
  let total = erros(porOrdem(trocas, mudados));

  /** Takes the first of these minutes for which the order is better than `limite`. */
  function mudar(troca: E, minutos: readonly number[], limite: number): boolean {
    for (const minuto of minutos) {
      const tentados = new Map(mudados).set(troca, minuto);
      const este = erros(porOrdem(trocas, tentados));
      if (este >= limite) continue;
      [mudados, total] = [tentados, este];
      return true;
    }
    return false;
  }
  const depoisDe = (troca: E) => porOrdem(trocas, mudados).filter((t) => aos(mudados, t) >= aos(mudados, troca));

  if (total > antes) {
    const limite = deOutro ? nova.minuto + FOLGA : Number.POSITIVE_INFINITY;
    const minutos = depoisDe(nova).map(({ minuto }) => minuto);
    mudar(
      nova,
      minutos.filter((minuto) => minuto <= limite),
      antes + 1,
    );
  }
  const subirUma = () =>
    porOrdem(trocas, mudados)
      .filter((troca) => troca !== nova && Math.abs(aos(mudados, troca) - aos(mudados, nova)) <= FOLGA)
      .some((troca) => {
        const antesDela = depoisDe(troca).filter((outra) => outra !== troca && partilham(outra, troca));
        const minutos = antesDela.map((outra) => aos(mudados, outra) + 1);
        return mudar(
          troca,
          minutos.filter((minuto) => minuto <= troca.minuto + FOLGA),
          total,
        );
      });
  while (total > 0 && subirUma());
  return mudados;
}

/**
 * Nobody leaves before coming on, nor comes on before having left. So a substitution or a card gets the earliest
 * minute, from the told one on, at which it can have happened after what is already recorded of its players. One that
 * arrives late may have come before some of that: what can only have followed it moves up with it. Gives the minutes
 * that change.
 *
 * `deOutro` says that `novo` comes from a phone that may not have known all of this: some may have happened later, and
 * one like it may be the same change, told by the other coach.
 */
export function encaixar<E extends DadosDoEvento>(
  titulares: readonly string[],
  eventos: readonly E[],
  novo: E,
  deOutro = false,
): Minutos<E> {
  if (!titulares.length || !(eTroca(novo) || eCartao(novo))) return new Map();
  const todos = [...eventos, novo];
  const mudados: Minutos<E> = eTroca(novo) ? encaixarUltima(titulares, todos.filter(eTroca), deOutro) : new Map();

  // Whoever is sent off neither comes on nor is replaced after that.
  const { expulsos, jogar } = criarCampo(titulares);
  const cartoes = new Map<string, E>();
  for (const evento of porOrdem(todos, mudados)) {
    jogar(evento);
    for (const id of quemMexe(evento)) {
      const cartao = cartoes.get(id);
      if (!cartao && eCartao(evento) && expulsos.has(id)) cartoes.set(id, evento);
      if (cartao && eTroca(evento) && quemMexe(novo).includes(id)) {
        mudados.set(cartao, aos(mudados, evento) + Number(cartao !== novo));
      }
    }
  }
  return mudados;
}
