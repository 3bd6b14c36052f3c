import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/drills/Rankings').then((m) => m.Rankings));
