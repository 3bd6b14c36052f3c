import type { Produto } from '@/data/produto';
import type { Posicao } from '@/data/tipos';

/** In Portuguese only; screens show the texts `atletas.pos_…`. */
export const NOMES_DE_POSICAO = {
  GR: 'Guarda-redes',
  campo: 'Jogador de campo',
  def: 'Defesa',
  med: 'Médio',
  ala: 'Ala',
  av: 'Avançado',
} as const satisfies Record<Posicao, string>;

export const POSICOES_DE_CAMPO = ['def', 'med', 'ala', 'av'] as const satisfies readonly Posicao[];

/** "campo" is never offered: only a field player's own profile starts with it. */
export const posicoesAoCriar = ({ catalogo }: Pick<Produto, 'catalogo'>): Posicao[] =>
  catalogo.includes('campo') ? ['GR', ...POSICOES_DE_CAMPO] : ['GR'];

export const posicaoConhecida = (valor: unknown): valor is Posicao =>
  typeof valor === 'string' && Object.hasOwn(NOMES_DE_POSICAO, valor);

/** An athlete without a position is a goalkeeper; a code that we don't know shows as it is. */
export function nomeDaPosicao(codigo: string | null | undefined): string {
  if (!codigo?.trim()) return NOMES_DE_POSICAO.GR;
  return posicaoConhecida(codigo) ? NOMES_DE_POSICAO[codigo] : codigo;
}
