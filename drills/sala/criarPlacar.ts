import type { Resultado } from '../multi/mensagens';
import {
  GroupStatsAccumulator,
  type ParticipantStats,
  type Reacao,
  type StatsSnapshotEntry,
} from './GroupStatsAccumulator';

/** The live ranking of one room. */
export function criarPlacar(aoMudar: (classificacao: ParticipantStats[]) => void) {
  const contas = new GroupStatsAccumulator();
  const contados = new Set<string>();
  /** What was counted since the host was asked for its ranking. */
  let desdeOPedido: Reacao[] = [];
  return {
    /** False for a result that was counted before: a broken link makes a guest send it again. */
    contar({ participant_id, reaction_time_ms, correct, client_op_id }: Resultado): boolean {
      if (client_op_id && contados.has(client_op_id)) return false;
      if (client_op_id) contados.add(client_op_id);
      if (reaction_time_ms !== null) {
        const reacao = { participant_id, reaction_time_ms, correct };
        contas.ingest(reacao);
        desdeOPedido.push(reacao);
      }
      aoMudar(contas.leaderboard());
      return true;
    },
    pediu(): void {
      desdeOPedido = [];
    },
    /**
     * Takes the host's ranking. It has this phone's taps up to the request, also those from before a restart. When they
     * were another athlete's, the phone's own tally stays.
     */
    adotar(doAnfitriao: readonly StatsSnapshotEntry[], eu: number, comPassado: boolean): void {
      const minha = contas.snapshot().filter(({ participant_id }) => participant_id === eu);
      const deOutros = doAnfitriao.filter(({ participant_id }) => participant_id !== eu);
      contas.loadSnapshot(comPassado ? doAnfitriao : [...deOutros, ...minha]);
      if (comPassado) for (const r of desdeOPedido) if (r.participant_id === eu) contas.ingest(r);
      aoMudar(contas.leaderboard());
    },
    snapshot: () => contas.snapshot(),
    de: (participantId: number) => contas.statsFor(participantId),
  };
}
export type Placar = ReturnType<typeof criarPlacar>;
