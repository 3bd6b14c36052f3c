/** The clubs that an account (the parameter) may choose: a proposed one is its proposer's until it is approved. */
export const A_ESCOLHA = "(estado = 'approved' OR (estado = 'pending' AND de = ?))";
