/** The longest name and description that the server takes for a team. */
export const MAXIMOS_DA_EQUIPA = { nome: 120, descricao: 500 } as const;

/** How many characters a password has, blanks included. */
export const TAMANHO_DA_PALAVRA_PASSE = { min: 6, max: 200 } as const;

export const MAXIMOS_DO_CLUBE = {
  nome: 120,
  sigla: 20,
  numero_filiacao: 20,
  nif: 20,
  email: 190,
  morada: 190,
  codigo_postal: 12,
  localidade: 120,
};

/** The longest name that a guardian gives a share link. */
export const MAXIMO_DO_DESTINATARIO = 120;
