/** What the professional verification asks of the account; nothing shows until there is such a screen. */
export function VerificacaoBanner() {
  return null;
}
