/** The longest name and description that the server takes for a team. */
export const MAXIMOS_DA_EQUIPA = { nome: 120, descricao: 500 } as const;
