import {
  isPiece,
  NOME_DA_POSICAO,
  POSICOES,
  type Posicao,
  type TipoDeLinha,
  type TipoDePeca,
} from '@/catalogue/diagrama';

export const FAMILIA_NOME = {
  base: 'Base',
  pecas: 'Peças',
  tracos: 'Traços',
  gr: 'Guarda-redes',
  equipa: 'A tua equipa',
  adversario: 'Adversário',
} as const;
export type Familia = keyof typeof FAMILIA_NOME;

/** The families that the drawer lists in every edition. */
export const FAMILIAS: readonly Familia[] = ['pecas', 'tracos', 'gr'];

export type FerramentaId = 'select' | 'pan' | 'erase' | TipoDePeca | TipoDeLinha | `${'mate' | 'att'}.${Posicao}`;

interface PecaAColocar {
  t: TipoDePeca;
  pos?: Posicao;
}

export interface Ferramenta {
  id: FerramentaId;
  familia: Familia;
  /** A `peca` is placed by a tap, a `traco` is drawn by dragging. */
  tipo: 'base' | 'peca' | 'traco';
  nome: string;
  /** An outline on a box of 24 by 24, for a tool that has no symbol. */
  glifo?: string;
  glifoTracejado?: boolean;
  /** What a position tool places; any other piece tool places the kind of its id. */
  peca?: PecaAColocar;
}

const base = (id: FerramentaId, nome: string, glifo: string): Ferramenta => ({
  id,
  familia: 'base',
  tipo: 'base',
  nome,
  glifo,
});
const peca = (id: TipoDePeca, nome: string, familia: Familia = 'pecas'): Ferramenta => ({
  id,
  familia,
  tipo: 'peca',
  nome,
});
const traco = (id: TipoDeLinha, nome: string, glifo: string): Ferramenta => ({
  id,
  familia: 'tracos',
  tipo: 'traco',
  nome,
  glifo,
});
const tracejado = (ferramenta: Ferramenta): Ferramenta => ({ ...ferramenta, glifoTracejado: true });
const posicoes = (t: 'mate' | 'att', familia: Familia, sufixo = '') =>
  POSICOES.map(
    (pos): Ferramenta => ({
      id: `${t}.${pos}`,
      familia,
      tipo: 'peca',
      nome: NOME_DA_POSICAO[pos] + sufixo,
      peca: { t, pos },
    }),
  );

export const FERRAMENTAS: readonly Ferramenta[] = [
  base('select', 'Selecionar', 'M6 3.5v15l4.2-3.7 2.7 6 2.8-1.3-2.7-5.8 5.6-.5Z'),
  base(
    'pan',
    'Arrastar tela',
    'M8 14V6a1.5 1.5 0 0 1 3 0v5V4.5a1.5 1.5 0 0 1 3 0V11V5.5a1.5 1.5 0 0 1 3 0V12V8.5a1.5 1.5 0 0 1 3 0V15c0 3.5-2.5 6-6 6-3 0-4.6-1-6-3l-3.5-5c-.8-1.5 1-2.6 2-1.5Z',
  ),
  base('erase', 'Apagar', 'M8 20l-4.5-4.5L14.5 4.5l6.5 6.5-9 9ZM8.5 10.5L15 17M12 20h8'),
  peca('gk', 'GR'),
  peca('ball', 'Bola'),
  peca('att', 'Atacante'),
  peca('mate', 'Colega'),
  peca('joker', 'Joker (neutro)'),
  peca('coach', 'Treinador'),
  peca('cone', 'Cone'),
  peca('pole', 'Estaca'),
  peca('hoop', 'Arco'),
  peca('hurdle', 'Barreira'),
  peca('ladder', 'Escada'),
  peca('dummy', 'Manequim'),
  peca('box', 'Caixa'),
  peca('mat', 'Colchão'),
  peca('ghost', 'Posição alvo'),
  peca('minigoal', 'Baliza pequena'),
  peca('goal', 'Baliza móvel'),
  peca('text', 'Texto'),
  traco('move', 'Movimento', 'M4 20L20 4M14 4h6v6'),
  traco('drib', 'Condução', 'M2 12q2-6.5 4 0t4 0t4 0h8M18 8l4 4-4 4'),
  // A dash starts anew with each stroke, so each barb is a stroke of one dash from the tip.
  tracejado(traco('pass', 'Passe', 'M20 4L3.7 20.3M20 4h-3.5M20 4v3.5M18 4h-3.5M20 6v3.5')),
  traco('shot', 'Remate', 'M3.5 20.5L15 9M20.5 3.5L10 6l8 8Z'),
  tracejado(traco('arc', 'Trajetória', 'M20.5 18Q12-6 3 18.5M20.5 18l1.2-3.3M20.5 18l-3.1-1.6')),
  tracejado(traco('zone', 'Zona', 'M2.25 7.25V5.5h19.5v13H2.25Z')),
  { ...peca('angle', 'Ângulo aos postes', 'gr'), glifo: 'M12 21v-7M4 4l8 10 8-10' },
  peca('post', 'Marca de poste', 'gr'),
  peca('steps3', 'Apoios', 'gr'),
  ...posicoes('mate', 'equipa'),
  ...posicoes('att', 'adversario', ' (adv.)'),
];

export const FERRAMENTA_POR_ID: ReadonlyMap<string, Ferramenta> = new Map(FERRAMENTAS.map((f) => [f.id, f]));

export const ferramentasDe = (familia: Familia) => FERRAMENTAS.filter((f) => f.familia === familia);

/** What a tap with this tool places, if anything. */
export function pecaDaFerramenta(id: string): PecaAColocar | undefined {
  return isPiece(id) ? { t: id } : FERRAMENTA_POR_ID.get(id)?.peca;
}
