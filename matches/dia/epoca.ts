import type { EstatisticasDoJogo, JogoDoAtleta } from '@/data/api';
import { inicioDaEpoca } from '../registos/jogo';
import { nossoResultado } from '../registos/nossoResultado';

export { MOTIVOS as MOTIVOS_NAO_POSSO } from '../registos/convocatoria';

type Jogos = readonly JogoDoAtleta[];

const convocado = ({ estado }: JogoDoAtleta) => estado === 'convocado';
const somar = (numeros: number[]) => numeros.reduce((total, n) => total + n, 0);
const porTexto = (a: string, b: string) => Number(a > b) - Number(a < b);

function daEpoca(jogos: Jogos, hoje: string): JogoDoAtleta[] {
  const desde = inicioDaEpoca(hoje);
  return jogos.filter(({ data }) => data >= desde && data <= hoje);
}

interface EstatisticasDaEpoca extends EstatisticasDoJogo {
  /** The games that count: those with a match sheet. */
  fichas: number;
  /** Null for whoever kept goal in none of them. */
  golos_sofridos: number | null;
}

export function estatisticasDaEpoca(jogos: Jogos, hoje: string): EstatisticasDaEpoca {
  const fichas = daEpoca(jogos, hoje).flatMap(({ estatisticas, golos_sofridos }) =>
    estatisticas ? { ...estatisticas, golos_sofridos } : [],
  );
  const sofridos = fichas.flatMap(({ golos_sofridos }) => golos_sofridos ?? []);
  const total = (campo: Exclude<keyof EstatisticasDoJogo, 'vermelho'>) => somar(fichas.map((ficha) => ficha[campo]));
  return {
    fichas: fichas.length,
    golos_sofridos: sofridos.length ? somar(sofridos) : null,
    golos: total('golos'),
    assistencias: total('assistencias'),
    amarelos: total('amarelos'),
    vermelho: fichas.some(({ vermelho }) => vermelho),
    remates_baliza: total('remates_baliza'),
    remates_fora: total('remates_fora'),
    defesas: total('defesas'),
    penaltis_defendidos: total('penaltis_defendidos'),
    penaltis_falhados: total('penaltis_falhados'),
    autogolos: total('autogolos'),
  };
}

export function resumoDaEpoca(jogos: Jogos, hoje: string) {
  const convocatorias = daEpoca(jogos, hoje).filter(convocado);
  const jogados = convocatorias.map(({ minutos }) => minutos ?? 0).filter((minutos) => minutos > 0);
  const minutos = somar(jogados);
  return {
    desde: inicioDaEpoca(hoje),
    convocatorias: convocatorias.length,
    jogados: jogados.length,
    minutos,
    mediaPorJogo: jogados.length ? Math.round(minutos / jogados.length) : null,
  };
}

/** The call-ups to come, soonest first. Today's stay for the whole day, also once they were played. */
export function proximosJogos(jogos: Jogos, hoje: string): JogoDoAtleta[] {
  const quando = ({ data, hora }: JogoDoAtleta) => data + (hora ?? '');
  return jogos.filter((jogo) => convocado(jogo) && jogo.data >= hoje).sort((a, b) => porTexto(quando(a), quando(b)));
}

/**
 * Whether the match is over for the athlete, and with it the question who goes. A sheet that was closed without a line-up
 * gives no minutes, one that is only prepared may have figures already, and typed minutes stay when a match is put off.
 */
export const foiJogado = ({ minutos, estatisticas, golos_casa }: JogoDoAtleta): boolean =>
  !!estatisticas && (minutos != null || golos_casa != null);

export const proximoJogo = (jogos: Jogos, hoje: string): JogoDoAtleta | null => proximosJogos(jogos, hoje)[0] ?? null;

export const ultimoJogo = (jogos: Jogos, hoje: string): JogoDoAtleta | null =>
  jogos.filter((jogo) => convocado(jogo) && jogo.data < hoje).sort((a, b) => porTexto(b.data, a.data))[0] ?? null;

interface Resultado {
  letra: 'V' | 'E' | 'D';
  nosso: number;
  deles: number;
}

export function resultadoDe(jogo: JogoDoAtleta): Resultado | null {
  const resultado = nossoResultado(jogo);
  if (!resultado) return null;
  const { nossos: nosso, deles } = resultado;
  if (nosso === deles) return { letra: 'E', nosso, deles };
  return { letra: nosso > deles ? 'V' : 'D', nosso, deles };
}
