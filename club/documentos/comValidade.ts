import { t } from '@/shell/traducao';
import { dataCurta } from '../datas';

export const validoAte = (validade: string): string => t('secretaria.validoAte', { dia: dataCurta(validade) });

export const comValidade = (nome: string, validade: string | null | undefined): string =>
  validade ? `${nome} · ${validoAte(validade)}` : nome;
