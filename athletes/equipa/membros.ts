import type { MembroDaEquipa } from '@/data/api';
import type { OpSobreEquipa } from '@/data/store';

export interface LinhaDeMembro {
  /** Of the membership; -1 while the server hasn't told it. */
  id: number;
  atleta_id: string;
  nome: string;
  position_label: string | null;
  /** The addition hasn't reached the server. */
  pending: boolean;
}

/** The server's members without those removed here, then those added here; nobody twice. */
export function mergeMembros(
  membros: readonly MembroDaEquipa[],
  adicoes: readonly string[],
  remocoes: readonly number[],
  nomeDe: (atletaId: string) => string,
): LinhaDeMembro[] {
  const ficam = membros.filter(({ id }) => !remocoes.includes(id));
  const novos = [...new Set(adicoes)].filter((id) => id && !ficam.some((m) => m.atleta_id === id));
  return [
    ...ficam.map(({ id, atleta_id, atleta, position_label }) => ({
      id,
      atleta_id,
      nome: atleta?.nome || nomeDe(atleta_id),
      position_label: position_label ?? null,
      pending: false,
    })),
    ...novos.map((atleta_id) => ({ id: -1, atleta_id, nome: nomeDe(atleta_id), position_label: null, pending: true })),
  ];
}

/**
 * The members as they stand after the phone's operations, whether or not `membros` holds some of them already.
 * `nomes` are the athletes on the phone: the addition of one who has left it shows nobody.
 */
export function membrosComOperacoes(
  membros: readonly MembroDaEquipa[],
  ops: readonly Pick<OpSobreEquipa, 'op' | 'atletaId' | 'memberId' | 'porEnviar'>[],
  nomes: ReadonlyMap<string, string>,
): LinhaDeMembro[] {
  const porEnviarDe = new Map<string, boolean>();
  const remocoes: number[] = [];
  for (const { op, atletaId, memberId, porEnviar } of ops) {
    if (op === 'addMember' && atletaId && nomes.has(atletaId)) porEnviarDe.set(atletaId, porEnviar);
    if (op !== 'removeMember' && op !== 'undoAddMember') continue;
    const membro = membros.find((m) => (op === 'removeMember' ? m.id === memberId : m.atleta_id === atletaId));
    if (membro) remocoes.push(membro.id);
    porEnviarDe.delete(membro?.atleta_id ?? atletaId ?? '');
  }
  return mergeMembros(membros, [...porEnviarDe.keys()], remocoes, (id) => nomes.get(id) ?? id).map((linha) => ({
    ...linha,
    pending: linha.pending && porEnviarDe.get(linha.atleta_id) === true,
  }));
}
