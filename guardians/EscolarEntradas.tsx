/** A family's way to consents and school follow-up; nothing shows until those exist. */
export function EscolarEntradas() {
  return null;
}
