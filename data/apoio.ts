/** The support's address, where a build sets no other; it reaches nobody. */
export const APOIO = 'apoio@orvelquane.example';
