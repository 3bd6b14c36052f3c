import { type DadosDaFicha, type EventoDeJogo, type EventoGuardado, jaNaoExiste, recusouDeVez } from '@/data/api';
import { textoDaFalha } from '@/shell/falha';
import { ditoPorOutro } from '../registos/ditoPorOutro';
import { faltaAcesso } from '../registos/faltaAcesso';

export interface Criar {
  op: 'criar';
  cop: string;
  dados: Omit<EventoDeJogo, 'id' | 'de_penalti'> &
    Pick<EventoGuardado, 'momento'> & { client_op_id: string; sabe?: number };
  /**
   * From its first try on the server may have the record, whatever the phone heard. One undone after that is still
   * repeated, as undone: only the reply tells whether there is an event to delete, and a first try that arrives late then
   * creates nothing.
   */
  fase?: 'tentada' | 'desfeita';
}
interface Apagar {
  op: 'apagar';
  cop: string;
  eventoId: number;
}
interface Duracao {
  op: 'duracao';
  cop: string;
  minutos: number;
}
/** Who assisted, told once the server may have the goal. */
interface Assistir {
  op: 'assistir';
  cop: string;
  /** The id under which the goal was recorded. */
  golo: string;
  atleta2_id: string;
}
export type OperacaoDaFila = Criar | Apagar | Duracao | Assistir;
type Fila = readonly OperacaoDaFila[];

/** An event as the bench shows it. One that still waits has a `cop` and no `id`. */
export type EventoVisto = EventoDeJogo &
  Pick<EventoGuardado, 'de_outro' | 'tambem_de_outro' | 'repetido_por' | 'momento'> & { cop?: string };

export const estaDesfeita = (operacao: OperacaoDaFila) => operacao.op === 'criar' && operacao.fase === 'desfeita';
/** Whether an operation only takes back what was recorded. */
const eRecuo = (operacao: OperacaoDaFila) => operacao.op === 'apagar' || estaDesfeita(operacao);
export const eventoDe = (eventos: readonly EventoGuardado[], cop: EventoDeJogo['client_op_id']) =>
  eventos.find((e) => !!cop && e.client_op_id === cop);

/**
 * The server's events with the queue laid over them, as the server will: one for each `client_op_id`, none that was
 * undone, and what another phone has told already only once.
 */
export function eventosVistos(eventos: readonly EventoGuardado[], fila: Fila): EventoVisto[] {
  let vistos: readonly EventoVisto[] = eventos;
  const trocar = (este: EventoVisto | undefined, ...por: EventoVisto[]) => {
    vistos = vistos.flatMap((e) => (e === este ? por : [e]));
  };
  for (const operacao of fila) {
    if (operacao.op === 'apagar') trocar(vistos.find(({ id }) => id === operacao.eventoId));
    if (operacao.op === 'assistir') {
      const golo = vistos.find((e) => e.client_op_id === operacao.golo);
      if (golo) trocar(golo, { ...golo, atleta2_id: operacao.atleta2_id });
    }
    if (operacao.op !== 'criar') continue;
    const { cop, dados } = operacao;
    const chegado = vistos.find((e) => e.client_op_id === cop);
    const doOutro = chegado ? undefined : ditoPorOutro(vistos, dados);
    if (estaDesfeita(operacao)) trocar(chegado);
    else if (doOutro) trocar(doOutro, { ...doOutro, de_outro: false, tambem_de_outro: true, repetido_por: cop });
    else if (!chegado) vistos = [...vistos, { ...dados, cop }];
  }
  return [...vistos];
}

/** The other phone's event for which this phone's record was taken, if it was. */
export const repetidoPor = (vistos: readonly EventoVisto[], cop: string): EventoVisto | undefined =>
  vistos.find((e) => e.repetido_por === cop);

/** The match's length: the one that waits to be sent, or the sheet's. */
export const duracaoDoJogo = ({ duracao }: DadosDaFicha, fila: Fila): number | null =>
  fila.find((o) => o.op === 'duracao')?.minutos ?? duracao;

/** How many records wait: those shown as waiting or, without any, the other operations. Never 0 before all has gone. */
export const porEnviar = (eventos: readonly EventoGuardado[], fila: Fila): number =>
  eventosVistos(eventos, fila).filter(({ cop }) => cop).length || fila.length;

export const marcarTentada = (fila: Fila, cop: string): Fila =>
  fila.map((o) => (o.op === 'criar' && o.cop === cop ? { ...o, fase: o.fase ?? 'tentada' } : o));

/**
 * The event is looked up anew: it may have reached the server while the coach was being asked, and another phone's has
 * this one's name by now if it told of it too.
 */
export function desfazer(
  fila: Fila,
  { id, client_op_id }: Pick<EventoDeJogo, 'id' | 'client_op_id'>,
  novoId: string,
  eventos: readonly EventoGuardado[],
): Fila {
  const guardado = eventoDe(eventos, client_op_id) ?? eventos.find((evento) => evento.id === id);
  const criar = fila.find((o): o is Criar => o.op === 'criar' && o.cop === client_op_id);
  if (criar && !criar.fase && !guardado) return fila.filter((o) => o !== criar);
  if (criar) return fila.map((o) => (o === criar ? { ...criar, fase: 'desfeita' } : o));
  if (!guardado || fila.some((o) => o.op === 'apagar' && o.eventoId === guardado.id)) return fila;
  return [...fila, { op: 'apagar', cop: novoId, eventoId: guardado.id }];
}

/** Adds who assisted to the goal that was recorded as `golo`. */
export function assistir(fila: Fila, golo: string, atleta2_id: string, novoId: string): Fila {
  const porMandar = fila.find((o): o is Criar => o.op === 'criar' && o.cop === golo && !o.fase);
  if (!porMandar) return [...fila, { op: 'assistir', cop: novoId, golo, atleta2_id }];
  return fila.map((o) => (o === porMandar ? { ...porMandar, dados: { ...porMandar.dados, atleta2_id } } : o));
}

/** The creates whose answer was lost: the sheet holds their events. */
export const chegadas = (fila: Fila, eventos: readonly EventoGuardado[]): Fila =>
  fila.filter(({ op, cop }) => op === 'criar' && eventoDe(eventos, cop));

export const copDoApagar = (cop: string) => `${cop}-apagar`;

/** The queue without what the server has answered. An undone create gives its place to the delete of its event. */
export const semRespondidas = (fila: Fila, respondidas: Fila, eventos: readonly EventoGuardado[]): Fila =>
  fila.flatMap((operacao): Fila => {
    if (!respondidas.some(({ cop }) => cop === operacao.cop)) return [operacao];
    const guardado = estaDesfeita(operacao) && eventoDe(eventos, operacao.cop);
    return guardado ? [{ op: 'apagar', cop: copDoApagar(operacao.cop), eventoId: guardado.id }] : [];
  });

export interface ResultadoDoEnvio {
  /** What was not sent, in its order. */
  fila: Fila;
  /** The last sheet that the server returned. */
  ficha: DadosDaFicha | null;
  recusas: string[];
  semRede: boolean;
  /** The server's message, when the run stopped on a refusal of access. */
  semAcesso: string | null;
  /** The server's message, when the game is gone, and with it all that waited. */
  semJogo?: string;
}

/**
 * Sends one operation after the other, and never rejects. `enviar` gives null for one that is done without a sheet.
 * What is dropped is lost, so only the server's own final refusal drops anything.
 */
export async function enviarFila(
  fila: Fila,
  enviar: (operacao: OperacaoDaFila) => Promise<DadosDaFicha | null>,
): Promise<ResultadoDoEnvio> {
  let ficha: DadosDaFicha | null = null;
  const recusas: string[] = [];
  for (const [i, operacao] of fila.entries()) {
    try {
      ficha = (await enviar(operacao)) ?? ficha;
    } catch (erro) {
      const parou = { fila: fila.slice(i), ficha, recusas };
      if (faltaAcesso(erro) && !eRecuo(operacao)) return { ...parou, semRede: false, semAcesso: textoDaFalha(erro) };
      if (!recusouDeVez(erro)) return { ...parou, semRede: true, semAcesso: null };
      if (jaNaoExiste(erro)) return { ...parou, semRede: false, semAcesso: null, semJogo: textoDaFalha(erro) };
      // Nobody misses a record that they undid.
      if (!estaDesfeita(operacao)) recusas.push(textoDaFalha(erro));
    }
  }
  return { fila: [], ficha, recusas, semRede: false, semAcesso: null };
}
