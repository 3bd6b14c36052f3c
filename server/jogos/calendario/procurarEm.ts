import { seasonYear } from '@/data/escaloes';
import { type Calendario, chaveDoClube } from './lerCalendario';

type Linha = Calendario['jogos'][number];

/** A game that an earlier import has made. */
export interface Importado {
  id: number;
  numero: number;
  adversario: string;
  em_casa: number;
  /** The calendar's day and time. */
  data: string | null;
  hora: string | null;
  /** The day on which it stands here. */
  aqui: string;
  feito: number;
}

/** Whether a game was played, as a column. */
export const FEITO = `(golos_casa IS NOT NULL OR ficha_fechada_em IS NOT NULL
  OR EXISTS (SELECT 1 FROM eventos_de_jogo e WHERE e.jogo = jogos.id AND NOT e.apagado)
  OR EXISTS (SELECT 1 FROM convocados c WHERE c.jogo = jogos.id AND c.minutos IS NOT NULL)) AS feito`;

export const diasEntre = (um: string, outro: string): number =>
  Math.abs(Date.parse(um) - Date.parse(outro)) / (24 * 3_600_000);

const epocaDe = (dia: string) => seasonYear(new Date(`${dia}T12:00`));

/** No game is moved over a whole summer: the next season's has the same number. */
export const mesmaEpoca = (um: string, outro: string): boolean =>
  epocaDe(um) === epocaDe(outro) || diasEntre(um, outro) < 60;

/** A game that was played is not postponed any more; its day may still be put right. */
export const podePassarPara = ({ feito, aqui }: Pick<Importado, 'feito' | 'aqui'>, dia: string): boolean =>
  !feito || diasEntre(aqui, dia) < 7;

/** A key without what clubs abbreviate: "GD Vale", "Vale FC" and "Grupo Desportivo do Vale" have one word in common. */
function palavrasDe(chave: string): string[] {
  const [, ...palavras] = chave.split('-');
  const longas = palavras.filter((palavra) => palavra.length > 3);
  return longas.length ? longas : palavras;
}

/** Whether the words of one club's key all stand in the other's, some of them cut short: "G. Desp. Vale". */
export function eOMesmoClube(um: string, outro: string): boolean {
  const [a, b] = [palavrasDe(um), palavrasDe(outro)];
  const em = (palavras: string[]) => (palavra: string) =>
    palavras.some((outra) => outra.startsWith(palavra) || palavra.startsWith(outra));
  return a.every(em(b)) || b.every(em(a));
}

/**
 * How many days a game may move and change its opponent or its ground too: fewer once its day is past, since a second phase
 * has the same numbers, and begins after the others have played in between.
 */
export const folgaDe = ({ feito, aqui }: Pick<Importado, 'feito' | 'aqui'>, hoje: string): number =>
  feito || aqui < hoje ? 21 : 60;

/** How well a game fits the line under its number. */
const [NAO_E, PARECIDO, ADIADO, OUTRO_NOME, E_ESTE] = [0, 1, 2, 3, 4];

const noMesmoDia = ({ data, aqui }: Importado, linha: Linha): boolean => [data, aqui].includes(linha.data);

/**
 * Under the same headings a number is one game's, but that a championship's second phase may have them too, numbered from
 * 1 again, with the grounds changed round or newly drawn.
 */
function comTitulos(jogo: Importado, linha: Linha, nos: string, hoje: string): number {
  // Between other clubs: under that number the team may have played in the phase before.
  if (![linha.casa, linha.fora].includes(nos)) return PARECIDO;
  if (noMesmoDia(jogo, linha)) return E_ESTE;
  const dias = diasEntre(jogo.aqui, linha.data);
  const emCasa = linha.casa === nos;
  const mesmoClube = eOMesmoClube(emCasa ? linha.fora : linha.casa, chaveDoClube(jogo.adversario));
  if (mesmoClube && emCasa === !!jogo.em_casa) return jogo.feito && dias >= 60 ? NAO_E : ADIADO;
  if (!mesmoClube && !podePassarPara(jogo, linha.data)) return NAO_E;
  return dias < folgaDe(jogo, hoje) ? PARECIDO : NAO_E;
}

function semTitulos(jogo: Importado, linha: Linha, nos: string): number {
  const { adversario, data, hora } = jogo;
  const clubes = [linha.casa, linha.fora];
  if (!clubes.includes(nos)) return NAO_E;
  const mesmoClube = clubes.includes(chaveDoClube(adversario));
  if (mesmoClube && noMesmoDia(jogo, linha)) return E_ESTE;
  // The other club is written otherwise, or was still to be found out.
  if (data === linha.data && (!hora || !linha.hora || hora === linha.hora)) return OUTRO_NOME;
  return mesmoClube && podePassarPara(jogo, linha.data) ? ADIADO : NAO_E;
}

/**
 * Gives the game that a line of a calendar stands for, of those imported under the same headings. `nos` is the team's
 * club, `hoje` today.
 */
export function procurarEm(
  importados: readonly Importado[],
  { competicao, epoca, jogos }: Calendario,
  nos: string,
  hoje: string,
): (linha: Linha) => Importado | undefined {
  // Where the calendar doesn't name its season, the last one's games have the same numbers.
  const doNumero = ({ numero, data }: Linha) =>
    importados.filter((i) => i.numero === numero && (epoca || mesmaEpoca(i.data ?? i.aqui, data)));
  const encaixe = competicao || epoca ? comTitulos : semTitulos;
  const melhor = (linha: Linha) =>
    doNumero(linha)
      .map((jogo) => ({ jogo, nota: encaixe(jogo, linha, nos, hoje), dias: diasEntre(jogo.aqui, linha.data) }))
      .sort((a, b) => b.nota - a.nota || a.dias - b.dias)[0];
  // Several tournaments without headings have the same numbers, and so have two phases. Where a line fits none of the
  // games, and none stands as it was, this is another one: then no game was postponed.
  const notas = jogos.map((linha) => melhor(linha)?.nota);
  const minima = notas.includes(NAO_E) && !notas.includes(E_ESTE) ? OUTRO_NOME : PARECIDO;
  return (linha) => {
    const achado = melhor(linha);
    return achado && achado.nota >= minima ? achado.jogo : undefined;
  };
}
