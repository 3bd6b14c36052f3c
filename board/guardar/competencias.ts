/** The goalkeeper's competences that the board offers for a drawing; a stored one may name any other. */
export const CATS = ['Posicionamento', 'Footwork', '1v1', 'Cruzamentos', 'Blocagem', 'Distribuição', 'Reação'] as const;
