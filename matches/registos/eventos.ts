import type { DadosDoEvento, TipoDeEvento } from '@/data/api';

/** The editor's buttons, in their order. */
export const MODOS = ['golo', 'sofrido', 'substituicao', 'cartao', 'remate', 'defesa', 'penalti'] as const;
export type Modo = (typeof MODOS)[number];

export const MODO_DE: Readonly<Record<TipoDeEvento, Modo>> = {
  golo: 'golo',
  autogolo: 'sofrido',
  golo_sofrido: 'sofrido',
  substituicao: 'substituicao',
  amarelo: 'cartao',
  vermelho: 'cartao',
  remate_baliza: 'remate',
  remate_fora: 'remate',
  defesa: 'defesa',
  penalti_falhado: 'penalti',
  penalti_defendido: 'penalti',
};

export const TIPO_INICIAL: Readonly<Record<Modo, TipoDeEvento>> = {
  golo: 'golo',
  sofrido: 'golo_sofrido',
  substituicao: 'substituicao',
  cartao: 'amarelo',
  remate: 'remate_baliza',
  defesa: 'defesa',
  penalti: 'penalti_falhado',
};

type TipoComPar = Exclude<TipoDeEvento, 'golo' | 'substituicao' | 'defesa'>;

/** The two types between which a mode's editor switches. */
export const PARES: Readonly<Partial<Record<Modo, readonly [TipoComPar, TipoComPar]>>> = {
  sofrido: ['golo_sofrido', 'autogolo'],
  cartao: ['amarelo', 'vermelho'],
  remate: ['remate_baliza', 'remate_fora'],
  penalti: ['penalti_falhado', 'penalti_defendido'],
};

/** The editor's state: the minute as typed, and the empty text for no athlete. */
export interface FormularioDeEvento {
  tipo: TipoDeEvento;
  minuto: string;
  atleta: string;
  atleta2: string;
  penalti: boolean;
}

/** A goal without a scorer is the opponent's own goal. */
export const precisaDeAtleta = (tipo: TipoDeEvento): boolean => tipo !== 'golo_sofrido' && tipo !== 'golo';

export const eventoCompleto = ({ tipo, minuto, atleta, atleta2 }: FormularioDeEvento): boolean =>
  minuto !== '' && (!precisaDeAtleta(tipo) || atleta !== '') && (tipo !== 'substituicao' || atleta2 !== '');

/** The body of a request, without what the form still holds from an earlier choice. */
export function dadosDoEvento({ tipo, minuto, atleta, atleta2, penalti }: FormularioDeEvento): Required<DadosDoEvento> {
  const comMarcador = tipo === 'golo' && atleta !== '';
  return {
    tipo,
    minuto: Number(minuto),
    atleta_id: tipo === 'golo_sofrido' ? null : atleta || null,
    atleta2_id: comMarcador || tipo === 'substituicao' ? atleta2 || null : null,
    de_penalti: comMarcador && penalti,
  };
}

export function contagemDeGolos(eventos: readonly Pick<DadosDoEvento, 'tipo'>[]): { nossos: number; deles: number } {
  const de = (modo: Modo) => eventos.filter(({ tipo }) => MODO_DE[tipo] === modo).length;
  return { nossos: de('golo'), deles: de('sofrido') };
}

/** A copy in the order of play: by minute, and within one minute as they came. */
export const porMinuto = <E extends Pick<DadosDoEvento, 'minuto'>>(eventos: readonly E[]): E[] =>
  [...eventos].sort((a, b) => a.minuto - b.minuto);

export const ultimoMinuto = (eventos: readonly Pick<DadosDoEvento, 'minuto'>[]): number =>
  Math.max(0, ...eventos.map(({ minuto }) => minuto));
