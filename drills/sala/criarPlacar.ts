import type { Resultado } from '../multi/mensagens';
import { GroupStatsAccumulator, type ParticipantStats, type StatsSnapshotEntry } from './GroupStatsAccumulator';

/** The live ranking of one room. */
export function criarPlacar(aoMudar: (classificacao: ParticipantStats[]) => void) {
  const contas = new GroupStatsAccumulator();
  const contados = new Set<string>();
  return {
    /** False for a result that was counted before: a broken link makes a guest send it again. */
    contar({ participant_id, reaction_time_ms, correct, client_op_id }: Resultado): boolean {
      if (client_op_id && contados.has(client_op_id)) return false;
      if (client_op_id) contados.add(client_op_id);
      if (reaction_time_ms !== null) contas.ingest({ participant_id, reaction_time_ms, correct });
      aoMudar(contas.leaderboard());
      return true;
    },
    /** Takes the host's ranking. The phone's own tally stays, since its latest taps may still be on their way there. */
    adotar(doAnfitriao: readonly StatsSnapshotEntry[], eu: number): void {
      contas.loadSnapshot([...doAnfitriao, ...contas.snapshot().filter(({ participant_id }) => participant_id === eu)]);
      aoMudar(contas.leaderboard());
    },
    snapshot: () => contas.snapshot(),
    de: (participantId: number) => contas.statsFor(participantId),
  };
}
export type Placar = ReturnType<typeof criarPlacar>;
