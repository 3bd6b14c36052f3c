// A goalkeeper's glove tipping the ball away, cut out of a shield.
const FORMA = [
  'M344 6.9C419.7 55 529.8 79.1 643.3 79.1L643.3 316.5C643.3 495.4 516 622.6 344 681.1C172 622.6 44.7 495.4 44.7 316.5L44.7 79.1C158.2 79.1 268.3 55 344 6.9Z',
  'M231.7 339.5L267.7 245.7A28 28 0 0 1 320 265.7L284 359.6A4.9 4.9 0 0 0 296.9 369.8L354.9 248.2A28 28 0 0 1 405.4 272.2L347.4 393.9A4.9 4.9 0 0 0 361.2 400.4L420.6 295.6A28 28 0 0 1 469.3 323.1L409.9 428A4.9 4.9 0 0 0 426.9 431.9L466.1 374.9A28 28 0 0 1 512.2 406.6L473.1 463.6C455.8 501.2 431.1 527.1 396.4 557.4L207.7 461.3C196.4 439.5 178.9 385.7 165.6 316.2A30.3 30.3 0 0 1 224.2 301.8L231.7 339.5Z',
  'M206.8 482L382.2 571.4L354.4 605.9L196.7 525.6Z',
  'M410 189.2A85.3 85.3 0 1 1 580.7 189.2A85.3 85.3 0 1 1 410 189.2Z',
  'M503 153.3L531.8 185.4L510.3 222.7L468.1 213.7L463.6 170.9Z',
].join('');

/**
 * The argument finishes the opening `linearGradient` tag: it brings the direction, the closing `>`
 * and the stops, so it can't be left empty or given as attributes alone. All outlines sit in one
 * path because `evenodd` cuts the holes by counting: the ball lies within the shield, two outlines
 * deep, and is left open, while the patch on the ball is three deep and is filled again. Split
 * into several paths, each would be painted solid.
 */
const emblema = (gradiente: string) =>
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 688 688">' +
  `<defs><linearGradient id="brilho" ${gradiente}</linearGradient></defs>` +
  `<path fill="url(#brilho)" fill-rule="evenodd" d="${FORMA}"/></svg>`;

/** Gold, for dark backgrounds. */
export const EMBLEMA_DARK = emblema(
  'x1="1" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#F2DF9F"/><stop offset="0.4888" stop-color="#AD8F51"/>',
);
/** Dark green, for light backgrounds. */
export const EMBLEMA_LIGHT = emblema(
  'x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#2B4B30"/><stop offset="1" stop-color="#1A2E1F"/>',
);
