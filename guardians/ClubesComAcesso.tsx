/** The clubs that read an athlete's data, or ask to; nothing shows until clubs can. */
export function ClubesComAcesso() {
  return null;
}
