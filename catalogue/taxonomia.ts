import { PRODUTO, type Publico } from '@/data/produto';

interface Categoria {
  readonly id: string;
  readonly label: string;
  readonly cor: string;
  /** Only offered where field exercises are. */
  readonly campo?: true;
}

/** In display order, which is the library's first sort key. */
export const CATEGORIAS: readonly Categoria[] = [
  { id: 'aquecimento', label: 'Aquecimento', cor: '#38BDF8' },
  { id: 'tecnica', label: 'Técnica de GR', cor: '#22C55E' },
  { id: 'agilidade', label: 'Agilidade', cor: '#A78BFA' },
  { id: 'pliometria', label: 'Pliometria', cor: '#F59E0B' },
  { id: 'forca', label: 'Força', cor: '#EF4444' },
  { id: 'preventivo', label: 'Prevenção de lesões', cor: '#14B8A6' },
  { id: 'mobilidade', label: 'Mobilidade e flexibilidade', cor: '#84CC16' },
  { id: 'especifico', label: 'Específico de jogo', cor: '#EC4899' },
  { id: 'tecnica_campo', label: 'Técnica individual', cor: '#6366F1', campo: true },
  { id: 'finalizacao', label: 'Finalização', cor: '#FB923C', campo: true },
  { id: 'jogos_reduzidos', label: 'Jogos reduzidos', cor: '#FDE047', campo: true },
  { id: 'tatica', label: 'Princípios táticos', cor: '#B45309', campo: true },
];

/** In display order, which is the library's second sort key. */
export const SUBCATEGORIAS: readonly string[] = [
  'Aquecimento',
  'Retorno à calma',
  'Pega e blocagem',
  'Posicionamento e footwork',
  'Quedas e defesas no solo',
  'Defesas em extensão, altura e jogo aéreo',
  '1vs1 e redução de ângulo',
  'Jogo de pés e reposição',
  'Coordenação e footwork',
  'Deslocamentos e mudança de direção',
  'Agilidade no solo',
  'Reação e antecipação',
  'Core e estabilização',
  'Tronco superior (empurrar/puxar)',
  'Membro inferior',
  'Estabilizadores e prevenção',
  'Alongamento dinâmico',
  'Mobilidade articular',
  'Alongamento estático',
  'Flexibilidade específica de GR',
  'Membro superior',
  'Core e tronco',
  'Membro inferior e pés',
  'Propriocepção e controlo',
  'Defesa de remate e duelos',
  'Jogo aéreo e bolas paradas',
  'Jogo com os pés e organização',
  'Contexto de jogo',
  'Aterragem e controlo',
  'Impulsão vertical',
  'Impulsão lateral',
  'Pliometria reativa e intensiva',
  'Passe e receção',
  'Condução e drible',
  'Jogo de cabeça',
  'Remate',
  'Finalização em combinação',
  'Cruzamento e finalização',
  'Rondos e posse',
  'Jogos condicionados',
  'Organização ofensiva',
  'Organização defensiva',
  'Transições',
  'Bolas paradas',
];

export const INTENSIDADES = [1, 2, 3, 4, 5] as const;
const INTENSIDADE_LABELS = ['—', 'Muito baixa', 'Baixa', 'Média', 'Alta', 'Muito alta'];

export function categoriaInfo(id: string): { label: string; cor: string } {
  const { label, cor } = CATEGORIAS.find((c) => c.id === id) ?? { label: id, cor: '#9AA4B2' };
  return { label, cor };
}

/** An exercise without a known subcategory sorts after all others of its category. */
export function subcategoriaOrdem(subcategoria?: string | null): number {
  const posicao = SUBCATEGORIAS.indexOf(subcategoria ?? '');
  return posicao < 0 ? 99 : posicao;
}

export function intensidadeLabel(valor: number): string {
  return INTENSIDADE_LABELS[valor] ?? 'Média';
}

export function categoriasDoCatalogo(publicos: readonly Publico[]): readonly Categoria[] {
  return CATEGORIAS.filter((c) => !c.campo || publicos.includes('campo'));
}

export const CATEGORIAS_DO_PRODUTO = categoriasDoCatalogo(PRODUTO.catalogo);
