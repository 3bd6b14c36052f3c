/** The athlete's level and run of days; nothing shows until activities are counted. */
export function NivelCard() {
  return null;
}
