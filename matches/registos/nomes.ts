import type { DadosDoJogo, LinhaDeConvocatoria } from '@/data/api';

export const SEM_NOME = '—';

export const { compare: porNome } = new Intl.Collator('pt');

export const nomeDe = (linha: LinhaDeConvocatoria | undefined): string => linha?.atleta?.nome || SEM_NOME;

const nomesDe = (linha: LinhaDeConvocatoria): string[] => nomeDe(linha).trim().split(/\s+/);

/** The first name and, for who shares it with others of the squad, as much of the last one as tells them apart. */
export function nomeCurto(linha: LinhaDeConvocatoria, plantel: readonly LinhaDeConvocatoria[]) {
  const [nome = '', ...outros] = nomesDe(linha);
  const apelido = outros.at(-1) ?? '';
  const iguais = plantel
    .filter((outra) => outra.atleta_id !== linha.atleta_id && nomesDe(outra)[0] === nome)
    .map((outra) => nomesDe(outra).at(-1) ?? '');
  if (!iguais.length || !apelido) return { nome, inicial: '' };
  const letras = [...apelido].map((_, i) => apelido.slice(0, i + 1));
  const inicial = letras.find((inicio) => !iguais.some((outro) => outro.startsWith(inicio))) ?? letras[0];
  return { nome, inicial: `${inicial}.` };
}

/** Whoever has no shirt number comes last. */
export const ordemDaCamisola = ({ numero }: LinhaDeConvocatoria): number => numero ?? 999;

export const porNumero = (a: LinhaDeConvocatoria, b: LinhaDeConvocatoria): number =>
  ordemDaCamisola(a) - ordemDaCamisola(b) || porNome(nomeDe(a), nomeDe(b));

export const tituloDoJogo = ({ em_casa, adversario }: Pick<DadosDoJogo, 'em_casa' | 'adversario'>): string =>
  `${em_casa ? 'vs' : '@'} ${adversario}`;
