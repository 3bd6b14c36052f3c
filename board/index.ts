export { pontaDeSeta } from './pecas/pontaDeSeta';
