import type { DadosDaFicha, EventoGuardado } from '@/data/api';
import { apiEditarEvento, apiFicha } from '@/data/api/jogos';
import { mudadosDe, type Tocados, tocar } from '@/shell/useFormulario';
import { dadosDoEvento, type FormularioDeEvento, MODO_DE, type Modo, TIPO_INICIAL } from '../registos/eventos';
import { exigirFicha } from '../registos/exigirFicha';
import { criacaoDeEvento, type GuardarEvento } from './pedidos';

/** One opening of the event editor. */
export interface Edicao {
  /** Tells this opening from the next one, also of the same mode or event. */
  numero: number;
  modo: Modo;
  /** As it was when the editor opened; missing for a new one. */
  evento?: EventoGuardado;
  /** The fields that the coach has changed since: another coach may correct the rest meanwhile. */
  tocados: Tocados<FormularioDeEvento>;
  guardarNovo: GuardarEvento;
}

let aberturas = 0;

export const edicaoNova = (jogo: number, modo: Modo): Edicao => ({
  numero: ++aberturas,
  modo,
  tocados: {},
  guardarNovo: criacaoDeEvento(jogo),
});

export const edicaoDe = (jogo: number, evento: EventoGuardado): Edicao => ({
  ...edicaoNova(jogo, MODO_DE[evento.tipo]),
  evento,
});

type ComEventos = Pick<DadosDaFicha, 'eventos'>;

/** The event as the sheet has it now, or had it when somebody deleted it. */
function guardadoDe({ modo, evento }: Edicao, { eventos }: ComEventos): FormularioDeEvento {
  if (!evento) return { tipo: TIPO_INICIAL[modo], minuto: '', atleta: '', atleta2: '', penalti: false };
  const { tipo, minuto, atleta_id, atleta2_id, de_penalti } = eventos.find(({ id }) => id === evento.id) ?? evento;
  return {
    tipo,
    minuto: String(minuto),
    atleta: atleta_id ?? '',
    atleta2: atleta2_id ?? '',
    penalti: !!de_penalti,
  };
}

/** What the editor's fields show. */
export function camposDe(edicao: Edicao, ficha: ComEventos): FormularioDeEvento {
  const guardado = guardadoDe(edicao, ficha);
  return { ...guardado, ...mudadosDe(edicao.tocados, guardado) };
}

export const comMudanca = (edicao: Edicao, ficha: ComEventos, novos: Partial<FormularioDeEvento>): Edicao => ({
  ...edicao,
  tocados: tocar(edicao.tocados, guardadoDe(edicao, ficha), novos),
});

/** An event goes whole: what wasn't changed here is taken from the sheet as the server has it by then. */
export async function guardarEdicao(token: string, edicao: Edicao, ficha: DadosDaFicha): Promise<DadosDaFicha> {
  if (!edicao.evento) return edicao.guardarNovo(token, dadosDoEvento(camposDe(edicao, ficha)));
  const atual = exigirFicha(await apiFicha(token, ficha.jogo.id));
  return apiEditarEvento(token, ficha.jogo.id, edicao.evento.id, dadosDoEvento(camposDe(edicao, atual)));
}
