/** A family's way to its club fees and documents; nothing shows until those exist. */
export function MeusDocumentosEntrada() {
  return null;
}
