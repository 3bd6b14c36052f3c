import type { EstadoDePrestacao, Prestacao, SituacaoDoTipo } from '@/data/api';
import type { Chave } from '@/shell/traducao';
import type { Cor } from '@/ui';
import { COR_DA_FALTA } from '@/ui/constantes';

const AZUL = '#6FA8DC';
const CINZENTO = '#8A8F98';

export interface Estado {
  chave: Chave;
  cor: Cor;
}

const ESTADOS_PRESTACAO = {
  em_atraso: { chave: 'secretaria.emAtraso', cor: COR_DA_FALTA },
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
  em_falta: { chave: 'secretaria.emFalta', cor: COR_DA_FALTA },
  recusado: { chave: 'secretaria.recusado', cor: COR_DA_FALTA },
  caducado: { chave: 'secretaria.caducado', cor: COR_DA_FALTA },
} as const satisfies Record<SituacaoDoTipo['estado'], Estado>;

export type EstadoDaPilula =
  ReturnType<typeof estadoDaPrestacao> | (typeof ESTADOS_DOCUMENTO)[SituacaoDoTipo['estado']];
