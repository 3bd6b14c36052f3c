import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/matches/ecras').then((m) => m.DiaDeJogo));
