export { PONTA_ABRE, PONTA_L, pontaDeSeta } from './pecas/pontaDeSeta';
