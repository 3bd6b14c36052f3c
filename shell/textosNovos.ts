import { criarAudiencia } from '@/data/criarAudiencia';

/** Hears under `npm run dev` that a text has changed on the disk. A build never tells it anything. */
export const textosNovos = criarAudiencia();
