import { Recusa } from '../http/recusa';

/** Two administrators may hold the same list. */
export const jaDecidido = () => new Recusa(422, 'Já estava decidido.');
