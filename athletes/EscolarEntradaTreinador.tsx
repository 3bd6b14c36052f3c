/** The coach's way to the school follow-up of athletes; nothing shows until that follow-up exists. */
export function EscolarEntradaTreinador() {
  return null;
}
