import { aoAbrir } from '@/shell/aoAbrir';

export default aoAbrir(() => import('@/drills/GlobalRanking').then((m) => m.GlobalRanking));
