import type { DadosDoEvento, EventoGuardado } from '@/data/api';
import { porMinuto } from './eventos';

/** An event, and by whom and when it was told. */
export type Dito = DadosDoEvento & Pick<EventoGuardado, 'de_outro' | 'momento'>;

/** How far apart two coaches put the same thing, in minutes. */
const MESMO = 3;
/** How far apart two events surely are, in minutes of the day: the halves have some of the match's minutes in common. */
const OUTRO = 10;

/** Whether two coaches may mean one event: by the match's minute or, if one started his clock late, by the time of day. */
function saoPerto(um: Dito, outro: Dito): boolean {
  const entre = um.momento && outro.momento ? Math.abs(um.momento - outro.momento) / 60_000 : null;
  if (entre !== null && entre > OUTRO) return false;
  return Math.abs(um.minuto - outro.minuto) <= MESMO || (entre !== null && entre <= MESMO);
}

/**
 * The event of which `novo` tells once more: another account has told of the same kind and the same players within
 * three minutes. What one coach tells twice stays two, so only events that he hasn't told yet count.
 */
export function ditoPorOutro<E extends Dito>(eventos: readonly E[], novo: Dito): E | undefined {
  const { tipo, atleta_id: sai, atleta2_id: entra } = novo;
  const iguais = porMinuto(eventos).filter((e) => e.tipo === tipo);
  const perto = iguais.filter((e) => saoPerto(e, novo));
  const dele = perto.filter((e) => e.de_outro && e.atleta_id === sai);
  if (tipo !== 'substituicao') return dele[0];

  // Of several changes at once, two coaches differ over who came on for whom.
  const ultimaDe = (id: string | null) => iguais.findLast((e) => id === e.atleta_id || id === e.atleta2_id);
  const entrou = perto.find((e) => e.atleta2_id === entra && e === ultimaDe(entra));
  return dele.find((e) => e.atleta2_id === entra) ?? dele.find((e) => entrou && e === ultimaDe(sai));
}
