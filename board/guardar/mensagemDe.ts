/**
 * Turns anything thrown into text to show, never empty: an `Error` without a message gets the
 * fallback too.
 */
export const mensagemDe = (erro: unknown) => (erro instanceof Error && erro.message) || 'Erro desconhecido.';
