import type { DadosDoEvento, EventoGuardado } from '@/data/api';
import { porMinuto } from './eventos';

/** How far apart two coaches put the same thing, in minutes. */
const MESMO = 3;

/**
 * The event of which `novo` tells once more: another account has told of the same kind and the same players within
 * three minutes. What one coach tells twice stays two, so only events that he hasn't told yet count.
 */
export function ditoPorOutro<E extends DadosDoEvento & Pick<EventoGuardado, 'de_outro'>>(
  eventos: readonly E[],
  novo: DadosDoEvento,
): E | undefined {
  const { tipo, atleta_id: sai, atleta2_id: entra } = novo;
  const iguais = porMinuto(eventos).filter((e) => e.tipo === tipo);
  const perto = iguais.filter((e) => Math.abs(e.minuto - novo.minuto) <= MESMO);
  const dele = perto.filter((e) => e.de_outro && e.atleta_id === sai);
  if (tipo !== 'substituicao') return dele[0];

  // Of several changes at once, two coaches differ over who came on for whom.
  const ultimaDe = (id: string | null) => iguais.findLast((e) => id === e.atleta_id || id === e.atleta2_id);
  const entrou = perto.find((e) => e.atleta2_id === entra && e === ultimaDe(entra));
  return dele.find((e) => e.atleta2_id === entra) ?? dele.find((e) => entrou && e === ultimaDe(sai));
}
