import { Recusa } from '../http/recusa';

/** Refuses a second decision: two administrators may have the same list open. */
export const jaDecidido = () => new Recusa(422, 'Já estava decidido.');
