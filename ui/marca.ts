import type { ImageSourcePropType } from 'react-native';
import { PRODUTO, type ProdutoId } from '@/data/produto';
import { EMBLEMA_DARK, EMBLEMA_LIGHT } from './emblema.dados';

interface Arranque {
  imagem: ImageSourcePropType;
  largura: number;
  altura: number;
  /** Without one the splash keeps the fixed dark background. */
  fundo?: string;
}

const ARRANQUES: Record<ProdutoId, Arranque> = {
  orvel_quane: { imagem: require('@/assets/images/orvelquane-logo.png'), largura: 220, altura: 182 },
  brenn_sulo: {
    imagem: require('@/assets/marca/brenn_sulo/arranque.png'),
    largura: 200,
    altura: 241,
    fundo: '#0A2535',
  },
  quiro_danvel: {
    imagem: require('@/assets/marca/quiro_danvel/arranque.png'),
    largura: 190,
    altura: 295,
    fundo: '#12304A',
  },
};

type Emblema =
  | { tipo: 'desenho'; svg: { dark: string; light: string } }
  | { tipo: 'imagem'; imagem: ImageSourcePropType; proporcao: number };

export const EMBLEMAS: { [id in ProdutoId]?: Emblema } = {
  orvel_quane: { tipo: 'desenho', svg: { dark: EMBLEMA_DARK, light: EMBLEMA_LIGHT } },
  brenn_sulo: { tipo: 'imagem', imagem: require('@/assets/marca/brenn_sulo/emblema.png'), proporcao: 512 / 350 },
  quiro_danvel: { tipo: 'imagem', imagem: require('@/assets/marca/quiro_danvel/emblema.png'), proporcao: 471 / 512 },
};

export const ARRANQUE = ARRANQUES[PRODUTO.id];
export const EMBLEMA = EMBLEMAS[PRODUTO.id];
