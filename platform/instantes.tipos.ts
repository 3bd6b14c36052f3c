/** A finger that landed. */
export interface Pouso {
  instante: number;
  /** The place inside the view. */
  x: number;
  y: number;
}
