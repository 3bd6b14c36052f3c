import { apiEditarEvento, type EventoGuardado } from '@/data/api';
import { type FormularioDeEvento, MODO_DE, type Modo, TIPO_INICIAL } from '../registos/eventos';
import { criacaoDeEvento, type GuardarEvento } from './pedidos';

/** One opening of the event editor. */
export interface Edicao {
  /** Tells it from the next opening, also of the same mode or event. */
  numero: number;
  modo: Modo;
  evento?: EventoGuardado;
  formulario: FormularioDeEvento;
  guardar: GuardarEvento;
}

let aberturas = 0;

export const edicaoNova = (jogo: number, modo: Modo): Edicao => ({
  numero: ++aberturas,
  modo,
  formulario: { tipo: TIPO_INICIAL[modo], minuto: '', atleta: '', atleta2: '', penalti: false },
  guardar: criacaoDeEvento(jogo),
});

export const edicaoDe = (jogo: number, evento: EventoGuardado): Edicao => ({
  numero: ++aberturas,
  modo: MODO_DE[evento.tipo],
  evento,
  formulario: {
    tipo: evento.tipo,
    minuto: String(evento.minuto),
    atleta: evento.atleta_id ?? '',
    atleta2: evento.atleta2_id ?? '',
    penalti: !!evento.de_penalti,
  },
  guardar: (token, dados) => apiEditarEvento(token, jogo, evento.id, dados),
});
