import type { DadosDoEvento, EventoGuardado } from '@/data/api';
import { porMinuto } from './eventos';

/** An event, and on which phone, when and knowing of which others it was told. */
export type Dito = DadosDoEvento & Pick<EventoGuardado, 'de_outro' | 'momento'> & { id?: number; sabe?: number | null };

/** How far apart two phones put the same thing, in minutes. */
const MESMO = 5;

/** Whether two phones may mean one event: by the match's minute or, if one started its clock late, by the time of day. */
const saoPerto = (um: Dito, outro: Dito): boolean =>
  Math.abs(um.minuto - outro.minuto) <= MESMO ||
  (!!um.momento && !!outro.momento && Math.abs(um.momento - outro.momento) <= MESMO * 60_000);

/**
 * The event of which `novo` tells once more: another phone has told of the same kind and the same players within five
 * minutes, and this one didn't know. What one phone tells twice stays two.
 */
export function ditoPorOutro<E extends Dito>(eventos: readonly E[], novo: Dito): E | undefined {
  const { tipo, atleta_id: sai, atleta2_id: entra, sabe } = novo;
  const iguais = porMinuto(eventos).filter((e) => e.tipo === tipo);
  const conhecido = ({ id }: E) => !!id && !!sabe && id <= sabe;
  const perto = iguais.filter((e) => !conhecido(e) && saoPerto(e, novo));
  const dele = perto.filter((e) => e.de_outro && e.atleta_id === sai);
  if (tipo !== 'substituicao') return dele[0];

  // Of several changes at once, two coaches differ over who came on for whom.
  const ultimaDe = (id: string | null) => iguais.findLast((e) => id === e.atleta_id || id === e.atleta2_id);
  const entrou = perto.find((e) => e.atleta2_id === entra && e === ultimaDe(entra));
  return dele.find((e) => e.atleta2_id === entra) ?? dele.find((e) => entrou && e === ultimaDe(sai));
}
