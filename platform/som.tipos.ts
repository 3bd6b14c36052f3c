/** A short sound in memory. */
export interface Som {
  /** From its start, also while it still plays. */
  tocar(): Promise<void>;
  largar(): Promise<void>;
}
