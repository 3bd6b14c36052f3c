import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/athletes/ecras').then((m) => m.AtletaFicha));
