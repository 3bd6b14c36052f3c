/**
 * One reaction as it enters the tally: `ingest` folds it into its participant's running totals,
 * and the reaction itself isn't kept. Averages and percentages are worked out from those totals
 * only when read, through `statsFor` or `leaderboard`. `snapshot` and `loadSnapshot` carry the raw
 * totals out and in, so that a tally can go on elsewhere without loss by rounding.
 */
export interface Reacao {
  participant_id: number;
  reaction_time_ms: number;
  correct: boolean;
}

/** One participant's tally, as it travels between phones. */
export interface StatsSnapshotEntry {
  participant_id: number;
  total: number;
  correct: number;
  /**
   * The time of all reactions, wrong ones included, to match `total` as the divisor of the
   * average.
   */
  sum: number;
  /** The quickest correct reaction. */
  best: number | null;
}

export interface ParticipantStats {
  participantId: number;
  totalReactions: number;
  correctReactions: number;
  avgReactionMs: number;
  bestReactionMs: number | null;
  accuracyPct: number;
}

/**
 * Rounds to one decimal: 3 reactions, 2 of them correct, with a sum of 1000 ms give an average of
 * 333.3 and an accuracy of 66.7. With a `total` of 0, `&&` yields 0 instead of the NaN of 0 / 0.
 */
const resumir = ({ participant_id, total, correct, sum, best }: StatsSnapshotEntry): ParticipantStats => ({
  participantId: participant_id,
  totalReactions: total,
  correctReactions: correct,
  avgReactionMs: total && Math.round((sum / total) * 10) / 10,
  bestReactionMs: best,
  accuracyPct: total && Math.round((correct / total) * 1000) / 10,
});

/**
 * A number larger than any real time stands for a missing best, because null in a subtraction
 * would count as 0 and come first.
 */
const paraOrdenar = ({ best }: StatsSnapshotEntry) => best ?? Number.MAX_SAFE_INTEGER;

/** The reactions of a room, tallied by participant in the order in which these first appeared. */
export class GroupStatsAccumulator {
  /**
   * A Map keeps the order of first insertion, also when an entry is replaced. As the sort is
   * stable, equal best times stay in that order.
   */
  private readonly contas = new Map<number, StatsSnapshotEntry>();

  ingest({ participant_id, reaction_time_ms: ms, correct }: Reacao): void {
    const antes = this.contas.get(participant_id) ?? { total: 0, correct: 0, sum: 0, best: null };
    // A wrong reaction adds to `total` and `sum` but leaves `best` alone: 420 correct, 380 wrong
    // and 400 correct give 420, 420 and then 400.
    this.contas.set(participant_id, {
      participant_id,
      total: antes.total + 1,
      correct: antes.correct + Number(correct),
      sum: antes.sum + ms,
      best: correct ? Math.min(ms, antes.best ?? ms) : antes.best,
    });
  }

  /**
   * Null means that the participant has no tally yet, which differs from a tally of zeros.
   */
  statsFor(participantId: number): ParticipantStats | null {
    const conta = this.contas.get(participantId);
    return conta ? resumir(conta) : null;
  }

  /** By best time alone; who has none comes last. */
  leaderboard(): ParticipantStats[] {
    // Sorting works in place, but on the fresh array from `snapshot`, so the Map keeps its own
    // order.
    return this.snapshot()
      .sort((a, b) => paraOrdenar(a) - paraOrdenar(b))
      .map(resumir);
  }

  reset(): void {
    this.contas.clear();
  }

  /**
   * Each entry is copied, so changing the result doesn't touch the tallies held here.
   */
  snapshot(): StatsSnapshotEntry[] {
    return [...this.contas.values()].map((conta) => ({ ...conta }));
  }

  /**
   * Replaces the tallies rather than adding to them. If an id comes twice, the later entry wins.
   */
  loadSnapshot(contas: readonly StatsSnapshotEntry[]): void {
    this.reset();
    for (const conta of contas) this.contas.set(conta.participant_id, { ...conta });
  }
}
