/*
 * Decides who may see, change or answer a telestration. The rules judge a row that has already
 * been read; `direito` makes a rule usable as a route's `quem` by reading the row named in the
 * path, and `soAsQue` applies a rule to a list.
 */
import type { Autor, Direito } from '../../http/rota';
import { perfilDe } from '../../nucleo/linhas';
import { podeEscreverSobre } from '../direitos';
import { lerTelestracao, type Telestracao } from './registos';

type Regra = (autor: Autor, telestracao: Telestracao) => Promise<boolean>;

/**
 * Having made it isn't enough: `podeEscreverSobre` is asked each time, so a coach whose link has
 * ended loses even old telestrations.
 */
export const ehOTreinador: Regra = async (autor, { treinador, atleta }) =>
  treinador === autor.conta.id && podeEscreverSobre(autor, atleta);

/**
 * The athlete sees a shared telestration without a link to the coach or a guardian's consent: what was shared stays
 * theirs.
 */
export const ehOAtleta: Regra = async (autor, { visivel, atleta }) =>
  !!visivel && (await perfilDe(autor.db, autor.conta.id))?.id === atleta;

/** Without consent nothing that comes from the athlete is kept. */
const podeResponder: Regra = async (autor, t) => (await ehOAtleta(autor, t)) && podeEscreverSobre(autor, t.atleta);

export const podeVer: Regra = async (autor, t) => (await ehOTreinador(autor, t)) || ehOAtleta(autor, t);

const direito = (nome: string, regra: Regra): Direito => ({
  nome,
  // An unknown id ends here with the not-found error of `lerTelestracao`, before the rule is
  // asked.
  pode: async (pedido) => regra(pedido, await lerTelestracao(pedido, pedido.params.id ?? '')),
});

export const O_TREINADOR = direito('o treinador que a fez, enquanto pode escrever sobre o atleta', ehOTreinador);
export const O_ATLETA = direito('o atleta, enquanto lhe está visível e o encarregado autoriza os dados', podeResponder);
export const OS_DOIS = direito(`${O_TREINADOR.nome}, e o atleta, enquanto lhe está visível`, podeVer);

export async function soAsQue(regra: Regra, autor: Autor, todas: Telestracao[]): Promise<Telestracao[]> {
  // `filter` can't wait for a promise, so the answers are gathered first, in the order of `todas`.
  const pode = await Promise.all(todas.map((t) => regra(autor, t)));
  return todas.filter((_, n) => pode[n]);
}
