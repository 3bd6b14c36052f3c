import type { DadosDoJogo, LinhaDeConvocatoria } from '@/data/api';

export const SEM_NOME = '—';

export const { compare: porNome } = new Intl.Collator('pt');

export const nomeDe = (linha: LinhaDeConvocatoria | undefined): string => linha?.atleta?.nome || SEM_NOME;

export const primeiroNome = (linha: LinhaDeConvocatoria): string => nomeDe(linha).trim().split(/\s+/)[0] ?? '';

/** Whoever has no shirt number comes last. */
export const ordemDaCamisola = ({ numero }: LinhaDeConvocatoria): number => numero ?? 999;

export const porNumero = (a: LinhaDeConvocatoria, b: LinhaDeConvocatoria): number =>
  ordemDaCamisola(a) - ordemDaCamisola(b) || porNome(nomeDe(a), nomeDe(b));

export const tituloDoJogo = ({ em_casa, adversario }: Pick<DadosDoJogo, 'em_casa' | 'adversario'>): string =>
  `${em_casa ? 'vs' : '@'} ${adversario}`;
