/** What a mouse can do beyond standing for one finger. Places are points from the view's top left corner. */
export interface OuvinteDoRato {
  /** A turn of the wheel, or a pinch on a trackpad; a factor above 1 comes closer. */
  roda(fator: number, ponteiro: { x: number; y: number }): void;
  /** A drag with the right button, or with Shift held. */
  agarrar(): void;
  /** How far the pointer is from where that drag began. */
  arrastar(dx: number, dy: number): void;
  largar(): void;
}
