import { t } from '@/shell/traducao';
import { posicaoConhecida } from './posicoes';

/** In the phone's language; a code that we don't know shows as it is. */
export const textoDaPosicao = (codigo: string): string =>
  posicaoConhecida(codigo) ? t(`atletas.pos_${codigo}`) : codigo;
