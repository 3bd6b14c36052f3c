import type { DadosDaFicha } from '@/data/api';
import { t } from '@/shell/traducao';
import { nomeDe } from './nomes';

/** Names the starters who didn't come, as was answered or marked, and get minutes all the same. Empty without any. */
export const ausentesNoOnze = ({ convocatoria, contas }: Pick<DadosDaFicha, 'convocatoria' | 'contas'>): string =>
  convocatoria
    .flatMap((linha) => {
      const { atleta_id, titular, presente, resposta } = linha;
      // Whoever was replaced before the match began has no minutes to put right.
      if (!titular || presente || contas?.[atleta_id]?.minutos === 0) return [];
      if (presente === false) return [t('ficha.faltouNoOnze', { nome: nomeDe(linha) })];
      return resposta === 'nao_pode' ? [t('ficha.naoPodeNoOnze', { nome: nomeDe(linha) })] : [];
    })
    .join('\n');
