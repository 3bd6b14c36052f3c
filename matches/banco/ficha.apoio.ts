import type { DadosDaFicha, DadosDoJogo, EventoGuardado } from '@/data/api';

export const fichaCom = (campos: Partial<DadosDaFicha> = {}): DadosDaFicha => ({
  jogo: { id: 1, ficha_fechada_em: null } as DadosDoJogo,
  convocatoria: [],
  eventos: [],
  duracao: 90,
  ...campos,
});

/** The event that the operation `op-<id>` made. */
export const evento = (id: number, campos: Partial<EventoGuardado> = {}): EventoGuardado => ({
  id,
  client_op_id: `op-${id}`,
  tipo: 'golo',
  minuto: 0,
  atleta_id: null,
  atleta2_id: null,
  de_penalti: false,
  ...campos,
});
