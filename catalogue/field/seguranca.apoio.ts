import { escalaoIndex } from '@/data/escaloes';
import type { ExercicioDeCampo } from './exerciciosDeCampo';
import { type Falha, falhas, simples } from './falha.apoio';

/** Equipment that doesn't say that it is the kind on which nobody slips or trips. */
const INSEGURO: Readonly<Record<string, RegExp>> = {
  'os arcos não são planos': /\barcos?\b(?! planos?\b)/,
  'os caixotes não são firmes': /\b(caix(a|ote)s?|bancos?|plintos?)\b(?! firmes?\b)/,
  'as barreiras não caem ao toque': /\bbarreiras?\b(?! (baixas? )?que ca(i|em) ao toque\b)/,
};

const CABECEAR = /\bcabece(a|ia)/;
const LIMITE = 'ate cinco cabeceamentos por jogador e treino';

const PARA_CRIANCAS = escalaoIndex('Sub-11');
const LONGE = 15;
/** A distance, and not the side of a field. */
const DISTANCIA = /(?<!× |quadrados? de )\b(\d+) m\b/g;

/** The first long distance of an exercise for children that doesn't say how far its youngest group goes. */
function longeDemais({ escalaoMin, descricao, desenho }: ExercicioDeCampo): string | undefined {
  if (escalaoIndex(escalaoMin) > PARA_CRIANCAS || desenho.template === 'quadrado') return;
  if (descricao.includes(escalaoMin)) return;
  return [...descricao.matchAll(DISTANCIA)].find(([, metros]) => Number(metros) >= LONGE)?.[0];
}

/** Nobody slips, trips, heads a hard ball or too many of them, or plays as a child at an adult's distance. */
export const seguranca = (exercicios: readonly ExercicioDeCampo[]): Falha[] =>
  exercicios.flatMap((e) => {
    const texto = simples(`${e.nome} ${e.descricao}`);
    const material = simples(e.material);
    const cabeceia = CABECEAR.test(texto) && !/\bbalao\b/.test(material);
    const longe = longeDemais(e);
    return falhas('seguranca', e, [
      ...Object.entries(INSEGURO).map(([falha, nomes]) => nomes.test(material) && falha),
      cabeceia && !texto.includes(LIMITE) && 'cabeceia-se sem limite',
      cabeceia && !/\bbolas? leves?\b/.test(material) && 'cabeceia-se uma bola que não é leve',
      !!longe && `${longe}, e não diz quanto é nos ${e.escalaoMin}`,
    ]);
  });
