export interface Kit {
  main: string;
  dark: string;
}

/** The colours say who is who: goalkeeper, opponent, own team, coach and neutral player. */
export const KIT = {
  gk: { main: '#E6C57C', dark: '#B8912F' },
  att: { main: '#D64B3C', dark: '#8E2A20' },
  mate: { main: '#3FA45F', dark: '#22703C' },
  coach: { main: '#243B2C', dark: '#101c15' },
  joker: { main: '#3D7FE0', dark: '#21508F' },
} as const satisfies Record<string, Kit>;

export const OBJ = {
  bola: '#F7F9F6',
  cone: '#F0873C',
  baliza: '#F4F7F2',
  dourado: '#E6C57C',
  fantasma: '#97A79C',
  manequim: '#AEB9C2',
  estaca: '#F2D53C',
  arco: '#E85D9A',
  caixa: '#8C6A45',
  colchao: '#2F6FB0',
} as const;

/** The rim of the own team's discs. */
export const BRANCO = '#F7F9F6';

export const COACH_SYM = '#C39A4A';

/** The gold of the goalkeeper's symbol, from top to bottom. */
export const GRADIENTE = { id: 'oq-gold', de: '#F0D79A', para: '#C39A4A' } as const;

/** Height stems and labels; the selection ring and the handles. */
export const C = { linha: '#EAF3EC', dourado: OBJ.dourado } as const;
