import type { EstadoDePrestacao, Prestacao, SituacaoDoTipo } from '@/data/api';
import type { Chave } from '@/shell/traducao';
import type { Cor } from '@/ui';

const AZUL = '#6FA8DC';
export const VERMELHO = '#E5484D';
const CINZENTO = '#8A8F98';

export interface Estado {
  chave: Chave;
  cor: Cor;
}

const ESTADOS_PRESTACAO = {
  em_atraso: { chave: 'secretaria.emAtraso', cor: VERMELHO },
  pendente: { chave: 'secretaria.porPagar', cor: 'aviso' },
  paga: { chave: 'secretaria.paga', cor: 'bom' },
  isenta: { chave: 'secretaria.isenta', cor: AZUL },
  anulada: { chave: 'secretaria.anulada', cor: CINZENTO },
} as const satisfies Record<EstadoDePrestacao | 'em_atraso', Estado>;

export const estadoDaPrestacao = ({ estado, em_atraso }: Pick<Prestacao, 'estado' | 'em_atraso'>) =>
  ESTADOS_PRESTACAO[estado === 'pendente' && em_atraso ? 'em_atraso' : estado] ?? ESTADOS_PRESTACAO.anulada;

export const ESTADOS_DOCUMENTO = {
  em_dia: { chave: 'secretaria.emDia', cor: 'bom' },
  a_caducar: { chave: 'secretaria.aCaducar', cor: 'aviso' },
  por_validar: { chave: 'secretaria.porValidar', cor: AZUL },
  em_falta: { chave: 'secretaria.emFalta', cor: VERMELHO },
  recusado: { chave: 'secretaria.recusado', cor: VERMELHO },
  caducado: { chave: 'secretaria.caducado', cor: VERMELHO },
} as const satisfies Record<SituacaoDoTipo['estado'], Estado>;

/** What a pill says. */
export type EstadoDaPilula =
  ReturnType<typeof estadoDaPrestacao> | (typeof ESTADOS_DOCUMENTO)[SituacaoDoTipo['estado']];
